/*
 * Runs the provider against Angular's fake HTTP backend. Each row sets the environment flags, asks
 * for one product and checks both the address requested and how the answer reads through the
 * model. The flags have to be set before getData, which reads them at each call.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { setEnvironment } from '@testing/environment';
import { PlanDeatailProvider } from './plan-detail.provider';

describe('PlanDeatailProvider', () => {
  // Both rows run with browserMode on, so identityAuthEnabled alone decides between the two paths
  // here.
  const builds: [build: string, identityAuthEnabled: boolean, path: RegExp][] = [
    ['any build', true, /fichaTarifa\/v1\/C_1$/],
    ['a browser without sign-in', false, /fichaTarifaPrevia\/v1\/C_1$/],
  ];
  it.each(builds)('reads the sheet of a product in %s', async (_build, identityAuthEnabled, path) => {
    setEnvironment({ env: { identityAuthEnabled, browserMode: true } });
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    const provider = TestBed.inject(PlanDeatailProvider);
    const asked = provider.getData('C_1');
    const answer = { title: 'Bono', image: '/bono.png', featuresData: [{ title: 'Rápido' }] };
    // The answer has to be flushed before the promise is awaited, which would otherwise never
    // settle.
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => path.test(url))
      .flush(answer);
    const sheet = await asked;
    expect([sheet.title, sheet.imageP, sheet.featuresData.getAllFeatures()[0].title]).toEqual([
      'Bono',
      '/bono.png',
      'Rápido',
    ]);
    expect(sheet.listLink.getAllListLink()).toEqual([]);
    // An empty id is turned down without a reason, hence the undefined.
    await expect(provider.getData('')).rejects.toBeUndefined();
  });
});
