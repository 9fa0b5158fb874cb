import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { afterEach, vi } from 'vitest';
import { LinkedLine } from '@app/shell/deep-links/deeplink.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { NativeBridgeHost } from '@app/shell/native/native-bridge';
import { SampleCustomer, useCustomerView } from '@testing/customer-view';
import { setEnvironment } from '@testing/environment';
import { CustomizedContactsProvider } from '../contacts/customized-contacts.provider';
import { ContactModel } from '../contacts/contact.model';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { ActiveUserProvider } from './active-user.provider';
import { ChangeActiveServiceProvider } from './change-active-service.provider';
import { LineChooserProvider } from './line-chooser.provider';

const sample: SampleCustomer = {
  lines: [
    { kind: 'mobile', number: '600000001' },
    { kind: 'mobile', number: '600000002', since: '2010-01-01' },
    { kind: 'landline', number: '910000001' },
    { kind: 'tv', number: '910000001' },
  ],
};

/** The phone: answers matches when it is told to. */
function givePhone() {
  const matches: (() => void)[] = [];
  const host: NativeBridgeHost = {
    exec: (success, failure, _service, action, [contact]) => {
      const { msisdn } = (contact ?? {}) as ContactModel;
      if (action === 'match') matches.push(() => success([{ msisdn, name: `Contacto ${msisdn}`, img: `/${msisdn}` }]));
      else failure('');
    },
  };
  window.brivonaNative = host;
  return matches;
}

function setUp(customer = sample) {
  TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  const view = useCustomerView(customer, 0);
  const line = (place: number) => view.customer.product.servicesMap.get(`S_${place}`)!;
  return { active: TestBed.inject(ActiveUserProvider), change: TestBed.inject(ChangeActiveServiceProvider), line };
}

describe('active line', () => {
  afterEach(() => delete window.brivonaNative);

  it('changes as a whole and tells everybody', async () => {
    const { active, change, line } = setUp();
    const heard: string[] = [];
    TestBed.inject(EventBus).subscribe(AppEvents.changeAppActiveService, () => heard.push(active.getPhoneNumber()));
    expect(active.isEqualActiveCustomerServiceAndCarouselService()).toBe(true);

    await change.changeActiveService(line(3));
    expect([active.getPhoneNumber(), active.getLiteralCmsProfile(), active.getCustomerService()]).toEqual([
      '910000001',
      'fijo',
      line(3),
    ]);
    expect(active.isEqualActiveCustomerServiceAndCarouselService()).toBe(false);

    await change.changeActiveServiceFromCarousel(line(4), 'S_4');
    expect([active.getPhoneNumber(), active.getCmsProfile()]).toEqual(['', CmsProfile.TV]);
    expect(active.isEqualActiveCustomerServiceAndCarouselService()).toBe(true);
    expect(heard).toEqual(['910000001', '']);

    active.resetActiveCustomerServiceModel();
    expect([active.getCmsProfile(), active.getCustomerService().id]).toEqual([CmsProfile.DEFAULT, '']);
  });

  it('shows no contact of a line that has been left', async () => {
    const matches = givePhone();
    const { active, change, line } = setUp();
    await change.changeActiveService(line(2));
    await vi.waitFor(() => expect(matches.length).toBe(2));
    matches.reverse().forEach((answer) => answer());
    await vi.waitFor(() => expect(active.getDeviceAdressBookName()).toBe('Contacto 600000002'));
    await new Promise((resolve) => setTimeout(resolve));
    expect([active.getDeviceAdressBookName(), active.getDeviceAdressBookImage()]).toEqual([
      'Contacto 600000002',
      '/600000002',
    ]);
  });

  it('takes a name from the last match, but no picture of the CMS', async () => {
    setEnvironment({ env: { urlCmsImages: 'https://cms' } });
    const { active, change, line } = setUp();
    const stored = [new ContactModel('910000001', 'https://cms/casa.png', 'Casa')];
    vi.spyOn(TestBed.inject(CustomizedContactsProvider), 'getContactsCustomizedFromStorage').mockResolvedValue(stored);
    await change.changeActiveService(line(3));
    await vi.waitFor(() => expect(active.getDeviceAdressBookName()).toBe('Casa'));
    expect(active.getDeviceAdressBookImage()).toBe('');
  });

  const links: [phoneNumber: string, profile: CmsProfile | undefined, number?: string][] = [
    ['910000001', CmsProfile.LANDLINE, '910000001'],
    ['600000002', undefined, '600000002'],
    ['910000001', undefined, '910000001'],
    ['', CmsProfile.MOBILE, '600000002'],
    ['699999999', CmsProfile.MOBILE, undefined],
    ['', CmsProfile.BROADBAND, undefined],
    // A television to come.
    ['910000001', CmsProfile.TV_BRIV, '910000001'],
  ];
  /** Others may have contracted something since the sign-in. */
  function find(link: LinkedLine, sinceThen?: SampleCustomer) {
    vi.spyOn(TestBed.inject(LoadingProvider), 'during').mockImplementation((work) => work);
    const look = vi.spyOn(TestBed.inject(CustomerViewProvider), 'lookAgain');
    look.mockImplementation(async () => void (sinceThen && useCustomerView(sinceThen)));
    return TestBed.inject(LineChooserProvider).find(link);
  }
  it.each(links)(
    'is that of a link for %j and profile %s, if the customer has it',
    async (phoneNumber, profile, number) => {
      setUp();
      expect((await find({ phoneNumber, profile }))?.phoneNumber).toBe(number);
    },
  );

  it.each<[LinkedLine, number, CmsProfile]>([
    [{ phoneNumber: '600000009' }, 0, CmsProfile.MOBILE],
    [{ phoneNumber: '910000001', profile: CmsProfile.TV }, 60_000, CmsProfile.TV],
    // Who has just signed in doesn't wait for a television that they don't have.
    [{ phoneNumber: '910000001', profile: CmsProfile.TV }, 0, CmsProfile.LANDLINE],
  ])('is that of a link to a line that is newer than the session: %j after %i ms', async (link, age, profile) => {
    setUp({ lines: sample.lines!.slice(0, 3) });
    const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + age);
    onTestFinished(() => clock.mockRestore());
    const found = await find(link, { lines: [...sample.lines!, { kind: 'mobile', number: '600000009' }] });
    expect(found?.profile).toBe(profile);
  });

  it.each([
    ['699999999', 'invoicePayment', true],
    ['699999999', 'help', false],
    // A link may be wrong about the kind of line.
    ['910000001', 'mainSim', false],
  ])('tells of a link for %s to "%s" that it is for somebody else: %s', (phoneNumber, pageId, isTold) => {
    setUp({ ...sample, customer: { individual: { firstName: '<b>Ana' } } });
    const tell = vi.spyOn(TestBed.inject(AlertProvider), 'presentWarning').mockReturnValue();
    TestBed.inject(LineChooserProvider).tellOfOthers(phoneNumber, pageId);
    const texts = tell.mock.calls.map(([, message]) => message);
    expect(texts).toEqual(isTold ? [expect.stringMatching(/699 999 999.*&lt;b&gt;Ana/)] : []);
  });

  it('is found for a link that names a broadband line by its number alone', async () => {
    setUp({ lines: [...sample.lines!, { kind: 'broadband', number: '610000003' }] });
    const { phoneNumber, profile } = (await find({ phoneNumber: '610000003' }))!;
    expect([phoneNumber, profile]).toEqual(['610000003', CmsProfile.BROADBAND]);
  });
});
