import { TestBed } from '@angular/core/testing';
import { MenuController } from '@ionic/angular/menu-controller';
import { CmsPageId } from '@app/cms/cms-page-id';
import { ComingPages } from '@app/cms/navigation/coming-pages';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { PageStack } from '@app/shell/navigation/page-stack';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { ModalLogoutPomelProvider } from '@app/signin/logout/modal-logout-pomel.provider';
import { createFakeStack } from '@testing/render-block';
import { BackNavigationProvider } from './back-navigation.provider';

interface Screen {
  pageId?: string;
  alert?: boolean;
  dialog?: boolean;
  shortcuts?: boolean;
  modals?: number;
  isClosing?: boolean;
  pagesBeneath?: boolean;
  notice?: boolean;
  isChanging?: boolean;
  isPageComing?: boolean;
  isLineComing?: boolean;
}

describe("the phone's back button", () => {
  it.each<[screen: Screen, closes: string[]]>([
    [{ pageId: CmsPageId.AUTOLOGIN, alert: true, modals: 1 }, []],
    [{ alert: true, modals: 1 }, ['alert']],
    [{ dialog: true, modals: 1, pagesBeneath: true }, ['dialog']],
    [{ modals: 2, pagesBeneath: true }, ['modal']],
    [{ isClosing: true, pagesBeneath: true }, []],
    [{ shortcuts: true, modals: 1 }, ['modal']],
    [{ shortcuts: true }, ['shortcuts']],
    [{ pagesBeneath: true }, ['menu', 'page']],
    [{ modals: 1, pagesBeneath: true, isChanging: true }, []],
    [{ notice: true }, ['menu', 'notice']],
    [{ isPageComing: true }, ['menu']],
    [{ isLineComing: true }, ['menu']],
    [{ isLineComing: true, pagesBeneath: true }, ['menu', 'page']],
    [{}, ['menu', 'exit']],
  ])('on %j closes %j', async (screen, closes) => {
    const { pageId = 'myLine', alert = false, modals = 0, isClosing, pagesBeneath, notice, isChanging } = screen;
    const closed: string[] = [];
    const close = (what: string) => () => void closed.push(what);
    const app = document.body.appendChild(document.createElement('ion-app'));
    onTestFinished(() => app.remove());
    app.append(Object.assign(document.createElement('dialog'), { open: !!screen.dialog, close: close('dialog') }));
    const shortcuts = app.appendChild(document.createElement('fab-button'));
    shortcuts.classList.toggle('open', !!screen.shortcuts);
    shortcuts.innerHTML = '<button class="backdrop"></button>';
    shortcuts.addEventListener('click', close('shortcuts'));
    const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
    TestBed.configureTestingModule({
      providers: [
        provide(NavigationProvider, { getCurrentCmsPageId: () => pageId, onNavBarBackPressed: close('page') }),
        provide(ComingPages, { callOff: () => !!screen.isPageComing }),
        provide(AlertProvider, {
          dismissCurrentAlertOverlay: () => alert && closed.push('alert') > 0,
          presentConfirm: close('exit'),
        }),
        provide(ModalProvider, { getModalStackLenght: () => modals, isClosing, popModalView: close('modal') }),
        provide(ChangesUnderWay, { any: isChanging }),
        provide(MenuController, { isOpen: async () => true, close: close('menu') }),
        provide(ModalLogoutPomelProvider, {
          getData: () => notice,
          presentNotificationBackButtonLogOut: close('notice'),
        }),
      ],
    });
    if (screen.isLineComing) TestBed.inject(SessionState).comingLine = { phoneNumber: '', profile: CmsProfile.TV };
    const stack = { ...createFakeStack(), canGoBack: async () => pagesBeneath };
    await TestBed.inject(BackNavigationProvider).onAndroidBackButtonPressed(stack as unknown as PageStack);
    expect(closed).toEqual(closes);
  });
});
