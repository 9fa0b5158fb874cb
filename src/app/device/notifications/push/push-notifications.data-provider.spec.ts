/*
 * Drives the push provider against a fake phone and a mocked page opener, along two paths that
 * cross: registering a line's token, and opening the page of a tapped message. Registration runs
 * `initialize`, `getToken`, `sendToken`, with `deleteToken` on logout. A link arrives over the
 * event bus and waits until the home event finds a signed-in session. The phone's list of calls
 * grows through a whole test, so later expectations cut off the entries of earlier steps.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { DeeplinkProvider, LINE_CHOOSER } from '@app/shell/deep-links/deeplink.provider';
import { PageStack } from '@app/shell/navigation/page-stack';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LineOnScreen, SessionState } from '@app/shell/session/session-state';
import { setEnvironment } from '@testing/environment';
import { FakePage, blockProviders } from '@testing/render-block';
import { providePublishedPlugins, usePhone } from '@testing/phone';
import { PushNotificationsDataProvider } from './push-notifications.data-provider';

const PLUGIN = 'PushNotificationsPlugin';

describe('push messages', () => {
  const start = () => {
    const phone = usePhone();
    // Has to come before the provider is created: its constructor subscribes to nothing in browser
    // mode.
    setEnvironment({ env: { browserMode: false, endpointName: 'PRO' } });
    // Answers a mobile line with whatever number it is asked for, or an empty one. Its recorded
    // calls show whether a message led to another line.
    const find = vi.fn(({ phoneNumber = '' }): LineOnScreen | undefined => ({
      phoneNumber,
      profile: CmsProfile.MOBILE,
    }));
    TestBed.configureTestingModule({
      providers: [
        blockProviders(new FakePage(), {}),
        provideHttpClient(),
        provideHttpClientTesting(),
        providePublishedPlugins(phone),
        { provide: LINE_CHOOSER, useValue: async () => ({ find }) },
      ],
    });
    const session = TestBed.inject(SessionState);
    session.activeLine.set({ phoneNumber: '600000001', profile: CmsProfile.MOBILE });
    // Creating it subscribes it to the link and home events, so this comes before a test publishes
    // either.
    const push = TestBed.inject(PushNotificationsDataProvider);
    const stack = {} as PageStack;
    // Without a stack a link would go on waiting. An empty object will do, as the opener below is
    // mocked and only the stack's identity is compared.
    push.setNavCtrl(stack);
    const openPage = vi.spyOn(TestBed.inject(NavigationProvider), 'goToCmsPageFromOutside').mockResolvedValue();
    const bus = TestBed.inject(EventBus);
    const showHome = () => {
      // Signing in comes first, because the home event copies this flag at the moment it is
      // published; the other way round the link would stay waiting.
      session.signedIn.set(true);
      bus.publish(AppEvents.loadDeeplinkNotification);
    };
    const actions = () => phone.calls.filter(({ service }) => service === PLUGIN).map(({ action }) => action);
    return { phone, push, session, openPage, bus, showHome, stack, actions, find };
  };

  it('registers the phone once, with the addresses that the plugin asks for', async () => {
    const { phone, push, actions } = start();
    await push.initializeNotificationsPush('');
    expect(actions()).toEqual([]);
    void push.initializeNotificationsPush('600000001');
    // The first call takes the registration before its first `await`, so this one returns at once.
    // Its end says nothing of the first call's progress, hence the polling below.
    await push.initializeNotificationsPush('600000001');
    await vi.waitFor(() => expect(actions()).toEqual(['initialize', 'getToken', 'sendToken']));
    const [notifications, singleLogin, ...rest] = phone.argsOf(PLUGIN, 'sendToken')[0];
    expect(notifications).toMatch(/notificaciones\/v1$/);
    expect(singleLogin).toMatch(/accesoUnico\/v1\/brivona$/);
    expect(rest).toEqual(['600000001', 'a41f09c2e7b35d68', 'push-7d1f0c52']);
  });

  it.each([
    ['slow', false],
    ['failing', true],
  ])('registers the next customer after a %s deletion of the former one’s token', async (_, fails) => {
    const { phone, push, actions } = start();
    let endDeletion = () => {};
    const deletion = new Promise((resolve, reject) => {
      // The promise runs this function at once, so `endDeletion` is already the real one when the
      // test calls it.
      endDeletion = () => (fails ? reject(new Error('no network')) : resolve(null));
    });
    phone.answer(PLUGIN, 'deleteToken', deletion);
    await push.initializeNotificationsPush('600000001');
    push.logout();
    // A second logout joins the deletion that is still pending, which is why `deleteToken` appears
    // only once below.
    push.logout();
    void push.initializeNotificationsPush('600000002');
    // Gives everything that does not wait for the deletion time to run, so that the missing
    // `getToken` means it is really held back.
    await new Promise((resolve) => setTimeout(resolve, 10));
    // The first three calls belong to the first customer. `initialize` is called before the wait
    // for the deletion, `getToken` only after it.
    expect(actions().slice(3)).toEqual(['deleteToken', 'initialize']);
    endDeletion();
    await vi.waitFor(() => expect(actions().slice(5)).toEqual(['getToken', 'sendToken']));
    // Index 1 is the second registration, and index 2 within it the phone number, after the two
    // addresses.
    expect(phone.argsOf(PLUGIN, 'sendToken')[1][2]).toBe('600000002');
  });

  it('registers the next customer although the deletion is never answered', async () => {
    const { phone, push, actions } = start();
    phone.answer(PLUGIN, 'deleteToken', new Promise(() => {}));
    await push.initializeNotificationsPush('600000001');
    // The clock is replaced only after the first registration but before the logout, so that the
    // deletion's time limit starts on the fake clock.
    vi.useFakeTimers();
    push.logout();
    void push.initializeNotificationsPush('600000002');
    // The provider's own limit of 20000 ms: with it the wait ends and the second registration
    // moves on to `getToken`.
    await vi.advanceTimersByTimeAsync(20000);
    vi.useRealTimers();
    await vi.waitFor(() => expect(actions().slice(5)).toEqual(['getToken', 'sendToken']));
  });

  it('registers nobody who has signed out meanwhile', async () => {
    const { phone, push, actions } = start();
    phone.answer(PLUGIN, 'getToken', undefined, { delay: 10 });
    const registration = push.initializeNotificationsPush('600000001');
    // Clears the registration while the call above is still waiting. That call later compares its
    // own object with the current one, so even a token that arrives is not sent.
    push.logout();
    await registration;
    expect(actions()).not.toContain('sendToken');
  });

  it('keeps the message that started the app until the dashboard is there, and shows it for its line', async () => {
    const { push, bus, openPage, showHome, stack, find } = start();
    bus.publish(AppEvents.deeplinkNotification, '?page=old&notificationId=16');
    // Replaces the link before it, as only one waits at a time; the page `old` is therefore never
    // opened.
    bus.publish(AppEvents.deeplinkNotification, '?page=myInvoices&msisdn=600000002&notificationId=1%267');
    // The home page also shows while somebody still has to sign in.
    bus.publish(AppEvents.loadDeeplinkNotification);
    expect(openPage).not.toHaveBeenCalled();

    const refreshBell = vi.fn();
    bus.subscribe(AppEvents.refreshNotificationBellCounter, refreshBell);
    showHome();
    await vi.waitFor(() => expect(openPage).toHaveBeenCalledOnce());
    expect(find).toHaveBeenCalledWith({ phoneNumber: '600000002', profile: undefined });
    const line = { phoneNumber: '600000002', profile: CmsProfile.MOBILE };
    expect(openPage).toHaveBeenCalledWith('myInvoices', stack, line, undefined);
    const server = TestBed.inject(HttpTestingController);
    // No line is registered yet, so nobody could be named as the reader: the message id is kept
    // and no request has gone out.
    server.verify();
    await push.initializeNotificationsPush('600000001');
    // Registering supplied the number, which releases the kept id. It is still `1%267` as in the
    // link, and encoding its percent sign gives `1%25267`.
    server
      .expectOne(({ url }) => url.endsWith('lines/600000001/messages/markasread?idmessage=1%25267'))
      .flush({ numUpdates: 1 });
    await vi.waitFor(() => expect(refreshBell).toHaveBeenCalledOnce());
    // The link was dropped when it was followed, so a second home event opens nothing.
    showHome();
    expect(openPage).toHaveBeenCalledOnce();
  });

  // The second column lists the calls expected of `find`: one without a number for a landline,
  // none for a mobile, since the active line already is one.
  it.each([
    [CmsProfile.LANDLINE, [[{ profile: CmsProfile.LANDLINE, phoneNumber: '' }]]],
    [CmsProfile.MOBILE, []],
  ])('leads from a mobile to a line of the kind %i only where that is another', async (profile, changes) => {
    const { bus, openPage, showHome, find } = start();
    showHome();
    bus.publish(AppEvents.deeplinkNotification, `?page=myLine&profile=${profile}&notificationId=17`);
    await vi.waitFor(() => expect(openPage).toHaveBeenCalledOnce());
    expect(find.mock.calls).toEqual(changes);
  });

  it('opens messages also for the next customer without a contact phone', async () => {
    const { push, bus, openPage, showHome } = start();
    push.logout();
    // Returns at once for want of a number. Links still arrive, because the subscriptions date
    // from the constructor and outlast a logout.
    await push.initializeNotificationsPush('');
    showHome();
    bus.publish(AppEvents.deeplinkNotification, '?page=myInvoices&notificationId=17');
    await vi.waitFor(() => expect(openPage).toHaveBeenCalledOnce());
  });

  it('opens a message that is tapped during the sign-in after an expiry, in place of the page of before', async () => {
    const { push, bus, openPage, showHome, session } = start();
    showHome();
    session.signedIn.set(false);
    push.logout();
    const links = TestBed.inject(DeeplinkProvider);
    links.setDeeplinkManually('myLine');
    // Nobody is signed in at this point, so this home event does not release links.
    bus.publish(AppEvents.loadDeeplinkNotification);
    session.signedIn.set(true);
    bus.publish(AppEvents.deeplinkNotification, '?page=myInvoices&notificationId=17');
    // The session is back, but the dashboard has not reported since, so the message still waits.
    expect(openPage).not.toHaveBeenCalled();
    showHome();
    await vi.waitFor(() => expect(openPage).toHaveBeenCalledOnce());
    // The page set by hand before the sign-in must be gone too, or it could open after the
    // message's page.
    expect(links.checkInitializedFromDeeplink()).toBe(false);
  });

  it('keeps the page of a message for its line when the session is found to have ended', async () => {
    const { bus, openPage, showHome, find, session } = start();
    // Stands for a session that turns out to have ended during the search for the line: it is
    // cleared and no line is returned.
    find.mockImplementation(() => void session.clear());
    showHome();
    bus.publish(AppEvents.deeplinkNotification, '?page=myInvoices&msisdn=600000002&notificationId=17');
    const links = TestBed.inject(DeeplinkProvider);
    // The page and the number of its line are both kept, so the message can still be opened for
    // the right line later.
    await vi.waitFor(() => expect(links.deeplinkUrl).toBe('myInvoices/0/600000002'));
    expect(openPage).not.toHaveBeenCalled();
  });

  it('opens the inbox for a tapped message without a link, and counts a new one', async () => {
    const { phone, push, bus, showHome, openPage } = start();
    const config = TestBed.inject(GlobalAppConfigProvider);
    void config.getGlobalAppConfigFromCms();
    // The inbox address comes from the CMS configuration, so the tap has to wait until that is
    // loaded.
    await vi.waitFor(() => expect(config.getPushNotificationsLinksCmsModel().getLinkById('default')).toBeDefined());
    // Lets the navigation fail as well: Vitest reports an unhandled rejection as an error, so the
    // provider's side has to catch it.
    const follow = vi.spyOn(TestBed.inject(NavigationProvider), 'goToCmsPageFromUrl').mockRejectedValue(undefined);
    const refreshBell = vi.fn();
    bus.subscribe(AppEvents.refreshNotificationBellCounter, refreshBell);
    await push.initializeNotificationsPush('600000001');
    showHome();
    phone.tell(`${PLUGIN}.initialize`, 'Recived');
    phone.tell(`${PLUGIN}.initialize`, { id: '3', data: {} });
    phone.tell(`${PLUGIN}.initialize`, { anything: 'else' });
    // The bare text and the object with an id count as new messages; the object with neither
    // changes nothing.
    expect(refreshBell).toHaveBeenCalledTimes(2);
    // This tap has a link, which the phone delivers by itself, so the callback ignores it. The
    // next has an empty one and leads to the inbox, hence a single call of `follow`.
    phone.tell(`${PLUGIN}.initialize`, { data: { actionId: 'tap', URL: '?page=x&notificationId=2' } });
    phone.tell(`${PLUGIN}.initialize`, { actionId: 'tap', notification: { URL: '' } });
    await vi.waitFor(() => expect(follow).toHaveBeenCalledOnce());
    expect(follow.mock.calls[0][0]).toMatch(/notifications\.json$/);
    expect(openPage).not.toHaveBeenCalled();
  });
});
