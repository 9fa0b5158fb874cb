import { element } from './element';
import type { Phone } from './phone';
import { hasPermission, permissionTexts } from './services/permissions';

/** The app's permissions, as the phone's settings show them. */
export function permissionList(phone: Phone): HTMLElement {
  const list = element('div');
  for (const [name, [text]] of Object.entries(permissionTexts)) {
    const label = element('label');
    const box = Object.assign(element('input'), {
      type: 'checkbox',
      checked: hasPermission(phone, name),
      onchange: () => phone.permission(name, box.checked),
    });
    phone.listen('memory', () => (box.checked = hasPermission(phone, name)));
    label.append(text, box);
    list.append(label);
  }
  return list;
}
