import { TestBed } from '@angular/core/testing';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { useCustomerView } from '@testing/customer-view';
import { FakePage, blockProviders } from '@testing/render-block';
import { ActiveUserProvider } from '../active-line/active-user.provider';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { DashboardProvider } from '../dashboard/dashboard.provider';
import { LineChange } from '../line-selector/line-change';
import { MassiveProfileProvider } from '../segments/massive-profile.provider';
import { HomePage } from './home.page';

it('is about the line on screen again when the dashboard of another one cannot be had', async () => {
  TestBed.configureTestingModule({
    providers: [
      blockProviders(new FakePage(), {}),
      { provide: MassiveProfileProvider, useValue: { getAllCustomerSegmentsOrdered: () => Promise.resolve('') } },
    ],
  });
  vi.spyOn(TestBed.inject(AppUtilsProvider), 'hasAppInDevice').mockReturnValue(true);
  const getDashboard = vi.spyOn(TestBed.inject(DashboardProvider), 'getDashboard').mockRejectedValue(undefined);
  const numbers = ['600000001', '600000002'];
  useCustomerView({ lines: numbers.map((number) => ({ kind: 'mobile', number })) }, 0);
  TestBed.inject(SessionState).signedIn.set(true);
  const activeUser = TestBed.inject(ActiveUserProvider);
  TestBed.inject(LineChange).startFromActiveLine();
  const home = TestBed.createComponent(HomePage).componentInstance;

  // As a message for another line does.
  const [, other] = TestBed.inject(CustomerViewProvider).getAppServices();
  activeUser.updateActiveCustomerService(numbers[1], CmsProfile.MOBILE, other);
  home.ionViewWillEnter();
  expect(activeUser.getPhoneNumber()).toBe(numbers[1]);
  await vi.waitFor(() => expect(activeUser.getPhoneNumber()).toBe(numbers[0]));
  expect(getDashboard).toHaveBeenCalled();
});
