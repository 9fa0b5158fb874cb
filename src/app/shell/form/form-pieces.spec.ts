import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { renderBlock } from '@testing/render-block';
import { Choice, ChoicesComponent } from './choices.component';
import { CodeFieldComponent } from './code-field.component';
import { FieldComponent } from './field.component';
import { MultiChoicesComponent } from './multi-choices.component';
import { SelectComponent } from './select.component';
import { TextAreaComponent } from './text-area.component';

const choices: Choice[] = [
  { value: 'home', label: '<b>Casa</b>', detail: 'En 2 días', price: { amount: 5 } },
  { value: 'shop', label: 'Tienda' },
  { value: 'post', label: 'Correos', disabled: true },
];

@Component({
  imports: [ChoicesComponent],
  template: `
    <app-choices legend="Entrega" [choices]="choices" [(value)]="value">
      <ng-template #more let-choice>
        <button type="button" (click)="asked = choice.value">Más sobre {{ choice.value }}</button>
      </ng-template>
    </app-choices>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class DeliveryComponent {
  readonly choices = choices;
  readonly value = signal('');
  asked = '';
}

describe('FieldComponent', () => {
  const phone = { type: 'tel' };
  const digits = { inputmode: 'numeric', maxlength: 19 };

  it.each([
    ['611 222 333', phone, '611222333'],
    ['+34 611-222-333', phone, '611222333'],
    ['(0034) 911 222 333', phone, '911222333'],
    ['611 222 333 4', phone, '611222333'],
    ['+65 6123 4567', phone, '+6561234567'],
    ['8934 0712 0000 1234 567', digits, '8934071200001234567'],
    ['ICCID: 8934-0712-0000-1234-567 8', digits, '8934071200001234567'],
    ['12 4', { ...digits, type: 'password' }, '12 4'],
    ['Mi casa', {}, 'Mi casa'],
    [' \u200bana @correo.test', { type: 'email' }, 'ana@correo.test'],
  ])('takes "%s" with %j as "%s", typed or pasted', async (text, kind, expected) => {
    const { fixture, element } = await renderBlock(FieldComponent, { inputs: { label: 'Dato', ...kind } });
    const control = element.querySelector('input')!;
    const enter = (value: string) => {
      control.value = value;
      control.dispatchEvent(new Event('input'));
      return fixture.whenStable();
    };
    await enter(text);
    expect([control.value, fixture.componentInstance.value()]).toEqual([expected, expected]);
    await enter('');
    for (const sign of text) await enter(control.value + sign);
    expect(control.value).toBe(expected);
  });

  it('tidies a word once the keyboard has composed it', async () => {
    const { fixture, element } = await renderBlock(FieldComponent, { inputs: { label: 'Dato', type: 'email' } });
    const control = element.querySelector('input')!;
    control.value = 'ana ';
    control.dispatchEvent(new InputEvent('input', { isComposing: true }));
    await fixture.whenStable();
    expect(control.value).toBe('ana ');
    control.dispatchEvent(new CompositionEvent('compositionend'));
    expect([control.value, fixture.componentInstance.value()]).toEqual(['ana', 'ana']);
  });

  it.each([
    ['611222333', phone, 3, true],
    ['611222333', phone, 0, true, 9],
    ['61122233', phone, 3, false],
    ['+6561234567', phone, 3, false],
    ['8934071200001234567', digits, 3, true],
    ['Mi casa', {}, 3, false],
  ])('lets no digit push out the last of a whole number: %s', async (text, kind, caret, isWhole, end = caret) => {
    const { element } = await renderBlock(FieldComponent, { inputs: { label: 'Dato', ...kind, value: text } });
    const control = element.querySelector('input')!;
    control.setSelectionRange(caret, end);
    const typed = new InputEvent('beforeinput', { data: '9', inputType: 'insertText', cancelable: true });
    // What is selected makes room for it.
    expect(control.dispatchEvent(typed)).toBe(!isWhole || end > caret);
  });

  it.each([
    ['a password is typed anew', 'password', [0, 7]],
    ['what can be read is corrected', 'text', [7, 7]],
  ])('when it gets the focus back, %s', async (_, type, selected) => {
    const { fixture, element } = await renderBlock(FieldComponent, {
      inputs: { label: 'Dato', type, value: '1234567' },
    });
    fixture.componentInstance.focus();
    const { selectionStart, selectionEnd } = element.querySelector('input')!;
    expect([selectionStart, selectionEnd]).toEqual(selected);
  });

  it('lets a refused password be corrected once it can be read', async () => {
    const inputs = { label: 'Contraseña', type: 'password', value: '1234567' };
    const { fixture, element, tap } = await renderBlock(FieldComponent, { inputs });
    fixture.componentInstance.focus();
    await tap('Mostrar la contraseña');
    const { selectionStart, selectionEnd } = element.querySelector('input')!;
    expect([selectionStart, selectionEnd]).toEqual([7, 7]);
  });

  it('keeps the place where the customer types', async () => {
    const { element } = await renderBlock(FieldComponent, { inputs: { label: 'Teléfono', ...phone } });
    const control = element.querySelector('input')!;
    control.value = '611 222333';
    control.setSelectionRange(4, 4);
    control.dispatchEvent(new Event('input'));
    expect([control.value, control.selectionStart]).toEqual(['611222333', 3]);
  });
});

describe('CodeFieldComponent', () => {
  async function enter(text: string, inputs: object = {}) {
    const { element } = await renderBlock(CodeFieldComponent, { inputs: { label: 'Código', length: 8, ...inputs } });
    const control = element.querySelector('input')!;
    control.value = text;
    control.dispatchEvent(new Event('input'));
    return control.value;
  }

  it.each([
    ['<#> 8844-7396 es tu clave', '88447396'],
    ['Tu código es 12345678. No lo compartas', '12345678'],
    ['El 28-12-2026 pediste el código 12345678', '12345678'],
    ['24 h: 88 44 73 96 9qCX+VSuFA1', '88447396'],
    ['611222333 pide 8844 7396', '88447396'],
    ['12345678Z, el 28-12-2026 pediste 8844-7396', '88447396'],
    ['abcd 12345', 'abcd1234'],
  ])('takes the code out of "%s"', async (message, code) => {
    expect(await enter(message)).toBe(code);
  });

  it.each([
    ['is corrected', '1234567', '1234567'],
    ['makes room for another', '123456789', '9'],
    ['makes room for a pasted one', '12345678 8844-7396', '88447396'],
  ])('a refused code %s', async (_, text, left) => {
    expect(await enter(text, { value: '12345678', error: 'No es correcto' })).toBe(left);
  });

  it('is typed anew by a keyboard that composes, too', async () => {
    const inputs = { label: 'Código', length: 8, value: '12345678', error: 'No es correcto' };
    const control = (await renderBlock(CodeFieldComponent, { inputs })).element.querySelector('input')!;
    control.setSelectionRange(8, 8);
    control.dispatchEvent(new Event('compositionstart'));
    expect([control.selectionStart, control.selectionEnd]).toEqual([0, 8]);
  });
});

describe('choices', () => {
  it('are chosen by their row, but not by a link in it nor when disabled', async () => {
    const { fixture, element, tap } = await renderBlock(DeliveryComponent);
    const delivery = fixture.componentInstance;
    const [home, , post] = element.querySelectorAll('label');
    await tap('Más sobre shop');
    post.click();
    expect([delivery.asked, delivery.value()]).toEqual(['shop', '']);
    home.click();
    expect(delivery.value()).toBe('home');
  });

  it.each([
    [false, '<b>Casa</b>'],
    [true, 'Casa'],
  ])('take a label for HTML only when told so (%s)', async (html, label) => {
    const { element } = await renderBlock(ChoicesComponent, { inputs: { legend: 'Entrega', choices, html } });
    expect(element.querySelector('.label')?.textContent).toBe(label);
  });

  it('give several in their own order, and follow their owner', async () => {
    const { fixture, element } = await renderBlock(MultiChoicesComponent, { inputs: { legend: 'Entrega', choices } });
    const [home, shop] = element.querySelectorAll('input');
    shop.click();
    home.click();
    expect(fixture.componentInstance.values()).toEqual(['home', 'shop']);
    shop.click();
    expect(fixture.componentInstance.values()).toEqual(['home']);

    await fixture.whenStable();
    fixture.componentRef.setInput('values', ['shop']);
    await fixture.whenStable();
    expect([home.checked, shop.checked]).toEqual([false, true]);
  });
});

describe('SelectComponent', () => {
  it('never shows an option as chosen that is not its value', async () => {
    const inputs = { label: 'Provincia', options: [], value: '28' };
    const { fixture, element } = await renderBlock(SelectComponent, { inputs });
    const select = element.querySelector('select')!;
    const shownAfter = async (name: string, value: unknown) => {
      fixture.componentRef.setInput(name, value);
      await fixture.whenStable();
      return select.options[select.selectedIndex].text;
    };
    const barcelona = { value: '08', label: 'Barcelona' };
    expect(await shownAfter('options', [barcelona])).toBe('Elige una opción');
    expect(await shownAfter('options', [barcelona, { value: '28', label: 'Madrid' }])).toBe('Madrid');

    select.value = '08';
    select.dispatchEvent(new Event('change'));
    expect(fixture.componentInstance.value()).toBe('08');
    expect(await shownAfter('value', '')).toBe('Elige una opción');
  });
});

describe('TextAreaComponent', () => {
  it.each([
    ['200', '200', 'Comentario 4/200 caracteres'],
    ['', null, 'Comentario'],
  ])('counts up to a limit of "%s"', async (maxlength, limit, shown) => {
    const inputs = { label: 'Comentario', maxlength };
    const { fixture, element, text } = await renderBlock(TextAreaComponent, { inputs });
    const area = element.querySelector('textarea')!;
    area.value = 'Hola';
    area.dispatchEvent(new Event('input'));
    await fixture.whenStable();
    expect([area.getAttribute('maxlength'), text()]).toEqual([limit, shown]);
  });
});
