import { inject } from '@angular/core';
import { describe, expect, it } from 'vitest';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LoginDataModel } from '@app/signin/login-data/login-data.model';
import { LoginSession } from '@app/signin/session/login-session';
import { customerViewJson } from '@testing/customer-view';
import { type } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
import { emailKind, phoneKind } from './contact-kinds';
import { PersonalDataCmsModel } from './personal-data.cms-model';
import { PersonalDataComponent } from './personal-data.component';

const module = {
  literalPhone: 'Teléfono',
  literalEmail: 'Correo',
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

  it.each([
    ['mobile', false],
    ['landline', true],
  ] as const)('tells who has no mobile line what a new address costs them: %s, %s', async (kind, isTold) => {
    const customer = { lines: [{ kind, number: '600111222' }] };
    const before = () =>
      (inject(GlobalAppConfigProvider).getConfigModelTwoFactorAuthentication().timeEmailFixed = '90');
    const { tap, text } = await renderBlock(PersonalDataComponent, { module, customer, before });
    await tap('Cambiar correo');
    expect(text().includes('durante 90 días')).toBe(isTold);
  });

  it('shows what is true after a lost answer, and keeps what is being typed', async () => {
    const before = () => (inject(LoginSession).loginData = new LoginDataModel('12345678Z', LoginIdType.NIF_NIE));
    const block = await renderBlock(PersonalDataComponent, { module, customer: {}, before });
    await block.tap('Cambiar teléfono');
    await type(block, '611222333');
    await block.tap('Guardar');
    const telephoneNumber = [{ number: '611222333' }];
    await block.answer((request) => {
      if (request.request.method === 'PUT') request.flush(null, { status: 504, statusText: 'KO' });
      else request.flush(customerViewJson({ customer: { telephoneNumber } }));
    });
    expect(block.text()).toContain('Teléfono 611 222 333');
    expect(block.element.querySelector('input')?.value).toBe('611222333');
  });
});
