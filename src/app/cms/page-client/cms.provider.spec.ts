import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { setEnvironment } from '@testing/environment';
import { CmsProvider } from './cms.provider';

const pageCalled = (Titulo: string) => ({ Page: { Titulo, Modulos: [] } });
const down = { status: 500, statusText: 'down' };

function setUp() {
  setEnvironment({
    env: { endpointName: 'PRO', urlCms: '/cms/', urlCmsPublic: '/cms/public/', urlCmsBackup: '/copias/' },
  });
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  TestBed.inject(SessionState).activeLine.set({ phoneNumber: '600111222', profile: CmsProfile.MOBILE });
  const server = TestBed.inject(HttpTestingController);
  const next = () => vi.waitFor(() => server.expectOne(() => true));
  return { cms: TestBed.inject(CmsProvider), next };
}

describe('CmsProvider', () => {
  it('asks for a page of the line, and encodes what a link from outside may hold', async () => {
    const { cms, next } = setUp();
    const page = cms.getPageById(CmsProfile.MOBILE, '600111222', '../a?b', 'ruRavorav_a,ruRavorav_b');
    const request = await next();
    expect(request.request.url).toBe('/cms/..%2Fa%3Fb.json?segments=ruRavorav_a,ruRavorav_b&profile=Movil');
    request.flush(pageCalled('a'));
    expect(await page).toMatchObject({ title: 'a', fromHttpRequest: true });
  });

  it.each([
    ['is down', null],
    ['has no such page', { Page: { error: '104' } }],
    ['answers nonsense', { ok: true }],
    ['answers a hollow page', { Page: {} }],
  ])('takes the remote copy when the CMS %s', async (_what, answer) => {
    const { cms, next } = setUp();
    const page = cms.getPageById(CmsProfile.MOBILE, '', 'help', '');
    (await next()).flush(answer, answer ? undefined : down);
    const copy = await next();
    expect(copy.request.url).toBe('/copias/PRO/Movil/help.json');
    copy.flush(pageCalled('copia'));
    expect(await page).toMatchObject({ title: 'copia', fromHttpRequest: false });
  });

  it('takes the built-in copy when that fails too, and rejects when there is none', async () => {
    const { cms, next } = setUp();
    const failBoth = async (copy: object | null = null) => {
      (await next()).flush(null, down);
      (await next()).flush(copy, copy ? undefined : down);
    };
    const login = cms.getPublicPageById('login');
    await failBoth({ ok: true });
    expect((await login).modules.length).toBeGreaterThan(0);
    const other = cms.getPublicPageById('otra');
    await failBoth();
    await expect(other).rejects.toBeUndefined();
  });

  it.each([
    ['/cmsapp/public/ruRavorav/help.json', '?profile=Movil', 'Default'],
    ['/cmsapp/ruRavorav/help.json?segments=a', '&profile=Movil', 'Movil'],
  ])('finds the copy of the page behind the address %s', async (link, added, folder) => {
    const { cms, next } = setUp();
    const page = cms.getPageByUrl(link);
    const request = await next();
    expect(request.request.url).toBe(link + added);
    request.flush(null, down);
    const copy = await next();
    expect(copy.request.url).toBe(`/copias/PRO/${folder}/help.json`);
    copy.flush(pageCalled('copia'));
    await page;
  });
});
