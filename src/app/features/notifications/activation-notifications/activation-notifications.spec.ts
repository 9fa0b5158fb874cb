import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LoginProvider } from '@app/signin/login.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { AlertContent } from '@app/shell/overlays/alert-content';
import { setEnvironment } from '@testing/environment';
import { renderBlock } from '@testing/render-block';
import { providePublishedPlugins, usePhone } from '@testing/phone';
import { ActivationNotificationsComponent } from './activation-notifications.component';

/** Shows the module to a customer whose record the backend answers; resolves with what became of it. */
async function visit(
  record: object,
  timeDays = '30',
  { allowed = false, platform = 'android' as 'android' | 'ios', literalButtonIos = 'Ajustes' } = {},
) {
  const phone = usePhone();
  phone.platform(platform);
  phone.permission('notification', allowed);
  setEnvironment({ env: { browserMode: false } });
  const presentAlert = vi.fn<(alert: AlertContent) => void>();
  const block = await renderBlock(ActivationNotificationsComponent, {
    module: {
      timeDays,
      literalButtonAndroid: 'Activar',
      literalButtonIos,
      cidImageAndroid: '1',
      Imagenes: [{ cid: '1', Imagen: '/a"onerror="x.svg' }],
    },
    providers: [
      providePublishedPlugins(phone),
      { provide: LoginProvider, useValue: { getLoginType: () => LoginIdType.NIF_NIE } },
      { provide: CustomerViewProvider, useValue: { getDocId: () => '12345678-Z' } },
      { provide: AlertProvider, useValue: { presentAlert } },
    ],
  });
  const requests: { method: string; url: string; body: unknown }[] = [];
  await block.answer((request) => {
    requests.push(request.request);
    request.flush(record);
  });
  return { phone, requests, alert: presentAlert.mock.calls[0]?.[0] };
}

const lastAsked = (wzqModifyDate: string) => ({ interactions: [{ wzqModifyDate }], error: { code: 6 } });

describe('activation-notifications', () => {
  beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 2, 31, 0, 30) }));
  afterEach(() => vi.useRealTimers());

  it.each([
    ['never asked', { error: { code: 7 } }, '30', true],
    ['asked 31 days ago', lastAsked('29-02-2024'), '30', true],
    ['asked 30 days ago', lastAsked('01-03-2024'), '30', false],
    ['asked yesterday, no days set', lastAsked('30/03/2024'), '', true],
    ['asked today, no days set', lastAsked('31-03-2024'), '', false],
    ['days that are no number', lastAsked('01-01-2020'), 'x', false],
    ['a date that is none', lastAsked('31-02-2023'), '30', false],
    ['an empty record', { interactions: [], error: { code: 0 } }, '', false],
  ])('%s', async (_what, record, timeDays, asks) => {
    const { alert, requests } = await visit(record, timeDays);
    expect([!!alert, requests.length]).toEqual([asks, asks ? 2 : 1]);
  });

  it('records the day and leads to the settings', async () => {
    const { phone, alert, requests } = await visit({ error: { code: 7 } });
    expect(requests[0].url).toMatch(
      /interaction\/all\/12345678Z\?brand=brivona&publicKey=&queryType=fomentoNotificaciones$/,
    );
    expect(requests[1].body).toEqual({
      id: '12345678Z',
      name: 'FOMENTO_NOTIFICACIONES',
      wzqModifyDate: '31/03/2024',
    });
    expect(alert.message).not.toContain('"onerror');
    alert.buttons.find(({ text }) => text === 'Activar')?.handler?.();
    await vi.waitFor(() => expect(phone.argsOf('NativeSettings')).toHaveLength(1));
  });

  it.each([
    ['Ajustes', 'Ajustes'],
    ['', 'Abrir ajustes'],
  ])('has a button for an iPhone, whose text in the CMS is "%s"', async (literalButtonIos, shown) => {
    const { alert } = await visit({ error: { code: 7 } }, '', { platform: 'ios', literalButtonIos });
    expect(alert.buttons.map(({ text }) => text)).toContain(shown);
  });

  it('asks nothing where notifications are allowed', async () => {
    expect((await visit({ error: { code: 7 } }, '', { allowed: true })).requests).toEqual([]);
  });
});
