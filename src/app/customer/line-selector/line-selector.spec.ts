/*
 * Renders the line selector with a stubbed device, inbox, address book and navigation, and checks
 * what the customer sees and which changes and pages are asked for. `show` builds each case from a
 * few settings and returns helpers to read, tap and inspect the stubs. `LineChange.changeTo` is
 * replaced by a spy, so the tests look at requested changes while the current line stays where it
 * was. Several tests hold an answer back by keeping the resolver of a promise, to fix the order in
 * which things happen.
 */
import { TestBed } from '@angular/core/testing';
import { BlockPage } from '@app/cms/block/block';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { FeatureTogglesProvider } from '@app/device/toggles/feature-toggles.provider';
import { NotificationMessagesRootModel } from '@app/device/notifications/messages/notification-messages.model';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LoginProvider } from '@app/signin/login.provider';
import { setEnvironment } from '@testing/environment';
import { SampleLine, customerViewJson, useCustomerView } from '@testing/customer-view';
import { FakePage, blockProviders } from '@testing/render-block';
import { ActiveUserProvider } from '../active-line/active-user.provider';
import { ChangeActiveServiceProvider } from '../active-line/change-active-service.provider';
import { ContactModel } from '../contacts/contact.model';
import { CustomizedContactsProvider } from '../contacts/customized-contacts.provider';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { MassiveProfileProvider } from '../segments/massive-profile.provider';
import { LineChange } from './line-change';
import { LineSelectorComponent } from './line-selector.component';
import { NOTIFICATION_INBOX } from './unread-messages';

const link = (cid: string, Titulo: string) => ({ cid, Titulo, url: `/${cid}.json`, Imagen: `/${cid}.svg` });
/**
 * Link 2 is the notifications link and 3 the logo, so a browser's bar is expected to show
 * "Facturas" and "Avisos" but not "Marca".
 */
const module = {
  helloClient: 'Hola, $1',
  Enlaces: [link('1', 'Facturas'), link('2', 'Avisos'), link('3', 'Marca')],
  idCmsLinkNotifications: '2',
  idCmsLinkLogo: '3',
};
/**
 * The order matters: tests refer to these lines by position, and the last one is shown by a name
 * instead of its number.
 */
const lines: SampleLine[] = [
  { kind: 'mobile', number: '600000001' },
  { kind: 'mobile', number: '600000002' },
  { kind: 'broadband', number: '600000003' },
  { kind: 'tv', number: '910000001' },
];
/**
 * Dated now, so that a filter by date keeps it. The inbox stub returns two of these and an empty
 * message, which gives the "2" expected on the badges.
 */
const unread = { date: new Date().toISOString(), state: 1 };

interface Setting {
  isPhone?: boolean;
  contacts?: ContactModel[];
  hasBell?: boolean;
  profile?: CmsProfile;
  firstName?: string;
  hasLines?: boolean;
}

/**
 * Everything that the component reads while it is created has to be set up before
 * `createComponent`, so the order of the steps in here matters.
 */
async function show(setting: Setting = {}) {
  // The default name contains "$&", which a plain string replacement would expand. The greeting
  // tests thereby prove that the name is inserted literally.
  const { isPhone = true, contacts = [], hasBell = true, profile, firstName = 'Ana $&', hasLines = true } = setting;
  setEnvironment({ env: { browserMode: !isPhone, urlCmsImages: 'https://cms/imagenes' } });
  const links = { navigateToPageId: vi.fn().mockResolvedValue({}), navigateToLinkUrl: vi.fn().mockResolvedValue({}) };
  const inbox = {
    getLastNotifications: vi.fn(async () => new NotificationMessagesRootModel({ messages: [unread, unread, {}] })),
    cleanAllGet: vi.fn(),
  };
  const addressBook = {
    // Nothing is stored, so the contacts can come only from the request below.
    getContactsCustomizedFromStorage: () => Promise.reject(new Error('nothing stored')),
    getCustomerContactsCustomized: () => Promise.resolve(contacts),
    saveNewContactsCustomizedToStorage: vi.fn(),
  };
  TestBed.configureTestingModule({
    providers: [
      blockProviders(new FakePage(), module),
      { provide: AppUtilsProvider, useValue: { hasAppInDevice: () => isPhone, getCookieByName: () => undefined } },
      { provide: LinkNavigationProvider, useValue: links },
      { provide: CustomizedContactsProvider, useValue: addressBook },
      { provide: MassiveProfileProvider, useValue: { getAllCustomerSegmentsOrdered: () => Promise.resolve('a,b') } },
      { provide: NOTIFICATION_INBOX, useValue: () => Promise.resolve(inbox) },
    ],
  });
  // The component reads this toggle once in a field, so setting it after creation would have no
  // effect.
  TestBed.inject(FeatureTogglesProvider).featuresTogglesModel.notificacionesPush = hasBell;
  TestBed.inject(LoginProvider).setPersonalDataPhoneNumber('600000001');
  const customer = { individual: { id: '12345678-Z', firstName } };
  if (hasLines) useCustomerView({ lines, customer }, 0);
  else useCustomerView({ customer });
  if (profile) TestBed.inject(ActiveUserProvider).updateCmsProfile(profile);
  // The stub resolves without doing anything. A second tap therefore still meets the first line as
  // the current one.
  const changeTo = vi.spyOn(TestBed.inject(LineChange), 'changeTo').mockResolvedValue();
  const fixture = TestBed.createComponent(LineSelectorComponent);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  // Collapses the whitespace that templates leave between elements, so that texts compare as a
  // reader sees them.
  const read = (node: Element) => (node.textContent ?? '').replace(/\s+/g, ' ').trim();
  const all = (selector: string) => [...element.querySelectorAll<HTMLElement>(selector)];
  const tap = async (text: string) => {
    // Finds a button by part of its text. The "!" makes a test fail at once when there is no such
    // button.
    all('button')
      .find((button) => read(button).includes(text))!
      .click();
    await fixture.whenStable();
  };
  // A line without a number is listed by its name.
  const changes = () => changeTo.mock.calls.map(([line]) => line.phoneNumber || line.name);
  return { all, read, tap, links, inbox, changes, fixture };
}

describe('the line selector', () => {
  // Covers four cases at once: a long name is cut, a picture from the content server's address
  // isn't shown, broadband keeps its number in spite of a contact, and the television has its own
  // name. Only the first line ends up with a picture.
  it('shows the lines under the names that the address book has for them', async () => {
    const contacts = [
      new ContactModel('600000001', 'content://foto/1', 'Ana María Fernández'),
      new ContactModel('600000002', 'https://cms/imagenes/1.svg', 'Luis'),
      new ContactModel('600000003', 'content://foto/3', 'El router'),
    ];
    const { all, read } = await show({ contacts });
    expect(all('line-selector-item').map(read)).toEqual([
      'Ana María Ferná... 600 000 001',
      'Luis',
      '600 000 003',
      'Tamsel TV',
    ]);
    expect(all('line-selector-item img').map((image) => image.getAttribute('src'))).toEqual(['content://foto/1']);
    expect(all('[aria-current]').map(read)).toEqual(['Ana María Ferná... 600 000 001']);
  });

  // The first tap is on a neighbour and asks for a change without opening a page. The second is on
  // the line in the middle and opens its page, while the number of changes stays at one.
  it('changes to the line that is tapped, and opens the page of the one in the middle', async () => {
    const { tap, links, changes } = await show();
    await tap('600 000 002');
    expect(changes()).toEqual(['600000002']);
    expect(links.navigateToPageId).not.toHaveBeenCalled();
    await tap('600 000 001');
    expect(changes()).toHaveLength(1);
    // Only the first four arguments are compared: profile, number, segments and page.
    expect(links.navigateToPageId.mock.calls[0].slice(0, 4)).toEqual([CmsProfile.MOBILE, '600000001', 'a,b', 'myLine']);
  });

  it('opens no page for a tap whose segments come after the customer has moved to another line', async () => {
    const { tap, links, fixture } = await show();
    // A placeholder until the promise below puts its resolver here; calling it later releases the
    // segments.
    let answer = (_segments: string) => {};
    vi.spyOn(TestBed.inject(MassiveProfileProvider), 'getAllCustomerSegmentsOrdered').mockReturnValue(
      new Promise((resolve) => (answer = resolve)),
    );
    await tap('600 000 001');
    // Skips the first line, the active one at the start, and takes the second.
    const [, other] = TestBed.inject(CustomerViewProvider).getAppServices();
    await TestBed.inject(ChangeActiveServiceProvider).changeActiveService(other);
    answer('a,b');
    await fixture.whenStable();
    // The segments arrive only now, when the active line is no longer the tapped one, so the page
    // must stay closed.
    expect(links.navigateToPageId).not.toHaveBeenCalled();
  });

  it('changes by keys to the line on which it comes to rest', async () => {
    const { all, read, changes, fixture } = await show();
    // Without a pause, in which the strip could come to rest.
    for (const key of ['ArrowLeft', 'ArrowRight', 'ArrowRight']) {
      // From the first line, left has nowhere to go and two steps right reach index 2, which is
      // 600000003.
      all('line-carousel')[0].dispatchEvent(new KeyboardEvent('keydown', { key }));
      fixture.detectChanges();
    }
    // The selection has already moved while no change has been asked for. That one comes when the
    // strip rests, and only for the final line, not for those passed on the way.
    expect(all('[aria-current]').map(read)).toEqual(['600 000 003']);
    expect(changes()).toEqual([]);
    await vi.waitFor(() => expect(changes()).toEqual(['600000003']));
  });

  it.each([
    ['a phone changes to it', true, ['600000002']],
    ['a browser has one dashboard for all lines', false, []],
  ])('a line that became the active one elsewhere: %s', async (_where, isPhone, expected) => {
    // The first `follow` comes while the active line and the carousel agree, so it must do
    // nothing. After the active line has changed, the second one asks a phone for that line, and a
    // browser for nothing.
    const { changes } = await show({ isPhone });
    const follow = () => TestBed.inject(EventBus).publish(AppEvents.refreshDashboardCarousel, true);
    follow();
    expect(changes()).toEqual([]);
    const [, other] = TestBed.inject(CustomerViewProvider).getAppServices();
    await TestBed.inject(ChangeActiveServiceProvider).changeActiveService(other);
    // At once: the home page, which may be entered next, then knows that the line is on its way.
    follow();
    expect(changes()).toEqual(expected);
  });

  it('keeps its order when an answer names the same lines in another one', async () => {
    const { all, read, fixture } = await show();
    const before = all('line-carousel li').map(read);
    // Reverses the products of the same four lines, so that only their order differs from what is
    // shown.
    const { product } = customerViewJson({ lines })['customer'] as { product: unknown[] };
    useCustomerView({ customer: { product: product.reverse() } }, 0);
    TestBed.inject(EventBus).publish(AppEvents.customerIsBack, true);
    // Lets the pending promises run out first. Otherwise the order would be compared before a
    // renewal had the chance to change it.
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
    expect(all('line-carousel li').map(read)).toEqual(before);
  });

  it('looks for the dashboard of a first line, also when that is known only after the customer is back', async () => {
    await show({ hasLines: false });
    const customer = TestBed.inject(CustomerViewProvider);
    // Collects how many lines are known at each call of `keepUp`. The expected 0 and then 4 show
    // one call on entering the page and another after the late answer.
    const found: number[] = [];
    vi.spyOn(TestBed.inject(LineChange), 'keepUp').mockImplementation(
      async () => void found.push(customer.getAppServices().length),
    );
    let answer = () => {};
    vi.spyOn(customer, 'getData').mockReturnValue(new Promise((resolve) => (answer = resolve)));
    (TestBed.inject(BlockPage) as FakePage).enter();
    await vi.waitFor(() => expect(found).toEqual([0]));
    // The lines have to be in place before the answer is released, because `learnLines` reads them
    // as soon as it arrives.
    useCustomerView({ lines });
    answer();
    await vi.waitFor(() => expect(found).toEqual([0, lines.length]));
  });

  it('stays on the last line when an iPhone lets the strip be pulled beyond its end', async () => {
    const { all, read, fixture } = await show();
    const [strip] = all('line-carousel ul');
    strip.dispatchEvent(new Event('touchstart'));
    // The position is defined by hand, -1 before the start and 9 past the end. It has to be
    // configurable, or the second round could not redefine it.
    for (const scrollLeft of [-1, 9]) {
      Object.defineProperty(strip, 'scrollLeft', { value: scrollLeft, configurable: true, writable: true });
      strip.dispatchEvent(new Event('scroll'));
    }
    await fixture.whenStable();
    expect(all('[aria-current]').map(read)).toEqual(['Tamsel TV']);
  });

  // The number of badges is also the expected number of requests: one with a bell and none
  // without.
  it.each([
    ['counts on the bell of a phone', { isPhone: true }, ['2']],
    ['counts beside the link of a browser', { isPhone: false }, ['2']],
    ['asks for nothing without a bell', { hasBell: false }, []],
  ])('unread messages: %s', async (_what, setting, badges) => {
    const { all, read, inbox } = await show(setting);
    expect(all('.badge').map(read)).toEqual(badges);
    expect(inbox.getLastNotifications).toHaveBeenCalledTimes(badges.length);
  });

  // The first question was asked at creation. The second is held back, the third is answered with
  // two unread messages, and only then does the second answer with one. The badge has to stay at
  // "2".
  it('counts unread messages by the latest question, whichever answer comes last', async () => {
    const { all, read, inbox, fixture } = await show();
    let answerLate = (_messages: NotificationMessagesRootModel) => {};
    // Applies to the next call only; the one after it gets the usual answer again.
    inbox.getLastNotifications.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
    const bus = TestBed.inject(EventBus);
    bus.publish(AppEvents.refreshNotificationBellCounter);
    await vi.waitFor(() => expect(inbox.getLastNotifications).toHaveBeenCalledTimes(2));
    bus.publish(AppEvents.refreshNotificationBellCounter);
    await vi.waitFor(() => expect(inbox.getLastNotifications).toHaveBeenCalledTimes(3));
    answerLate(new NotificationMessagesRootModel({ messages: [unread] }));
    // Gives the late answer time to arrive, since a wrong count would show up only afterwards.
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
    expect(all('.badge').map(read)).toEqual(['2']);
  });

  // The name is left out together with its comma when it is missing. A former customer is still
  // greeted but gets no links, so there is nothing to tap and no navigation is expected.
  it.each([
    ['a customer', {}, 'Hola, Ana $&', ['Facturas', '2 Avisos']],
    ['a customer without a name', { firstName: '' }, 'Hola', ['Facturas', '2 Avisos']],
    ['a former customer', { profile: CmsProfile.BAJA }, 'Hola, Ana $&', []],
  ])('greets %s in a browser, with the main links', async (_who, setting, greeting, names) => {
    const { all, read, links, tap } = await show({ ...setting, isPhone: false });
    expect(all('h1').map(read)).toEqual([greeting]);
    expect(all('line-carousel')).toEqual([]);
    expect(all('nav button').map(read)).toEqual(names);
    if (names.length) await tap('Facturas');
    expect(links.navigateToLinkUrl).toHaveBeenCalledTimes(names.length ? 1 : 0);
  });
});
