import { TestBed } from '@angular/core/testing';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { TwoFactorAuthenticationCmsModel } from '@app/cms/config/two-factor-authentication.cms-model';
import { QmxTokenValidationProvider } from '@app/credentials/token-validation/qmx-token-validation.provider';
import { TokenServiceErrorModel } from '@app/credentials/token-validation/token-service-error.model';
import { NoAnswerError } from '@app/shell/within';
import { useCustomerView } from '@testing/customer-view';
import { plainAlerts } from '@testing/plain-alerts';
import { FakePage, blockProviders } from '@testing/render-block';
import globalConfigurations from '../../../../assets/cms/PRO/Default/globalConfigurations.json';
import { TwoFactorAuthenticationEsimProvider } from './two-factor-authentication-esim.provider';

const config = new TwoFactorAuthenticationCmsModel().deserializeCmsData(globalConfigurations.Page.Modulos[1]);

const see = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text));
const button = (text: string) =>
  vi.waitUntil(() => [...document.querySelectorAll('button')].find(({ textContent }) => textContent === text));
const tap = async (text: string) => (await button(text)).click();

async function giveCode(): Promise<void> {
  await vi.waitUntil(async () => (await button('Verificar')).disabled);
  const field = document.querySelector<HTMLInputElement>('#idSms')!;
  field.value = '12345678';
  field.dispatchEvent(new Event('input'));
  await tap('Verificar');
}

function begin(receivers: Record<string, string[]>) {
  onTestFinished(() => document.body.replaceChildren());
  const tokens = {
    getDataEsim: async () => new Map(Object.entries(receivers)),
    sendTokenEsim: vi.fn().mockResolvedValue(undefined),
    validateTokenEsim: vi.fn().mockResolvedValue(undefined),
  };
  TestBed.configureTestingModule({
    providers: [
      blockProviders(new FakePage(), {}),
      plainAlerts,
      { provide: GlobalAppConfigProvider, useValue: { getConfigModelTwoFactorAuthentication: () => config } },
      { provide: QmxTokenValidationProvider, useValue: tokens },
    ],
  });
  useCustomerView();
  return { ...tokens, outcome: TestBed.inject(TwoFactorAuthenticationEsimProvider).confirm() };
}

describe('TwoFactorAuthenticationEsimProvider', () => {
  it('sends to the contacts and the chosen line, and a new code only when the last is of no use', async () => {
    const { sendTokenEsim, validateTokenEsim, outcome } = begin({
      phonecontact: ['611000000'],
      msisdn: ['600111222', '34600333444'],
      email: ['<i>@b.es', 'second@b.es'],
    });
    await see('<i>@b.es');
    await vi.waitUntil(async () => (await button('Enviar código')).disabled);
    document.getElementById('600 333 444')!.click();
    await tap('Enviar código');
    for (const code of [101, 102]) {
      validateTokenEsim.mockRejectedValueOnce(new TokenServiceErrorModel(code));
      await giveCode();
      await see(config.errorTexts[`literalValidateTokenError${code}`]!);
      expect(sendTokenEsim).toHaveBeenCalledExactlyOnceWith(['611000000', '600333444'], '<i>@b.es');
      await tap(config.btnRetry);
    }
    await giveCode();
    expect(sendTokenEsim).toHaveBeenCalledTimes(2);
    await see(config.literalBodyThirdModalVerification);
    await tap('cross');
    expect(await outcome).toEqual({
      token: '12345678',
      clientCredentialType: 'phoneNumber',
      clientCredential: '611000000',
    });
  });

  it('names the e-mail address as the credential where there is no phone', async () => {
    const { sendTokenEsim, outcome } = begin({ email: ['a@b.es'] });
    sendTokenEsim.mockRejectedValue(new NoAnswerError());
    await tap('Enviar código');
    await see('No sabemos si el código ha salido');
    await giveCode();
    await tap('Cerrar');
    expect(await outcome).toMatchObject({ clientCredentialType: 'email', clientCredential: 'a@b.es' });
  });

  it('ends when no contact can take a code', async () => {
    const { sendTokenEsim, outcome } = begin({ msisdn: ['600111222'] });
    sendTokenEsim.mockRejectedValue(new TokenServiceErrorModel(403));
    await tap('Enviar código');
    await tap(config.btnClose);
    expect(await outcome).toBeUndefined();
    expect(sendTokenEsim).toHaveBeenCalledExactlyOnceWith(['600111222'], null);
  });
});
