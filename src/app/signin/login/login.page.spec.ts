import { TestBed } from '@angular/core/testing';
import { CmsPageModel } from '@app/cms/models/cms-page.model';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { FeatureTogglesProvider } from '@app/device/toggles/feature-toggles.provider';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { renderBlock } from '@testing/render-block';
import { LoginRootModel } from '../identity/login-root.model';
import { LoginDataModel } from '../login-data/login-data.model';
import { LoginStorageProvider } from '../login-data/login-storage.provider';
import { LoginProvider } from '../login.provider';
import { LoginPage } from './login.page';

interface Visit {
  stored?: LoginDataModel | Promise<LoginDataModel>;
  newPasswordUserId?: string;
  weakPassword?: string;
}

async function open({ stored, ...params }: Visit = {}) {
  const doLoginUser = vi.fn().mockResolvedValue(undefined);
  const login = { doLoginUser };
  const getLoginData = () => (stored ? Promise.resolve(stored) : Promise.reject());
  const page = await renderBlock(LoginPage, {
    providers: [
      { provide: LoginProvider, useValue: login },
      { provide: LoginStorageProvider, useValue: { getLoginData } },
    ],
  });
  const navigation = TestBed.inject(NavigationProvider);
  const goHome = vi.spyOn(navigation, 'goToHomeOrDeeplinkPage').mockResolvedValue();
  const follow = vi
    .spyOn(TestBed.inject(LinkNavigationProvider), 'navigateToLinkUrl')
    .mockResolvedValue(new CmsPageModel());
  const alerts = TestBed.inject(AlertProvider);
  const notice = vi.spyOn(alerts, 'presentInfoBrivonaStyle').mockReturnValue();
  const warning = vi.spyOn(alerts, 'presentWarning').mockReturnValue();
  const toggles = TestBed.inject(FeatureTogglesProvider);
  vi.spyOn(toggles, 'checkCached').mockReturnValue(true);
  for (const [key, value] of Object.entries(params)) navigation.writeSharedNavParams(key, value);
  const entered = page.fixture.componentInstance.ionViewWillEnter();
  // The CMS is down: the texts are those that the app carries.
  await page.answer((request) => request.error(new ProgressEvent('error')));
  await entered;
  await page.fixture.whenStable();

  const [userId, password] = page.element.querySelectorAll<HTMLInputElement>('input');
  const enter = async (id: string, typedPassword: string) => {
    for (const [field, value] of [[userId, id] as const, [password, typedPassword] as const]) {
      field.value = value;
      field.dispatchEvent(new Event('input'));
    }
    page.element.querySelector('form')!.dispatchEvent(new Event('submit'));
    await new Promise((resolve) => setTimeout(resolve));
    await page.fixture.whenStable();
  };
  const refuse = (code: number) => doLoginUser.mockRejectedValue(new LoginRootModel().deserialize({ error: { code } }));
  const tap = (text: string) =>
    [...page.element.querySelectorAll('button')].find((button) => button.textContent?.trim() === text)!.click();
  const error = () => page.element.querySelector('[role=alert]')?.textContent?.trim();
  return {
    ...page,
    userId,
    password,
    enter,
    refuse,
    tap,
    error,
    doLoginUser,
    goHome,
    follow,
    notice,
    warning,
    toggles,
  };
}

describe('LoginPage', () => {
  const { NIF_NIE, CIF, PASSPORT } = LoginIdType;
  it.each([
    ['1234567-l', '01234567L', NIF_NIE],
    [' x-1.234.567 l ', 'X1234567L', NIF_NIE],
    ['b12345674', 'B12345674', CIF],
    ['ab-12', 'AB-12', PASSPORT],
  ])('signs in who types "%s" as %s', async (typed, document, type) => {
    const { enter, tap, doLoginUser, goHome } = await open();
    if (type === PASSPORT) tap('Pasaporte');
    await enter(typed, 'señal€1');
    expect(doLoginUser).toHaveBeenCalledExactlyOnceWith(document, 'c2XDsWFs4oKsMQ==', type, true, false);
    expect(goHome).toHaveBeenCalledOnce();
  });

  it.each([
    ['', '', 'Introduce tus datos', [true, true]],
    ['', 'x', 'Introduzca su NIF / NIE / CIF', [true, false]],
    ['1', '', 'Introduzca su contraseña', [false, true]],
    ['12345678A', 'x', 'Introduzca un NIF - NIE - CIF correcto', [true, false]],
  ])('says what is wrong with "%s" and "%s"', async (id, typedPassword, message, marked) => {
    const { enter, error, userId, password, element, doLoginUser } = await open();
    await enter(id, typedPassword);
    expect(error()).toBe(message);
    const explanations = [userId, password].map((field) => {
      const explanation = element.querySelector(`#${field.getAttribute('aria-describedby')}`);
      return explanation?.textContent?.trim() === message;
    });
    expect(explanations).toEqual(marked);
    expect(doLoginUser).not.toHaveBeenCalled();
  });

  it('gives the focus to the first field, unless the customer is at a question about cookies', async () => {
    const { fixture, userId } = await open();
    await fixture.componentInstance.ionViewDidEnter();
    expect(document.activeElement).toBe(userId);
    const question = document.body.appendChild(document.createElement('button'));
    onTestFinished(() => question.remove());
    question.focus();
    await fixture.componentInstance.ionViewDidEnter();
    expect(document.activeElement).toBe(question);
  });

  it('offers a new password to who has forgotten it', async () => {
    const { enter, refuse, error } = await open();
    refuse(108);
    const errors: (string | undefined)[] = [];
    for (const id of ['12345678Z', '01234567L', '01234567L', '01234567L']) {
      await enter(id, 'x');
      errors.push(error());
    }
    const rejected = 'Lo sentimos, los datos no coinciden';
    expect(errors).toEqual([rejected, rejected, expect.stringContaining('"He olvidado mi contraseña"'), rejected]);
  });

  it('marks both fields of a customer who is blocked', async () => {
    const { enter, refuse, userId, password } = await open();
    refuse(116);
    await enter('12345678Z', 'x');
    expect([userId, password].map((field) => field.getAttribute('aria-invalid'))).toEqual(['true', 'true']);
  });

  it('leads from a weak password to a new one, and lets try again after any other failure', async () => {
    const { enter, refuse, error, warning, follow } = await open();
    refuse(138);
    await enter('12345678Z', 'x');
    warning.mock.calls[0][2]!();
    expect(follow.mock.calls[0][0].url).toContain('newPasswordUser');
    expect(TestBed.inject(NavigationProvider).readSharedNavParams(SharedNavParamKey.changePasswordId)).toBe(
      '12345678Z',
    );
    refuse(0);
    await enter('12345678Z', 'x');
    expect(error()).toContain('Inténtelo más tarde');
    vi.spyOn(navigator, 'cookieEnabled', 'get').mockReturnValueOnce(false);
    await enter('12345678Z', 'x');
    expect(error()).toContain('Tu navegador bloquea las cookies');
    await enter('12345678Z', 'x');
    expect(error()).toContain('Inténtelo más tarde');
  });

  it('proposes to remember the customer as they left it when they come back from another page', async () => {
    const isOn = (element: HTMLElement) => element.querySelector<HTMLInputElement>('[role=switch]')!.checked;
    const { element, fixture } = await open();
    expect(isOn(element)).toBe(true);
    element.querySelector<HTMLElement>('[role=switch]')!.click();
    fixture.destroy();
    const again = TestBed.createComponent(LoginPage);
    await again.whenStable();
    expect(isOn(again.nativeElement as HTMLElement)).toBe(false);
  });

  it('goes on with a slow sign-in when the customer looks at another page and comes back', async () => {
    const { enter, doLoginUser, fixture } = await open();
    doLoginUser.mockReturnValue(new Promise(() => undefined));
    await enter('12345678Z', 'x');
    void fixture.componentInstance.ionViewWillEnter();
    await enter('01234567L', 'x');
    expect(doLoginUser).toHaveBeenCalledOnce();
  });

  it('lets nobody in during maintenance, says so each time, and notices its end', async () => {
    const { enter, notice, toggles, doLoginUser } = await open();
    toggles.featuresTogglesModel.cortinilla = true;
    const ask = vi.spyOn(toggles, 'getFeatureTogglesConfigurationFromApache').mockResolvedValue();
    await enter('12345678Z', 'x');
    await enter('12345678Z', 'x');
    expect(notice).toHaveBeenCalledTimes(2);
    expect(doLoginUser).not.toHaveBeenCalled();
    // What was read of it minutes ago doesn't count.
    ask.mockImplementation(async () => void (toggles.featuresTogglesModel.cortinilla = false));
    await enter('12345678Z', 'x');
    expect(doLoginUser).toHaveBeenCalledOnce();
  });

  it.each<[what: string, visit: Visit, userId: string, password: string]>([
    ['what the phone remembers', { stored: new LoginDataModel('1Z', NIF_NIE, 'c2XDsWFs') }, '1Z', 'señal'],
    ['the document with a new password', { newPasswordUserId: '12345678-Z' }, '12345678-Z', ''],
    ['no phone number', { newPasswordUserId: '600111222' }, '', ''],
  ])('fills in %s', async (_what, visit, expectedId, expectedPassword) => {
    const { userId, password } = await open(visit);
    expect([userId.value, password.value]).toEqual([expectedId, expectedPassword]);
  });

  it.each([
    ['as it is', []],
    ['with more behind it', ['señal1']],
  ])('never shows the stored password, %s, but what is typed in its place', async (_what, edits) => {
    const { password, element, fixture } = await open({ stored: new LoginDataModel('1Z', NIF_NIE, 'c2XDsWFs') });
    const type = (text: string) => {
      password.value = text;
      password.dispatchEvent(new Event('input'));
    };
    const tapEye = async () => {
      element.querySelector<HTMLElement>('[aria-label$="la contraseña"]')!.click();
      await fixture.whenStable();
      return [password.type, password.value];
    };
    edits.forEach(type);
    expect(await tapEye()).toEqual(['text', '']);
    type('nueva');
    expect(await tapEye()).toEqual(['password', 'nueva']);
    expect(await tapEye()).toEqual(['text', 'nueva']);
    // Back from another page, the phone fills it in anew.
    void fixture.componentInstance.ionViewWillEnter();
    await vi.waitFor(() => expect([password.type, password.value]).toEqual(['password', 'señal']));
    type('');
    type('otra');
    expect(await tapEye()).toEqual(['text', 'otra']);
  });

  it('takes a NIF for what it is that somebody types over the passport of the customer before', async () => {
    const { enter, doLoginUser } = await open({ newPasswordUserId: 'AB1234567' });
    await enter('1234567-L', 'x');
    expect(doLoginUser).toHaveBeenCalledWith('01234567L', expect.anything(), NIF_NIE, true, false);
  });

  it('leaves alone what the customer typed before the phone remembered', async () => {
    let remember = (_stored: LoginDataModel) => {};
    const stored = new Promise<LoginDataModel>((resolve) => (remember = resolve));
    const { enter, userId, fixture } = await open({ stored });
    await enter('01234567L', '');
    remember(new LoginDataModel('12345678Z', NIF_NIE, 'c2XDsWFs'));
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
    expect(userId.value).toBe('01234567L');
  });

  it('leaves room for another password when the stored one is refused', async () => {
    const stored = new LoginDataModel('12345678Z', NIF_NIE, 'c2XDsWFs');
    const { refuse, element, error, password } = await open({ stored });
    refuse(108);
    element.querySelector('form')!.dispatchEvent(new Event('submit'));
    await vi.waitFor(() => expect(error()).toBe('Lo sentimos, los datos no coinciden'));
    expect(password.value).toBe('');
  });

  it('tells once that the stored password was weak', async () => {
    const { warning, fixture } = await open({ weakPassword: 'weakPassword' });
    expect(warning).toHaveBeenCalledOnce();
    void fixture.componentInstance.ionViewWillEnter();
    expect(warning).toHaveBeenCalledOnce();
  });
});
