/*
 * Tries the pages of the router at home against a simulated phone and router: the entry with its
 * login, the router's own login page, the networks, the schedules and the sample router. Most
 * tests render one page, change what the phone or the router answers, and then look at alerts,
 * followed links, calls to the plugin and the simulated router's own state. The groups have
 * helpers that set up a working case, from which a test departs in one or two points.
 */
import { Provider, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { ROUTER_PASSWORD_KEY } from '@app/device/protected-store/home-router-store';
import { ProtectedStoreProvider } from '@app/device/protected-store/protected-store.provider';
import { MocksProvider } from '@app/shell/http/mocks.provider';
import { give } from '@app/shell/navigation/nav-param';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { PopoverProvider } from '@app/shell/overlays/popover.provider';
import { SessionState } from '@app/shell/session/session-state';
import { LoginStorageProvider } from '@app/signin/login-data/login-storage.provider';
import { environment } from '@env';
import { SampleCustomer } from '@testing/customer-view';
import { setEnvironment } from '@testing/environment';
import { providePublishedPlugins, usePhone } from '@testing/phone';
import { fill } from '@testing/form-input';
import { FakePage, renderBlock } from '@testing/render-block';
import { ROUTER_ADMIN_PASSWORD, createRouter } from '../../../../phone-simulator/router/home-router';
import { LocalDevices } from './local-devices';
import { NodrevoAuthComponent } from './nodrevo-auth/nodrevo-auth.component';
import { NodrevoWifiListComponent } from './nodrevo-wifi-list/nodrevo-wifi-list.component';
import { NodrevoWifiChangePwComponent } from './nodrevo-wifi-change-pw/nodrevo-wifi-change-pw.component';
import { NodrevoWifiListEditComponent } from './nodrevo-wifi-list-edit/nodrevo-wifi-list-edit.component';
import { ScheduleRule } from './nodrevo-wifi-schelude/nodrevo-schedule';
import { NodrevoWifiScheludeComponent } from './nodrevo-wifi-schelude/nodrevo-wifi-schelude.component';
import { NodrevoSession } from './plugin/nodrevo-session';
import { NodrevoProvider } from './plugin/nodrevo.provider';
import { RouterError } from './plugin/router-answers';
import { RouterCheck } from './router-management/router-check';
import { RouterManagementCmsModel } from './router-management/router-management.cms-model';
import { RouterManagementComponent } from './router-management/router-management.component';
import { selectedDeviceParam, selectedWifiParam, tryConnectParam } from './router-pages';

/**
 * The service under which the simulated phone takes prepared answers and lists calls.
 */
const PLUGIN = 'MiNodrevoPlugin';
const customer: SampleCustomer = { lines: [{ kind: 'landline', number: '910100100' }] };
/**
 * Title and address are derived from the cid, so the cid alone tells which link was followed.
 */
const link = (cid: string) => ({ cid, Titulo: cid, url: `/${cid}.json` });
/**
 * The cids in the order in which the links were followed; an empty list means that the page led
 * nowhere.
 */
const followed = (page: FakePage) => page.followLink.mock.calls.map(([{ cid }]) => cid);

describe('the entry to the router at home', () => {
  // With these settings the sample router is accepted. A test overrides single keys to have it
  // refused.
  const module = {
    platformsActive: 'android',
    arrayVersionesIncompatibles: 'v0.9;v0.8',
    managedTypeNotCompatible: 'NotManaged',
    routerTypeNotCompatible: 'Other',
    cidLinkRouterNodrevo: 'login',
    cidLinkRouterDiagnosis: 'unmanaged',
    Enlaces: [link('login'), link('unmanaged')],
  };

  // By default the router and the stored password fit together, so a test names only what it wants
  // to be different.
  async function enter({
    router = createRouter(),
    password = ROUTER_ADMIN_PASSWORD,
    keys = {},
    providers = [] as Provider[],
    identity = '',
  } = {}) {
    setEnvironment({ env: { browserMode: false } });
    const phone = usePhone(router);
    phone.remember({ secrets: { [ROUTER_PASSWORD_KEY]: password } });
    // The data is JSON text inside a JSON envelope, so the identity is passed as a string and
    // encoded once more with its envelope.
    if (identity) phone.answer(PLUGIN, 'getRouterIdentity', JSON.stringify({ code: 200, data: identity }));
    const block = await renderBlock(RouterManagementComponent, {
      module: { ...module, ...keys },
      customer,
      providers: [providePublishedPlugins(phone), providers],
    });
    // The entry is set off by hand, and a test calls it again to come back to the page.
    block.page.enter();
    await block.answer({});
    return { ...block, phone };
  }

  // The calls are searched as one text, so the password would be found at any depth of their
  // arguments.
  it('logs in with the stored password, which no log of the phone shows', async () => {
    const { text, page, phone } = await enter();
    expect(text()).toContain('Nodrevo Fibra');
    expect(followed(page)).toEqual([]);
    expect(JSON.stringify(phone.calls)).not.toContain(ROUTER_ADMIN_PASSWORD);
  });

  // Each row spoils one thing in a setting that works otherwise: the make, the firmware, the check
  // against the contract or the platform. A firmware of v0.9 is in the list of refused versions.
  it.each([
    ['of another make', { router: createRouter('Zentra') }],
    ['with a refused firmware', { router: createRouter(undefined, 'v0.9') }],
    ['that the contract does not name', { keys: { checkCmsCompatibleRouters: 'true' } }],
    ['on a platform that is switched off', { keys: { platformsActive: 'ios' } }],
  ])('leads away from a router %s', async (_, setting) => {
    expect(followed((await enter(setting)).page)).toEqual(['unmanaged']);
  });

  // The identity has no kind at all, and with both refused kinds left empty that absence must not
  // count as a match. The old password fails, so the way ends at the login and not at the page for
  // unmanaged routers.
  it('leads to the login of a router that names no kind, where the editors refuse none', async () => {
    const keys = { managedTypeNotCompatible: '', routerTypeNotCompatible: '' };
    const { page } = await enter({ password: 'vieja', identity: '{"logged":false}', keys });
    expect(followed(page)).toEqual(['login']);
  });

  // The second entry gets a name without a version. It has to lead away again, so the refusal
  // can't rest on the latest answer alone.
  it('goes on refusing a firmware when the router no longer names its version', async () => {
    const { page, phone, answer } = await enter({ router: createRouter(undefined, 'v0.9') });
    phone.answer(PLUGIN, 'getGeneralInfo', JSON.stringify({ code: 200, data: '{"routerName":"Nodrevo Fibra"}' }));
    page.enter();
    await answer({});
    expect(followed(page)).toEqual(['unmanaged', 'unmanaged']);
  });

  // The first entry tries the old password and leads to the login page. The second is the customer
  // coming back from there: no new try, no second link, and the page is left.
  it('tries a stored password once, and leaves with whoever turns back at the login page', async () => {
    const { page, phone, answer } = await enter({ password: 'vieja' });
    page.enter();
    await answer({});
    expect(phone.argsOf(PLUGIN, 'login')).toHaveLength(1);
    expect(followed(page)).toEqual(['login']);
    expect(page.leave).toHaveBeenCalledOnce();
  });

  // One login belongs to the first entry. On the second the general information can't be read and
  // the parameter asks for another attempt, which makes two; after that the login page has to
  // follow instead of a third.
  it('does not log in for ever at a router that forgets each login', async () => {
    const { page, phone, answer } = await enter();
    phone.answer(PLUGIN, 'getGeneralInfo', new Error('not an envelope'));
    TestBed.inject(NavigationProvider).writeSharedNavParams(tryConnectParam, true);
    page.enter();
    await answer({});
    expect(phone.argsOf(PLUGIN, 'login')).toHaveLength(2);
    expect(followed(page)).toEqual(['login']);
  });

  // Without a stored password the entry shows the notice and follows no link. Tapping the button
  // brings the notice up once more, hence two calls, and the page still offers to connect.
  it('offers to connect once the notice about the location was closed', async () => {
    const notice = vi.fn();
    const providers = [
      { provide: ModalProvider, useValue: { modalStack: [], createAndPresentModalWithOptions: notice } },
    ];
    const { page, tap, text } = await enter({ password: '', providers });
    expect([notice.mock.calls.length, followed(page)]).toEqual([1, []]);
    await tap('Conectar');
    await vi.waitFor(() => expect(notice).toHaveBeenCalledTimes(2));
    expect(text()).toContain('Todavía no has conectado');
  });

  // An empty name matches no action, so the first row leaves everything unanswered. The second
  // lets the login succeed and leaves what comes after it hanging.
  it.each([
    ['to anything', ''],
    ['after the login', 'login'],
  ])('gives a router that does not answer %s a minute at most', async (_, answered) => {
    const phone = usePhone();
    // Calls other than the named action neither succeed nor fail, so nothing but a time limit can
    // end the wait.
    phone.exec = (success, _failure, _service, action) => void (action === answered && success('{"code":200}'));
    const secrets = { get: async () => 'clave' };
    TestBed.configureTestingModule({ providers: [{ provide: ProtectedStoreProvider, useValue: secrets }] });
    vi.useFakeTimers();
    // Registered at once, so the real clock comes back even when the test fails further down.
    onTestFinished(() => void vi.useRealTimers());
    const verdict = vi.fn();
    void TestBed.inject(RouterCheck).connect(new RouterManagementCmsModel()).then(verdict);
    // 60,000 milliseconds are the minute; the verdict has to be there by then, without any real
    // waiting.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(verdict).toHaveBeenCalledWith('refusedPassword');
  });

  // Leaves a trace in three places first: the stored password, the name given to a device and the
  // network read from the router. Both ways of leaving have to empty them all.
  it.each([
    ['signing out', (storage: LoginStorageProvider) => storage.deleteAllStorage()],
    ["another customer's sign-in", (storage: LoginStorageProvider) => storage.forgetOtherCustomer('01234567L')],
  ])('keeps nothing of the router after %s', async (_, leave) => {
    const { phone } = await enter();
    const device = { physAddress: 'AA', hostName: 'tv', interfaceType: '' };
    TestBed.inject(LocalDevices).setLocalDevice(device, { hostName: 'Tele de Leo', type: 'tv' });
    await TestBed.inject(NodrevoProvider).getWifiInterface('24GHz');
    await leave(TestBed.inject(LoginStorageProvider));
    // The device names are held in a signal that is read anew when this value changes. Without
    // this step the old names would stay in memory although the store is empty.
    TestBed.inject(SessionState).document.set('01234567L');
    expect(phone.memory.secrets).toEqual({});
    // The given name "Tele de Leo" is gone, so the description falls back to the host name that
    // the device itself tells.
    expect(TestBed.inject(LocalDevices).describe(device).name).toBe('tv');
    expect(TestBed.inject(NodrevoSession).getWifiInterfaceConected()).toBeUndefined();
  });
});

describe('the login page of the router', () => {
  const module = {
    platformsQRActive: 'android',
    literalButtonScanQR: 'Escanear',
    literalIncorrectPW: 'Mala',
    literalRouterError: 'Fallo',
  };

  // In a Wi-Fi code the part after "P:" is the password. The first row has a wrong one, the second
  // is no Wi-Fi code, and the third has the router's own, the only one that may be stored.
  it.each([
    ['WIFI:T:WPA;S:Casa;P:otra;;', ['Mala'], undefined],
    ['https://brivona.example', ['Fallo'], undefined],
    [`WIFI:T:WPA;S:Casa;P:${ROUTER_ADMIN_PASSWORD};;`, [], ROUTER_ADMIN_PASSWORD],
  ])('keeps the password of %s only when the router takes it', async (code, told, stored) => {
    const phone = usePhone();
    phone.owner = { ...phone.owner, scans: async () => code };
    const block = await renderBlock(NodrevoAuthComponent, { module, providers: [providePublishedPlugins(phone)] });
    await block.answer({});
    await block.tap('Escanear');
    // Waits for one outcome, whichever it is: an alert for the first two codes, or leaving the
    // page for the third.
    await vi.waitFor(() => expect(block.alerts.length + block.page.leave.mock.calls.length).toBe(1));
    expect(block.alerts).toEqual(told);
    expect(phone.memory.secrets[ROUTER_PASSWORD_KEY]).toBe(stored);
    // Nobody is typing: a field with the focus would bring up the keyboard.
    expect(document.activeElement).toBe(document.body);
  });
});

describe('a network at home', () => {
  // The signal starts with the name "Casa" and no password, unlike the router's network, so a test
  // can tell what the page has read. It is handed back because the page writes its changes into
  // the same signal.
  async function show(password: string) {
    const router = { ...createRouter(), isLoggedIn: true };
    router.networks[0].password = password;
    const phone = usePhone(router);
    const wifi = signal({ id: '24GHz', idx: router.networks[0].idx, ssid: 'Casa', bssid: '', status: 'Up' });
    const module = {
      literalSharePassLink: 'Enviar',
      popupTitleErrorPass: 'Abierta',
      literalRouterGetInfoTitle: 'Sin respuesta',
    };
    const block = await renderBlock(NodrevoWifiListEditComponent, { module, params: [give(selectedWifiParam, wifi)] });
    await block.answer({});
    return { ...block, phone, wifi, toggle: block.element.querySelector<HTMLInputElement>('[role=switch]')! };
  }

  // On Wi-Fi but not logged in, the customer is told to connect first. On mobile data the text is
  // the module's own about the missing Wi-Fi.
  it.each([
    ['the login', 'wifi', /^Primero conecta/],
    ['the home Wi-Fi', '4g', /^Sin Wi-Fi$/],
  ] as const)('blames the right thing when %s is missing', async (_, network, told) => {
    usePhone().network(network);
    const module = { literalError: 'Sin Wi-Fi' };
    const { answer, alerts } = await renderBlock(NodrevoWifiListComponent, { module });
    await answer({});
    expect(alerts).toEqual([expect.stringMatching(told)]);
  });

  // A reading that starts with the entry fails quietly and offers to try again. The same failure
  // after a tap gives an alert and leaves the page.
  it('is left only after a reading that the customer has begun', async () => {
    const { page, answer, tap, text, alerts, phone } = await show('Almendro42');
    phone.network('4g');
    page.enter();
    await answer({});
    expect([alerts, page.leave.mock.calls]).toEqual([[], []]);
    expect(text()).toContain('Reintentar');
    await tap('Reintentar');
    await answer({});
    expect(alerts).toEqual(['Sin respuesta']);
    expect(page.leave).toHaveBeenCalledOnce();
  });

  // One reading replaces both the name "Casa" and the missing password with what the router holds.
  it('has the name that the router tells by now: the answer to a change may have been lost', async () => {
    const { wifi, phone } = await show('Almendro42');
    expect(phone.argsOf(PLUGIN, 'getWifiAccessPoint')).toHaveLength(1);
    expect(wifi()).toMatchObject({ ssid: 'Brivona3F7A', password: 'Almendro42' });
  });

  // The first name belongs to two networks of the sample router and gets the notice even on mobile
  // data, where the router is out of reach. The guest network has no twin, so there is nothing to
  // tell.
  it.each([
    ['Brivona3F7A', 'wifi', true],
    ['Brivona3F7A', '4g', true],
    ['Invitado-3F7A', 'wifi', false],
  ] as const)('tells of the other band that keeps its password: %s, over %s', async (name, connection, isTold) => {
    const router = { ...createRouter(), isLoggedIn: true };
    const { idx } = router.networks.find(({ ssid }) => ssid === name)!;
    const wifi = signal({ id: '24GHz', idx, ssid: name, bssid: '', status: 'Up', password: 'Almendro42' });
    const phone = usePhone(router);
    const block = await renderBlock(NodrevoWifiChangePwComponent, {
      module: { literalButtonAccept: 'Guardar' },
      params: [give(selectedWifiParam, wifi)],
    });
    // Both bands are read while the phone is still on the Wi-Fi, since the router can't be asked
    // for them afterwards.
    for (const band of ['24GHz', '5GHz']) await TestBed.inject(NodrevoProvider).getWifiInterface(band);
    phone.network(connection);
    await block.tap('Guardar');
    await block.answer({});
    expect(block.alerts.join().includes(`otra red «${name}»`)).toBe(isTold);
  });

  // The notice needs a second network of the same name that is on. Either condition failing leaves
  // one alert with an empty text, as this module brings no wording of its own.
  it.each([
    ['Brivona3F7A', true, true],
    ['Brivona3F7A', false, false],
    ['Invitado-3F7A', true, false],
  ])('is not switched off before its customer knows which band stays on: %s, %s', async (name, isOn, isTold) => {
    const router = { ...createRouter(), isLoggedIn: true };
    const { idx } = router.networks.find(({ ssid }) => ssid === name)!;
    router.networks.at(-1)!.isOn = isOn;
    usePhone(router);
    const wifi = signal({ id: '24GHz', idx, ssid: name, bssid: '', status: 'Up' });
    const block = await renderBlock(NodrevoWifiListEditComponent, { params: [give(selectedWifiParam, wifi)] });
    await TestBed.inject(NodrevoProvider).getWifiInterface('5GHz');
    await block.answer({});
    block.element.querySelector<HTMLElement>('[role=switch]')!.click();
    await block.answer({});
    expect(block.alerts).toEqual([isTold ? expect.stringContaining(`otra red «${name}», que sigue encendida`) : '']);
  });

  // The refused text has five characters, so a selection from 0 to 5 covers it whole.
  it('selects a refused password, so that the next one takes its place', async () => {
    const module = { literalPassword: 'Clave', literalButtonAccept: 'Guardar', errorMsgPassLength: 'Corta' };
    const wifi = signal({ id: '24GHz', idx: 'A4B1C23F7A00', ssid: 'Casa', bssid: '', status: 'Up' });
    const params = [give(selectedWifiParam, wifi)];
    const block = await renderBlock(NodrevoWifiChangePwComponent, { module, params });
    await fill(block, { Clave: 'corta' });
    await block.tap('Guardar');
    const field = block.element.querySelector<HTMLInputElement>('input[type=password]')!;
    expect([field.selectionStart, field.selectionEnd]).toEqual([0, 5]);
  });

  // Goes through four saves on one page: a blank name, a change whose answer is lost, the same
  // change repeated, and one after the router has forgotten the login. The order matters, since
  // each save builds on the form and the router as the one before left them.
  it('sends no empty name, and keeps what was typed until the router takes it', async () => {
    const router = { ...createRouter(), isLoggedIn: true };
    const phone = usePhone(router);
    const module = { literalName: 'Nombre', literalPassword: 'Clave', literalButtonAccept: 'Guardar' };
    const wifi = signal({ id: '24GHz', idx: 'A4B1C23F7A00', ssid: 'Casa', bssid: '', status: 'Up', password: 'x' });
    const params = [give(selectedWifiParam, wifi)];
    const block = await renderBlock(NodrevoWifiChangePwComponent, { module, params });
    const save = async (name: string) => {
      await fill(block, { Nombre: name, Clave: 'Almendro14' });
      await block.tap('Guardar');
    };
    // A single space counts as empty, and the save stops before the plugin is called.
    await save(' ');
    expect(block.alerts).toEqual(['Error Escribe un nombre para la red.']);
    expect(phone.argsOf(PLUGIN, 'editAccessPointCredentials')).toEqual([]);
    // It drops off the network that it changes, and the plugin only says that it reaches nobody.
    phone.network('4g');
    // The space at the end is dropped on the way, as the router later has "Visitas".
    await save('Visitas ');
    await block.answer({});
    expect(block.alerts.at(-1)).toContain('Puede que la red ya tenga los datos nuevos');
    expect(block.page.leave).not.toHaveBeenCalled();
    phone.network('wifi');
    // Nothing is filled in again, so this save succeeds only if the form has kept what was typed.
    await block.tap('Guardar');
    await block.answer({});
    expect(router.networks[0]).toMatchObject({ ssid: 'Visitas', password: 'Almendro14' });
    expect([wifi().ssid, block.page.leave.mock.calls.length]).toEqual(['Visitas', 1]);
    expect(block.alerts.join()).not.toContain('dos veces');
    router.isLoggedIn = false;
    await block.tap('Guardar');
    await block.answer({});
    // The second leaving comes from the lost login; the first came from the successful save.
    expect([block.alerts.at(-1), block.page.leave.mock.calls.length]).toEqual([expect.stringMatching(/^Primero/), 2]);
  });

  // The space, "&", "#" and "+" have to arrive encoded as %20, %26, %23 and %2B. Left as they are,
  // "&" would end the text and "#" would cut off the rest of the address.
  it('shares the password as it is', async () => {
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    await (await show('tksso &#+')).tap('Enviar');
    expect(open.mock.lastCall?.[0]).toBe('https://wa.me/?text=tksso%20%26%23%2B');
    open.mockRestore();
  });

  // The refusal comes before the plugin: there is an alert, and no call to change the status.
  it('is not switched while it has no password', async () => {
    const { toggle, answer, alerts, phone } = await show('');
    toggle.click();
    await answer({});
    expect(alerts).toEqual(['Abierta']);
    expect(phone.argsOf(PLUGIN, 'setAccessPointStatus')).toEqual([]);
  });

  // The switch has been clicked, but the status in the shared signal stays until the router has
  // taken the change.
  it('keeps its state and is left when the router is out of reach', async () => {
    const { toggle, answer, phone, wifi, page } = await show('Almendro42');
    phone.network('4g');
    toggle.click();
    await answer({});
    expect(wifi().status).toBe('Up');
    expect(page.leave).toHaveBeenCalledOnce();
  });
});

// Only the reading of the hours fails. Its error disables adding a rule, while the main switch has
// to go on working and reach the router.
it('switches off the schedule of the Wi-Fi though its hours cannot be read', async () => {
  const router = { ...createRouter(), isLoggedIn: true };
  const [network] = router.networks;
  network.isScheduled = true;
  usePhone(router).answer(PLUGIN, 'getWifiScheduleRulesAPI', new Error('KO'));
  const point = { idx: network.idx, ssid: 'Casa', bssid: '', status: 'Up' };
  const { answer, element, text } = await renderBlock(NodrevoWifiScheludeComponent, {
    module: { alertErrorMessage: 'Sin horas', literalButton: 'Añadir' },
    // The session gets a network named "Casa" on both bands, which is what makes the page mention
    // the other one.
    before: () => {
      for (const id of ['24GHz', '5GHz']) TestBed.inject(NodrevoSession).setWifiInterface(id, [{ ...point, id }]);
    },
  });
  await answer({});
  expect(text()).toMatch(/otra red «Casa».*Sin horas/);
  expect(element.querySelector<HTMLButtonElement>('.button')?.disabled).toBe(true);
  element.querySelector<HTMLInputElement>('[role=switch]')!.click();
  await answer({});
  expect(network.isScheduled).toBe(false);
});

// The new hours are added before the old ones are deleted, and the two rows refuse one step each.
describe("a device's schedule", () => {
  // Slot n is the hour from n-1 to n, so 9 and 10 read as 08:00 to 10:00, and the new rule from 9
  // to 11 is slots 10 and 11. If adding is refused, the old hours remain. If deleting is refused,
  // slots 9, 10 and 11 are all set and read as 08:00 to 11:00.
  it.each([
    ['addDeviceScheduleRule', '08:00 a 10:00', 'Fallo'],
    ['deleteMultipleDeviceScheduleRuleAPI', '08:00 a 11:00', 'Fallo El horario nuevo ya está puesto'],
  ])('keeps the old hours until the new ones stand: the router refuses %s', async (refused, hours, told) => {
    const router = { ...createRouter(), isLoggedIn: true };
    const [device] = router.devices;
    device.slots = [9, 10];
    usePhone(router).answer(PLUGIN, refused, new Error('KO'));
    // Takes the place of the form and saves a rule as soon as it is opened.
    const editTo = (_form: unknown, { save }: { save: (rule: ScheduleRule) => void }) =>
      save({ start: 9, end: 11, days: [0] });
    const { answer, tap, text, alerts } = await renderBlock(NodrevoWifiScheludeComponent, {
      module: { isDevice: 'true', ruleUntilText: 'a', alertErrorTitle: 'Fallo' },
      params: [give(selectedDeviceParam, { physAddress: device.mac, hostName: '', interfaceType: '' })],
      providers: [
        { provide: PopoverProvider, useValue: { createAndPressentPopover: async () => 'update' } },
        { provide: ModalProvider, useValue: { createAndPresentModalWithOptions: editTo } },
      ],
    });
    await answer({});
    await tap('de 08:00 a 10:00');
    await answer({});
    expect(alerts).toEqual([expect.stringMatching(`^${told}`)]);
    expect(text()).toContain(hours);
  });
});

describe('a router that has forgotten the login', () => {
  // Opens a device's schedule with the login and the stored password that a test asks for. The
  // form is replaced by one that saves at once and keeps the promise of the outcome.
  async function showSchedule(isLoggedIn: boolean, password = '') {
    const router = { ...createRouter(), isLoggedIn };
    usePhone(router).remember({ secrets: { [ROUTER_PASSWORD_KEY]: password } });
    const closeModalById = vi.fn();
    let isSaved: Promise<boolean> | undefined;
    const save = (_form: unknown, params: { save: (rule: ScheduleRule) => Promise<boolean> }) =>
      (isSaved = params.save({ start: 9, end: 11, days: [0] }));
    const block = await renderBlock(NodrevoWifiScheludeComponent, {
      module: { isDevice: 'true', literalButton: 'Añadir', alertErrorTitle: 'Sin Wi-Fi' },
      params: [give(selectedDeviceParam, { physAddress: router.devices[0].mac, hostName: '', interfaceType: '' })],
      providers: [
        {
          provide: ModalProvider,
          useValue: { createAndPresentModalWithOptions: save, closeModalById, modalStack: [] },
        },
      ],
    });
    await block.answer({});
    // The outcome is handed back as a function, because the promise exists only after the button
    // has been tapped; the bare value would still be undefined here.
    return { ...block, router, closeModalById, isSaved: () => isSaved };
  }

  // No password is stored, so the page can't log in by itself and sends the customer away with a
  // message.
  it('is logged in to anew by whoever opens a schedule', async () => {
    const { alerts, page } = await showSchedule(false);
    expect(alerts).toEqual([expect.stringMatching(/^Primero conecta/)]);
    expect(page.leave).toHaveBeenCalledOnce();
  });

  // The login is lost between opening and saving. The save has to resolve to false, and the form
  // has to close before the customer can deal with the message and the page that is left.
  it('is logged in to anew by whoever saves one, whose form closes', async () => {
    const { router, tap, answer, alerts, page, closeModalById, isSaved } = await showSchedule(true);
    router.isLoggedIn = false;
    await tap('Añadir');
    await answer({});
    expect(await isSaved()).toBe(false);
    expect(alerts).toEqual([expect.stringMatching(/^Primero conecta/)]);
    expect(closeModalById).toHaveBeenCalledOnce();
    expect(page.leave).toHaveBeenCalledOnce();
  });

  // With the right password the save logs in again unasked, and the hours from 9 to 11 become
  // slots 10 and 11. An outdated password changes nothing on the router.
  it.each([
    [ROUTER_ADMIN_PASSWORD, [10, 11]],
    ['Antigua1', []],
  ])('takes a schedule all the same where the phone knows its password: %s', async (password, slots) => {
    const { router, tap, answer, isSaved } = await showSchedule(true, password);
    router.isLoggedIn = false;
    await tap('Añadir');
    await answer({});
    expect(await isSaved()).toBe(slots.length > 0);
    expect(router.devices[0].slots).toEqual(slots);
  });
});

describe('the sample router', () => {
  // The answer carries index 0, so network 0 takes its name from it. Network 1 gets the same
  // answer but has to keep "Visitas", or the two would look alike.
  it('has one answer for all networks, whose names stay', async () => {
    setEnvironment({ env: { mockNodrevo: true } });
    const getLocalMock = async () => ({ idx: '0', ssid: 'Casa', password: 'x' });
    TestBed.configureTestingModule({ providers: [{ provide: MocksProvider, useValue: { getLocalMock } }] });
    const ask = (idx: string) =>
      TestBed.inject(NodrevoProvider).getWifiAccessPoint({ id: '', idx, ssid: 'Visitas', bssid: '', status: 'Up' });
    expect([(await ask('0')).ssid, (await ask('1')).ssid]).toEqual(['Casa', 'Visitas']);
  });

  it('is logged in by one password and out by another, and never calls the plugin', async () => {
    setEnvironment({ env: { mockNodrevo: true } });
    const phone = usePhone();
    // Only one of the identity samples says that the router is logged in, so the result shows
    // which of them was asked for.
    const getLocalMock = async (_id: string, name: string) => ({ logged: name === 'getRouterIdentity2' });
    TestBed.configureTestingModule({ providers: [{ provide: MocksProvider, useValue: { getLocalMock } }] });
    const router = TestBed.inject(NodrevoProvider);
    const outcomes = [];
    // The wrong password is tried while the router is logged in, to show that it is refused
    // without ending the login. The last one is refused with the same 401 but does end it.
    for (const password of [environment.env.mockNodrevoPassword, 'otra', environment.env.mockNodrevoLogoutPassword]) {
      // A failed login is turned into its code, so undefined stands for success.
      const code = await router.login(password).catch((failure: RouterError) => failure.routerCode);
      outcomes.push([code, (await router.getRouterIdentity())?.logged]);
    }
    expect(outcomes).toEqual([
      [undefined, true],
      [401, true],
      [401, false],
    ]);
    // The phone lists no call at all, so the three logins and the identities were answered by the
    // samples.
    expect(phone.calls).toEqual([]);
  });
});
