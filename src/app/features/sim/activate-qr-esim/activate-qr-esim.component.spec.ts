import { TestRequest } from '@angular/common/http/testing';
import { give } from '@app/shell/navigation/nav-param';
import { renderBlock } from '@testing/render-block';
import { TwoFactorAuthenticationEsimProvider } from '../esim-code/two-factor-authentication-esim.provider';
import { esimOrderParam } from '../sim-order.model';
import { ActivateQrEsim } from './activate-qr-esim.component';

const credential = { token: '12345678', clientCredentialType: 'email', clientCredential: 'a@b.es' };
const servicesWith = (picture: string) => [
  {
    serviceCharacteristic: [
      { name: 'PIN1', value: '4826' },
      { name: 'CODIGO_QR_eSIM', value: picture },
    ],
  },
];

const render = (confirm = vi.fn()) =>
  renderBlock(ActivateQrEsim, {
    module: { literalMicroError: 'Sin eSIM' },
    params: [give(esimOrderParam, { phoneNumber: '600111222', iccid: '8934' })],
    providers: [{ provide: TwoFactorAuthenticationEsimProvider, useValue: { confirm } }],
  });

describe('ActivateQrEsim', () => {
  it('shows the eSIM only to a query that carries the code', async () => {
    const { answer, text, element } = await render(vi.fn().mockResolvedValue(credential));
    const services = servicesWith('data:image/png;base64,AA');
    await answer((request: TestRequest) => {
      const hasCode = request.request.urlWithParams.includes('iccid=8934&token=12345678&clientCredentialType=email');
      request.flush(hasCode ? { services } : { error: { code: '501' }, services: servicesWith('') });
    });
    expect(text()).toContain('4826');
    expect(element.querySelector('img')?.src).toBe('data:image/png;base64,AA');
  });

  it.each([
    ['the customer gives no code', { error: { code: 501 } }],
    ['the query is refused', { error: { code: 7 }, services: servicesWith('https://qr.test') }],
  ])('shows its error when %s', async (_case, reply) => {
    const { answer, text } = await render();
    await answer(reply);
    expect(text()).toContain('Sin eSIM');
  });

  it('takes no other address for a picture', async () => {
    const { answer, element } = await render();
    await answer({ services: servicesWith('http://qr.test/" onerror="x') });
    expect(element.querySelector('img')).toBeNull();
  });
});
