import { TestBed } from '@angular/core/testing';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LoginProvider } from '@app/signin/login.provider';
import { renderBlock } from '@testing/render-block';
import { NotificationsComponent } from './notification-list.component';

const module = {
  microErrorMessage: '<b>Ahora no</b>',
  literalNoNotifications: 'Nada nuevo',
  notificacionsForMonths: '1',
  noNotificationsHeader: 'Danos un teléfono',
  updateNumberButton: 'Añadirlo',
  buttonChangeNumberLink: '7',
  Enlaces: [{ cid: '7', tipo: 'Interno', url: '/public/datos.json' }],
};

const message = (idMessage: string, date: string, state: number, url?: string) => ({
  idMessage,
  date,
  state,
  title: `Aviso ${idMessage}`,
  body: '<i>texto</i>',
  attributes: url === undefined ? [] : [{ key: 'URL', value: url }],
});

async function show(phoneNumber: string, messages?: unknown[]) {
  const login = { getPersonalDataPhoneNumber: () => phoneNumber };
  const block = await renderBlock(NotificationsComponent, {
    module,
    providers: [{ provide: LoginProvider, useValue: login }],
  });
  await block.answer(messages ? { messages } : 500);
  return block;
}

describe('notification-list', () => {
  beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date('2023-11-20T09:00:00Z') }));
  afterEach(() => vi.useRealTimers());

  it('lists the messages of the last months by day, and marks those that were not read', async () => {
    const { text } = await show('600000001', [
      message('1', '2023-11-05T10:00:00Z', 6),
      message('2', '2023-11-06T13:57:18Z', 1, 'myInvoices/1'),
      message('3', '2023-09-06T13:57:18Z', 1),
    ]);
    expect(text()).toBe(
      'Lunes 6 de noviembre de 2023 Sin leer 13:57 Aviso 2<i>texto</i> ' +
        'Domingo 5 de noviembre de 2023 10:00 Aviso 1<i>texto</i>',
    );
  });

  it('says so when there is nothing, when it fails, and when nobody can be told', async () => {
    expect((await show('600000001', [message('3', '2023-09-06T13:57:18Z', 1)])).text()).toBe('Nada nuevo');
    TestBed.resetTestingModule();
    expect((await show('600000001')).text()).toBe('Ahora no Reintentar');
    TestBed.resetTestingModule();
    const { tap, text, server, page } = await show('');
    server.verify();
    expect(text()).toContain('Danos un teléfono');
    await tap('Añadirlo');
    expect(page.followLink).toHaveBeenCalledWith(expect.objectContaining({ cid: '7' }), page.stack);
  });

  it('opens a message at once, and shows it as read when the backend has agreed', async () => {
    const { answer, page, server, tap, text } = await show('600000001', [
      message('a/b', '2023-11-06T13:57:18Z', 1, 'myInvoices/2'),
    ]);
    const openPage = vi.spyOn(TestBed.inject(NavigationProvider), 'goToCmsPageFromPageId').mockRejectedValue(undefined);
    const refreshBell = vi.fn();
    TestBed.inject(EventBus).subscribe(AppEvents.refreshNotificationBellCounter, refreshBell);
    const open = async (status: 200 | 400) => {
      await tap('Aviso a/b');
      await answer((request) => {
        expect(request.request.url).toMatch(/\/lines\/600000001\/messages\/markasread\?idmessage=a%2Fb$/);
        request.flush({}, { status, statusText: 'x' });
      });
    };
    await open(400);
    // The customer has no landline.
    expect(openPage).toHaveBeenCalledWith(
      CmsProfile.MOBILE,
      '600111222',
      '',
      'myInvoices',
      page.stack,
      expect.anything(),
    );
    expect(text()).toContain('Sin leer');
    await open(200);
    expect(text()).not.toContain('Sin leer');
    expect(refreshBell).toHaveBeenCalledOnce();
    await tap('Aviso a/b');
    server.verify();
    expect(openPage).toHaveBeenCalledTimes(3);
  });

  it.each([
    ['https://www.brivona.example/amigos', 'https://www.brivona.example/amigos'],
    ['http://www.brivona.example/', 'https://www.brivona.example/'],
    ['javascript:alert("http")', undefined],
    ['APP', undefined],
    [undefined, undefined],
  ])('leaves the app for %s only where that is safe', async (url, opened) => {
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    const openPage = vi.spyOn(NavigationProvider.prototype, 'goToCmsPageFromPageId').mockRejectedValue(undefined);
    const { tap } = await show('600000001', [message('1', '2023-11-06T13:57:18Z', 6, url)]);
    await tap('Aviso 1');
    expect(open.mock.calls.map(([address]) => address)).toEqual(opened ? [opened] : []);
    expect(openPage).not.toHaveBeenCalled();
    vi.restoreAllMocks();
  });
});
