import { describe, expect, it } from 'vitest';
import { renderBlock } from '@testing/render-block';
import { emailKind, phoneKind } from './contact-kinds';
import { PersonalDataCmsModel } from './personal-data.cms-model';
import { PersonalDataComponent } from './personal-data.component';

const module = {
  literalPhone: 'Teléfono',
  literalNoPhoneNumber: 'Sin teléfono',
  literalButtonSavePutTelephoneNumber: 'Guardar',
  literalNotNationalTelephoneNumber: 'extranjero',
  literalMinimumLengthTelephoneNumber: 'corto',
  literalErrorFormatSubtitle: 'mal escrito',
  literalAlertTitlePutTelephoneNumber: 'Hecho',
  literalAlertTitleErrorPutTelephoneNumber: 'Fallo',
};

describe('personal data', () => {
  const cms = new PersonalDataCmsModel().deserializeCmsData(module);
  const kinds = { phone: phoneKind(cms), email: emailKind(cms) };

  it.each([
    ['phone', '', false, ''],
    ['phone', '512345678', false, 'extranjero'],
    ['phone', '61234', false, 'corto'],
    ['email', '', false, ''],
    ['email', 'a@b', false, ''],
    ['email', 'a@b.c', false, 'mal escrito'],
    ['email', 'a@b.es', true, ''],
  ] as const)('judges the %s "%s"', (kind, text, isValid, complaint) => {
    expect(kinds[kind].check(text)).toEqual({ isValid, complaint });
  });

  it('keeps a pasted number through a failure, and shows it once it is saved', async () => {
    const { tap, element, answer, text, alerts, fixture } = await renderBlock(PersonalDataComponent, {
      module,
      customer: {},
    });
    await answer({});
    await tap('Cambiar teléfono');
    const input = element.querySelector('input')!;
    input.value = '611 222 333 4';
    input.dispatchEvent(new Event('input', { bubbles: true }));
    await fixture.whenStable();
    await tap('Guardar');
    await answer(500);
    expect([input.value, text()]).toEqual(['611222333', expect.stringContaining('Sin teléfono')]);

    await tap('Guardar');
    await answer({});
    expect(alerts).toEqual(['Fallo', 'Hecho']);
    expect(text()).toContain('Teléfono 611 222 333');
    expect(element.querySelector('input')).toBeNull();
  });
});
