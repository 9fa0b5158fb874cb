import { TestBed } from '@angular/core/testing';
import { PageStack } from '@app/shell/navigation/page-stack';
import { providePublishedPlugins, usePhone } from '@testing/phone';
import { FakePage, blockProviders, createFakeStack } from '@testing/render-block';
import { BackNavigationProvider } from './back-navigation.provider';
import { PhoneStartProvider } from './phone-start.provider';

it('takes one press of the back key at a time, and the next one also after a step back that never ends', async () => {
  // Otherwise they would load after the test.
  await Promise.all([import('@capacitor/status-bar'), import('@capacitor/keyboard')]);
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const goBack = vi.fn().mockReturnValue(new Promise(() => {}));
  TestBed.configureTestingModule({
    providers: [
      blockProviders(new FakePage(), {}),
      providePublishedPlugins(usePhone()),
      { provide: BackNavigationProvider, useValue: { onAndroidBackButtonPressed: goBack } },
    ],
  });
  TestBed.inject(PhoneStartProvider).initializeAppModeConfig(createFakeStack() as unknown as PageStack);
  const press = () => document.dispatchEvent(new Event('backbutton'));
  press();
  press();
  expect(goBack).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(1000);
  press();
  expect(goBack).toHaveBeenCalledTimes(2);
});
