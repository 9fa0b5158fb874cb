/*
 * Drives the provider against Angular's HTTP testing backend and checks which switches hold after
 * each load. `start` returns the provider with a helper that answers its one pending request. A
 * test therefore starts the load, answers it and only then awaits it; awaiting first would leave
 * nobody to answer.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { FEATURE_TOOGLES } from '@app/shell/http/resource-paths';
import { environment } from '@env';
import { FeatureTogglesProvider } from './feature-toggles.provider';

describe('FeatureTogglesProvider', () => {
  const start = () => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    const answer = (body: object | null) =>
      TestBed.inject(HttpTestingController).expectOne(environment.env.urlFeatureToggles).flush(body);
    return { toggles: TestBed.inject(FeatureTogglesProvider), answer };
  };

  // An empty object and a null body differ: `{}` turns `notificacionesPush` off, while null leaves
  // it on. The unknown key `more` must not reach the model.
  it.each([
    ['an empty file', {}, { notificacionesPush: false, contadores: true, cortinilla: false }],
    ['no answer', null, { notificacionesPush: true, contadores: true, cortinilla: false }],
    [
      'a full file',
      { notificacionesPush: true, contadores: false, cortinilla: true, more: 1 },
      { notificacionesPush: true, contadores: false, cortinilla: true },
    ],
  ])('reads %s', async (_, body, expected) => {
    const { toggles, answer } = start();
    const load = toggles.getFeatureTogglesConfigurationFromApache();
    answer(body);
    await load;
    expect(toggles.featuresTogglesModel).toEqual(expected);
    expect(toggles.checkCached(FEATURE_TOOGLES)).toBe(true);
  });

  it('keeps the switches in force when the file cannot be had', async () => {
    const { toggles } = start();
    // The rows above read a missing `cortinilla` as false, so true can survive here only if the
    // failed load leaves the model alone.
    toggles.featuresTogglesModel.cortinilla = true;
    const load = toggles.getFeatureTogglesConfigurationFromApache();
    TestBed.inject(HttpTestingController)
      .expectOne(environment.env.urlFeatureToggles)
      .flush('', { status: 404, statusText: 'Not Found' });
    await load;
    expect(toggles.featuresTogglesModel.cortinilla).toBe(true);
    expect(toggles.checkCached(FEATURE_TOOGLES)).toBe(false);
  });
});
