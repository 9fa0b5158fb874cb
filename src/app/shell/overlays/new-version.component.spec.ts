import { TestBed } from '@angular/core/testing';
import { setEnvironment } from '@testing/environment';
import { injectLate } from '../late-service';
import { isOutdated } from '../missing-code';
import { NewVersionComponent } from './new-version.component';

const own = 'main-OWN12345.js';
const pageWith = (main: string) => async () => new Response(`<script src="${main}" type="module"></script>`);
const newVersion = pageWith('main-NEW12345.js');

async function setUp(readPage: () => Promise<Response>, browserMode = true) {
  setEnvironment({ env: { browserMode } });
  document.body.innerHTML = `<script src="${own}" type="text/plain"></script>`;
  const fetch = vi.fn(readPage);
  vi.stubGlobal('fetch', fetch);
  onTestFinished(() => {
    vi.unstubAllGlobals();
    isOutdated.set(false);
  });
  const fixture = TestBed.createComponent(NewVersionComponent);
  const service = TestBed.runInInjectionContext(() => injectLate(() => Promise.reject(new TypeError('gone'))));
  const notice = fixture.nativeElement as HTMLElement;
  return {
    notice,
    needCode: async () => {
      await expect(service()).rejects.toThrow('gone');
      await Promise.allSettled(fetch.mock.results.map(({ value }) => value));
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    },
  };
}

it.each<[server: string, isOffered: boolean, readPage: () => Promise<Response>, browserMode?: boolean]>([
  ['a new version', true, newVersion],
  ['this version', false, pageWith(own)],
  ["a hotel's page", false, async () => new Response('Bienvenido')],
  ['no answer', false, () => Promise.reject(new TypeError())],
  ["nothing to say, since the phone's app has its own code", true, pageWith(own), false],
])('when code is missing and the server has %s, offers a reload: %s', async (_, isOffered, readPage, browserMode) => {
  const { notice, needCode } = await setUp(readPage, browserMode);
  await needCode();
  expect(notice.textContent.includes('Actualizar')).toBe(isOffered);
});

it('offers it again to who was busy, with the next code that is missing', async () => {
  const { notice, needCode } = await setUp(newVersion);
  await needCode();
  [...notice.querySelectorAll('button')].find((button) => button.textContent === 'Más tarde')?.click();
  TestBed.tick();
  expect(notice.textContent).toBe('');
  await needCode();
  expect(notice.textContent).toContain('Actualizar');
});
