import { TestBed } from '@angular/core/testing';
import { setEnvironment } from '@testing/environment';
import { AppEvents } from '../events/app-events';
import { EventBus } from '../events/event-bus';
import { CmsProfile } from '../session/line-profile';
import { DeeplinkProvider, LINE_CHOOSER, LinkedLine } from './deeplink.provider';
import { DeeplinksNativeProvider } from './deeplinks-native.provider';

const { MOBILE, LANDLINE } = CmsProfile;
const startAt = (address: string) => history.replaceState(null, '', `/${address}`);

describe('DeeplinkProvider', () => {
  const asked: LinkedLine[] = [];
  let links: DeeplinkProvider;

  beforeEach(() => {
    asked.length = 0;
    const chooser = async () => ({ find: (line: LinkedLine) => void asked.push(line) });
    TestBed.configureTestingModule({ providers: [{ provide: LINE_CHOOSER, useValue: chooser }] });
    links = TestBed.inject(DeeplinkProvider);
  });

  const recorded = () => [links.dinamicPageId, links.deeplinkCmsProfile, links.deeplinkPhoneNumber];

  it.each<[address: string, page: string, profile?: CmsProfile, phoneNumber?: string]>([
    ['?page=myLine&profile=mobile&msisdn=600100101', 'myLine', MOBILE, '600100101'],
    ['?page=myLine&msisdn=600100101&profile=mobile#/Home/dashboardApp', 'myLine', MOBILE, '600100101'],
    ['?page=myLine&msisdn=600100101#/Home/dashboardApp', 'myLine', undefined, '600100101'],
    ['?page=myLine&profile=constructor', 'myLine'],
    ['?page=a%26b%2Fc', 'a&b/c'],
    ['?utm_source=mail&page=myLine&amp;msisdn=+34600100101', 'myLine', undefined, '600100101'],
    ['?msisdn=600100101&profile=mobile&page=myLine', 'myLine', MOBILE, '600100101'],
    ['?page=help).', 'help'],
    ['#/Home/dashboardApp/CmsPage/myLine/2/910100100', 'myLine', LANDLINE, '910100100'],
    ['#/Home/dashboardWeb/CmsPage/a%26b%2Fc/0/-', 'a&b/c'],
    ['?page=help#/Home/dashboardWeb/CmsPage/myLine/1?from=mail', 'myLine', MOBILE],
  ])('starts with the page of "%s"', (address, page, profile, phoneNumber = '') => {
    startAt(address);
    links.checkStartFromDeeplink(true);
    expect(recorded()).toEqual([page, profile, phoneNumber]);

    // The login hub sends the customer back to it.
    const { deeplinkUrl } = links;
    links.setDeeplinkManually('other', LANDLINE, '911111111');
    links.recordAddress(`#/Home/dashboardWeb/CmsPage/${deeplinkUrl}`);
    expect(recorded()).toEqual([page, profile, phoneNumber]);
  });

  it.each([
    ['', '#/Home/dashboardApp'],
    ['?page=myLine', '#/Home/dashboardApp'],
    ['#/Home/dashboardWeb', '#/Home/dashboardWeb'],
    ['#/Home/dashboardWeb/CmsPage/myLine', '#/Home/dashboardWeb/CmsPage/myLine'],
  ])('gives the address "%s" the home page when it names none', (address, hash) => {
    startAt(address);
    links.checkStartFromDeeplink(true);
    expect(location.hash).toBe(hash);
  });

  it('reads the links that a phone hands over, and leaves those of messages to others', () => {
    setEnvironment({ env: { browserMode: false } });
    const handOver = vi.fn();
    window.brivonaNative = { exec: (success) => handOver.mockImplementation(success) };
    const onRecorded = vi.fn();
    TestBed.inject(DeeplinksNativeProvider).initDeepLinksPlugin(onRecorded);
    delete window.brivonaNative;
    const messages: string[] = [];
    TestBed.inject(EventBus).subscribe(AppEvents.deeplinkNotification, (link: string) => messages.push(link));

    handOver('?page=inbox&notificationId=1');
    expect([links.checkInitializedFromDeeplink(), messages]).toEqual([false, ['?page=inbox&notificationId=1']]);
    expect(onRecorded).not.toHaveBeenCalled();
    handOver('https://mi.brivona/#/Home/dashboardApp/CmsPage/myLine/1/600100101?campaign=22');
    expect(recorded()).toEqual(['myLine', MOBILE, '600100101']);
    handOver('brivona://app?page=help');
    expect(recorded()).toEqual(['help', undefined, '']);
    expect(onRecorded).toHaveBeenCalledTimes(2);
  });

  it('asks for the line of a link only when the link names one', async () => {
    links.setDeeplinkManually('help', CmsProfile.DEFAULT, '-');
    await links.setActiveCustomerLine();
    links.setDeeplinkManually('myLine', undefined, '600100101');
    await links.setActiveCustomerLine();
    expect(asked).toEqual([{ profile: undefined, phoneNumber: '600100101' }]);
  });

  it('reports the path of a page without the phone number', () => {
    for (const end of ['', '/', '?from=mail']) {
      startAt(`#/Home/dashboardWeb/CmsPage/myLine/1/600100101${end}`);
      expect(links.getCurrentRelativePath()).toBe('Home/dashboardWeb/CmsPage/myLine/1/');
    }
  });
});
