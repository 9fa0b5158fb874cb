import { TestBed } from '@angular/core/testing';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
import { FakePage, blockProviders } from '@testing/render-block';
import { injectReading } from './reading';

it('ends the spinner of a reading with its page, not the reading itself', async () => {
  const page = new FakePage();
  TestBed.configureTestingModule({ providers: blockProviders(page, {}) });
  const ended = vi.spyOn(TestBed.inject(LoadingProvider), 'dismissLoadingSpinner');
  const duringReading = TestBed.runInInjectionContext(injectReading);
  let answer = (_text: string) => {};
  const read = duringReading(new Promise<string>((resolve) => (answer = resolve)));
  await new Promise((resolve) => setTimeout(resolve));
  expect(ended).not.toHaveBeenCalled();
  page.goOffScreen();
  await vi.waitFor(() => expect(ended).toHaveBeenCalledOnce());
  answer('hecho');
  expect(await read).toBe('hecho');
});
