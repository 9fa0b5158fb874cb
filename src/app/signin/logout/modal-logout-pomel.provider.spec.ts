import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { vi } from 'vitest';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { JsonRecord } from '@app/shell/json/read-json';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { FakePage, blockProviders } from '@testing/render-block';
import { LoginProvider } from '../login.provider';
import { LoginSession } from '../session/login-session';
import { LogoutModalParams, ModalLogoutAppComponent } from './modal-logout-app/modal-logout-app.component';
import { ModalLogoutPomelCmsModel } from './modal-logout-pomel/modal-logout-pomel.cms-model';
import { ModalLogoutPomelProvider } from './modal-logout-pomel.provider';

const link = (cid: string) => ({ cid, tipo: 'Interno', url: `/${cid}.json` });
const moduleWith = (json: JsonRecord = {}) =>
  new ModalLogoutPomelCmsModel().deserializeCmsData({
    Enlaces: [link('app'), link('web'), link('promotion')],
    cidLink: 'app',
    cidUrlPomelPromotions: 'promotion',
    ...json,
  });

function setUp(inBrowser: boolean) {
  const page = new FakePage();
  const open = vi.fn();
  const close = vi.fn();
  const follow = vi.fn().mockResolvedValue(undefined);
  TestBed.configureTestingModule({
    providers: [
      blockProviders(page, {}),
      { provide: ModalProvider, useValue: { createAndPresentModalWithOptions: open, closeModalById: close } },
      { provide: LinkNavigationProvider, useValue: { navigateToLinkUrl: follow } },
      { provide: Platform, useValue: { is: (name: string) => name === (inBrowser ? 'desktop' : 'android') } },
    ],
  });
  TestBed.inject(LoginSession).stack = page.stack;
  const signOut = vi.spyOn(TestBed.inject(LoginProvider), 'appLogout').mockResolvedValue();
  const notices = TestBed.inject(ModalLogoutPomelProvider);
  const followed = () => follow.mock.calls.map(([{ cid }]) => cid);
  const notice = () => open.mock.lastCall?.[1] as LogoutModalParams | undefined;
  return { notices, signOut, follow, followed, notice, close };
}

describe('ModalLogoutPomelProvider', () => {
  it('leads a phone’s customer to the sign-out page, and a browser’s straight out', async () => {
    vi.useFakeTimers();
    const phone = setUp(false);
    phone.notices.setData(moduleWith({ cidLinkMovilizado: 'web' }));
    phone.notices.presentNotificationLogOut();
    phone.notice()?.clickButton();
    expect(phone.followed()).toEqual(['app']);

    TestBed.resetTestingModule();
    const browser = setUp(true);
    browser.notices.setData(moduleWith());
    browser.notices.presentNotificationLogOut();
    browser.notice()?.clickButton();
    browser.notices.logOut();
    expect(browser.notices.getData()).toBeUndefined();
    await vi.advanceTimersByTimeAsync(500);
    expect(browser.signOut).toHaveBeenCalledOnce();
    vi.useRealTimers();
  });

  it.each([
    ['signs out all the same when the page about it is not to be had', new Error('no page'), 1],
    ['signs nobody out who has called that page off', undefined, 0],
  ])('%s', async (_what, failure, times) => {
    vi.useFakeTimers();
    const { notices, notice, follow, signOut } = setUp(false);
    follow.mockRejectedValue(failure);
    notices.setData(moduleWith());
    notices.presentNotificationLogOut();
    notice()?.clickButton();
    await vi.advanceTimersByTimeAsync(500);
    expect(signOut).toHaveBeenCalledTimes(times);
    vi.useRealTimers();
  });

  it.each(['presentNotificationLogOut', 'presentNotificationBackButtonLogOut'] as const)(
    'the promotion of %s closes it and opens its page',
    async (present) => {
      const { notices, notice, close, followed } = setUp(false);
      notices.setData(moduleWith({ Imagenes: [{ cid: 'picture', Imagen: 'promo.png' }], cidImage: 'picture' }));
      notices[present]();
      const shown = TestBed.createComponent(ModalLogoutAppComponent);
      for (const [name, value] of Object.entries(notice() ?? {})) shown.componentRef.setInput(name, value);
      await shown.whenStable();
      (shown.nativeElement as HTMLElement).querySelector<HTMLElement>('[aria-label="Ver la promoción"]')?.click();
      expect(close).toHaveBeenCalledExactlyOnceWith(notice()?.id);
      expect(followed()).toEqual(['promotion']);
    },
  );

  it('gives way to a browser’s own page, whose module does not take that away', () => {
    const { notices, notice, followed } = setUp(true);
    notices.setData(moduleWith({ cidLinkMovilizado: 'web' }));
    notices.setData(moduleWith({ show: 'true' }));
    notices.presentNotificationLogOut();
    expect(notice()).toBeUndefined();
    expect(followed()).toEqual(['web']);
  });
});
