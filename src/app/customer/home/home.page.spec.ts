import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { GlobalAppConfigCmsModel } from '@app/cms/config/global-app-config.cms-model';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { CmsPageModel } from '@app/cms/models/cms-page.model';
import { CmsModuleToComponentProvider } from '@app/cms/placement/cms-module-to-component.provider';
import { DinamicComponentLoaderProvider } from '@app/cms/placement/dinamic-component-loader.provider';
import { KruxProvider } from '@app/device/audience/krux.provider';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { useCustomerView } from '@testing/customer-view';
import { FakePage, blockProviders } from '@testing/render-block';
import { ActiveUserProvider } from '../active-line/active-user.provider';
import { ChangeActiveServiceProvider } from '../active-line/change-active-service.provider';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { DashboardDataModel } from '../dashboard/dashboard-data.model';
import { DashboardProvider } from '../dashboard/dashboard.provider';
import { LineChange } from '../line-selector/line-change';
import { MassiveProfileProvider } from '../segments/massive-profile.provider';
import { HomePage } from './home.page';

const numbers = ['600000001', '600000002'];
const texts = { literalErrorTitle: 'No se puede', literalErrorSubtitle: 'Ahora no' };

function signIn(isPhone: boolean): void {
  const segments = { getAllCustomerSegmentsOrdered: () => Promise.resolve(''), getCustomApiTimeout: () => 5000 };
  TestBed.configureTestingModule({
    providers: [
      blockProviders(new FakePage(), {}),
      { provide: MassiveProfileProvider, useValue: segments },
      { provide: KruxProvider, useValue: { setConsentsDMP: vi.fn() } },
    ],
  });
  vi.spyOn(TestBed.inject(AppUtilsProvider), 'hasAppInDevice').mockReturnValue(isPhone);
  useCustomerView({ lines: numbers.map((number) => ({ kind: 'mobile', number })) }, 0);
  TestBed.inject(SessionState).signedIn.set(true);
}

it('is covered while another line’s dashboard comes, and about its own line again when that fails', async () => {
  signIn(true);
  let fail = () => {};
  const getDashboard = vi
    .spyOn(TestBed.inject(DashboardProvider), 'getDashboard')
    .mockReturnValue(new Promise((_, reject) => (fail = reject)));
  const present = vi.spyOn(TestBed.inject(LoadingProvider), 'presentLoadingSpinner');
  const dismiss = vi.spyOn(TestBed.inject(LoadingProvider), 'dismissLoadingSpinner');
  const tellFailure = vi.spyOn(TestBed.inject(AlertProvider), 'presentError').mockReturnValue();
  const activeUser = TestBed.inject(ActiveUserProvider);
  TestBed.inject(LineChange).startFromActiveLine(texts);
  const home = TestBed.createComponent(HomePage).componentInstance;

  // The customer has chosen another line on another page.
  const [, other] = TestBed.inject(CustomerViewProvider).getAppServices();
  void TestBed.inject(ChangeActiveServiceProvider).changeActiveService(other);
  home.ionViewWillEnter();
  await vi.waitFor(() => expect(getDashboard).toHaveBeenCalled());
  const [[spinner]] = present.mock.calls;
  expect(dismiss).not.toHaveBeenCalledWith(spinner);
  expect(activeUser.getPhoneNumber()).toBe(numbers[1]);

  fail();
  await vi.waitFor(() => expect(activeUser.getPhoneNumber()).toBe(numbers[0]));
  expect(dismiss).toHaveBeenCalledWith(spinner);
  expect(tellFailure).toHaveBeenCalledExactlyOnceWith('No se puede', 'Ahora no', undefined, true);
});

it('built anew by a link, shows no line’s cards under the name of another', async () => {
  signIn(true);
  const dashboard = TestBed.inject(DashboardProvider);
  const page = new CmsPageModel().deserializeCmsData({ Modulos: [{ cid: '1' }] });
  const former = new DashboardDataModel(numbers[0], CmsProfile.MOBILE, page);
  vi.spyOn(dashboard, 'getDashboardDataModel').mockReturnValue(former);
  vi.spyOn(dashboard, 'getDashboard').mockRejectedValue(undefined);
  vi.spyOn(TestBed.inject(AlertProvider), 'presentError').mockReturnValue();
  const place = vi.spyOn(TestBed.inject(DinamicComponentLoaderProvider), 'presentDinamicPageModules');
  const activeUser = TestBed.inject(ActiveUserProvider);
  TestBed.inject(LineChange).startFromActiveLine(texts);
  const [, other] = TestBed.inject(CustomerViewProvider).getAppServices();
  void TestBed.inject(ChangeActiveServiceProvider).changeActiveService(other);
  const linesOfCards: string[] = [];
  place.mockImplementation(async () => void linesOfCards.push(activeUser.getPhoneNumber()));

  const fixture = TestBed.createComponent(HomePage);
  await fixture.whenStable();
  expect(linesOfCards).toEqual([]);
  fixture.componentInstance.ionViewWillEnter();
  // The other line's dashboard can't be had: it is about the former one again.
  await vi.waitFor(() => expect(linesOfCards).toEqual([numbers[0]]));
  expect(activeUser.getPhoneNumber()).toBe(numbers[0]);
});

it('drops the card for customers without lines when the configuration comes late to a browser', async () => {
  signIn(false);
  const config = signal(new GlobalAppConfigCmsModel());
  vi.spyOn(TestBed.inject(GlobalAppConfigProvider), 'getConfigModel').mockImplementation(() => config());
  const page = new CmsPageModel().deserializeCmsData({ Modulos: [{ cid: '1' }, { cid: '2' }] });
  vi.spyOn(TestBed.inject(DashboardProvider), 'getDashboardDataModel').mockReturnValue(
    new DashboardDataModel('', CmsProfile.DEFAULT, page),
  );
  const place = vi.spyOn(TestBed.inject(DinamicComponentLoaderProvider), 'presentDinamicPageModules');
  const fixture = TestBed.createComponent(HomePage);
  await fixture.whenStable();
  expect(place.mock.lastCall?.[0]).toHaveLength(2);

  config.set(Object.assign(new GlobalAppConfigCmsModel(), { listModuleClientWithoutServices: '2' }));
  await fixture.whenStable();
  expect(place.mock.lastCall?.[0]).toEqual([{ cid: '1' }]);
});

it.each([
  ['a browser’s comes anew with its links', false, [false, true, false]],
  ['a phone’s stays, so that the line selector keeps its place', true, [false, true, true]],
])('keeps the header while only the content changes: %s', async (_what, isPhone, expected) => {
  signIn(isPhone);
  const redraws = new Subject<DashboardDataModel>();
  vi.spyOn(TestBed.inject(DashboardProvider), 'getDashboardObservableStream').mockReturnValue(redraws);
  const place = vi.spyOn(TestBed.inject(DinamicComponentLoaderProvider), 'presentDinamicPageModules');
  const fixture = TestBed.createComponent(HomePage);
  for (const [links, content] of ['Ayuda/ayer', 'Ayuda/hoy', 'Facturas/hoy'].map((page) => page.split('/'))) {
    const Modulos = [{ type: 'dashboardLineSelector', links }, { content }];
    const page = new CmsPageModel().deserializeCmsData({ Modulos });
    redraws.next(new DashboardDataModel(numbers[0], CmsProfile.MOBILE, page));
    await fixture.whenStable();
  }
  expect(place.mock.calls.map(([, onlyContent]) => onlyContent)).toEqual(expected);
});

it('shows the counters before it builds the other cards, and starts again with a dashboard that comes meanwhile', async () => {
  signIn(true);
  @Component({ selector: 'test-block', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
  class BlockComponent {}
  vi.spyOn(TestBed.inject(CmsModuleToComponentProvider), 'mapToComponent').mockResolvedValue(BlockComponent);
  const redraws = new Subject<DashboardDataModel>();
  vi.spyOn(TestBed.inject(DashboardProvider), 'getDashboardObservableStream').mockReturnValue(redraws);
  const place = vi.spyOn(TestBed.inject(DinamicComponentLoaderProvider), 'presentDinamicPageModules');
  const placed = () => place.mock.calls.map(([modules]) => modules?.map(({ cid }) => cid).join(''));
  const fixture = TestBed.createComponent(HomePage);
  for (const [head, last] of ['ad', 'be']) {
    const Modulos = [{ cid: head, tipo: 'MenuPie' }, { cid: 'c', type: 'consumptionsCounters' }, { cid: last }];
    const page = new CmsPageModel().deserializeCmsData({ Modulos });
    redraws.next(new DashboardDataModel(numbers[0], CmsProfile.MOBILE, page));
    await fixture.whenStable();
  }
  expect(placed()).toEqual(['ac', 'bc']);
  await vi.waitFor(() => expect(placed()).toEqual(['ac', 'bc', 'e']));
  const element = fixture.nativeElement as HTMLElement;
  // Editors may list the foot first.
  await vi.waitFor(() => expect(element.querySelectorAll('ion-footer test-block, .column test-block')).toHaveLength(3));
});
