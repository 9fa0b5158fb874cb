import { element } from './element';
import type { Phone } from './phone';
import { hasPermission, permissionNames } from './services/permissions';

const labels: Record<string, string> = {
  contacts: 'Contactos',
  notification: 'Notificaciones',
  coarse_location: 'Ubicación aproximada',
  fine_location: 'Ubicación precisa',
  background_location: 'Ubicación en todo momento',
  camera: 'Cámara',
  call_phone: 'Teléfono',
  write_external: 'Archivos',
};

/** The app's permissions, as the phone's settings show them. */
export function permissionList(phone: Phone): HTMLElement {
  const list = element('div');
  for (const name of permissionNames) {
    const label = element('label');
    const box = Object.assign(element('input'), {
      type: 'checkbox',
      checked: hasPermission(phone, name),
      onchange: () => phone.permission(name, box.checked),
    });
    phone.listen('memory', () => (box.checked = hasPermission(phone, name)));
    label.append(labels[name], box);
    list.append(label);
  }
  return list;
}
