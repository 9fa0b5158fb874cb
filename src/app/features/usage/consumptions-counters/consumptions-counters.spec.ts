import { TestBed } from '@angular/core/testing';
import { FeatureTogglesProvider } from '@app/device/toggles/feature-toggles.provider';
import { CacheProvider } from '@app/shell/http/cache.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { renderBlock } from '@testing/render-block';
import { ConsumptionsCountersComponent } from './consumptions-counters.component';

const link = { Enlaces: [{ cid: '7', url: '/myConsumptions.json' }], idCmsLinkDetailedUsagePage: '7' };
const module = {
  literalLink: 'Ver mi consumo',
  ModulosArray: [
    { cid: '1', id: 'datos', literal: 'Datos de', ...link },
    { cid: '2', id: 'defaultMB', defaultTitle: 'Tus datos', ...link },
    { cid: '3', id: 'defaultMIN', defaultTitle: 'Tus llamadas', ...link },
    { cid: '4', id: 'voz', literal: 'Llamadas de', ...link },
  ],
};

/** A number that comes as text is one too. */
const bucketBalances = [{ usedValue: '1536', maxValue: 2048, unit: 'MegaBytes' }];
const reportOf = (...buckets: object[]) => ({
  usageReports: [
    {
      publicKey: { id: '600111222' },
      buckets: buckets.map((bucket) => ({ wzqBucketType: 'TARIFA', bucketBalances, ...bucket })),
    },
  ],
  error: { code: 0 },
});

describe('counters on the dashboard', () => {
  it('shows the default counters until the report comes, then those of the line', async () => {
    const { answer, element, page, tap, text } = await renderBlock(ConsumptionsCountersComponent, { module });
    expect(text()).toBe('Tus datos Tus llamadas Ver mi consumo');
    expect(element.querySelectorAll('.spinner')).toHaveLength(2);
    await tap('Tus datos');
    expect(page.followLink).not.toHaveBeenCalled();

    await answer(reportOf({ name: 'T', usageType: 'datos' }));
    expect(text()).toBe('1,50GBconsumidos. Datos de 2 GB Tus llamadas Ver mi consumo');
    await tap('Datos de');
    expect(page.followLink).toHaveBeenCalledOnce();
  });

  it('tells of its own line what is true when the customer comes back, also when another one is active', async () => {
    const withDeposit = { ...module, ModulosArray: [...module.ModulosArray, { cid: '5', id: 'defaultDM' }] };
    const { answer, page, server, text } = await renderBlock(ConsumptionsCountersComponent, { module: withDeposit });
    TestBed.inject(SessionState).activeLine.set({ phoneNumber: '600333444', profile: CmsProfile.LANDLINE });
    const asked: string[] = [];
    await answer((request) => {
      asked.push(request.request.urlWithParams);
      request.flush(reportOf({ name: 'T', usageType: 'datos' }));
    });
    expect(asked).toContainEqual(expect.stringMatching(/600111222.*ACUMULA_DATOS/));
    expect(asked).not.toContainEqual(expect.stringContaining('600333444'));
    TestBed.inject(CacheProvider).clean();
    page.enter();
    await new Promise((resolve) => setTimeout(resolve));
    const [request] = server.match(({ urlWithParams }) => urlWithParams.includes('600111222'));
    request.flush(
      reportOf({
        name: 'T',
        usageType: 'datos',
        bucketBalances: [{ usedValue: 1024, maxValue: 2048, unit: 'MegaBytes' }],
      }),
    );
    await vi.waitFor(() => expect(text()).toContain('1GBconsumidos'));
  });

  it('has no row that would lead nowhere: a line without limit for data, but with one for calls', async () => {
    const { answer, text } = await renderBlock(ConsumptionsCountersComponent, { module });
    await answer(reportOf({ name: 'TPSinLimite', usageType: 'datos' }, { name: 'T', usageType: 'voz' }));
    expect(text()).toContain('Llamadas de');
    expect(text()).not.toContain('Ver mi consumo');
  });

  it('keeps the default counters, and their way to the details, when the report fails', async () => {
    const { answer, element, page, tap, text } = await renderBlock(ConsumptionsCountersComponent, { module });
    await answer(500);
    expect(element.querySelector('.spinner')).toBeNull();
    expect(text()).toBe('Tus datos Tus llamadas Ver mi consumo');
    await tap('Ver mi consumo');
    expect(page.followLink).toHaveBeenCalledOnce();
  });

  it('asks for no report when the operator has switched the counters off', async () => {
    const toggles = { featuresTogglesModel: { contadores: false } };
    const providers = [{ provide: FeatureTogglesProvider, useValue: toggles }];
    const { server, element } = await renderBlock(ConsumptionsCountersComponent, { module, providers });
    expect(element.querySelector('.spinner')).toBeNull();
    server.verify();
  });
});
