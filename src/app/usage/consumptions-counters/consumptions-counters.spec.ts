import { Provider } from '@angular/core';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { FeatureTogglesProvider } from '@app/device/toggles/feature-toggles.provider';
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

async function show(more: Provider[] = []) {
  const navigateToLinkUrl = vi.fn().mockResolvedValue(undefined);
  const providers = [{ provide: LinkNavigationProvider, useValue: { navigateToLinkUrl } }, ...more];
  const block = await renderBlock(ConsumptionsCountersComponent, { module, providers });
  const tap = (name: string) =>
    [...block.element.querySelectorAll('button')].find(({ textContent }) => textContent!.includes(name))!.click();
  return { ...block, tap, navigateToLinkUrl };
}

describe('counters on the dashboard', () => {
  it('shows the default counters until the report comes, then those of the line', async () => {
    const { answer, element, text, tap, navigateToLinkUrl } = await show();
    expect(text()).toBe('Tus datosTus llamadas Ver mi consumo');
    expect(element.querySelectorAll('ion-spinner')).toHaveLength(2);
    tap('Tus datos');
    expect(navigateToLinkUrl).not.toHaveBeenCalled();

    await vi.waitFor(async () => {
      await answer((request) => request.flush(reportOf({ name: 'T', usageType: 'datos' })));
      expect(text()).toBe('1,50GBconsumidos.Datos de 2 GBTus llamadas Ver mi consumo');
    });
    tap('Datos de');
    expect(navigateToLinkUrl).toHaveBeenCalledOnce();
  });

  it('has no row that would lead nowhere: a line without limit for data, but with one for calls', async () => {
    const { answer, text } = await show();
    const report = reportOf({ name: 'TPSinLimite', usageType: 'datos' }, { name: 'T', usageType: 'voz' });
    await vi.waitFor(async () => {
      await answer((request) => request.flush(report));
      expect(text()).toContain('Llamadas de');
    });
    expect(text()).not.toContain('Ver mi consumo');
  });

  it('keeps the default counters, and their way to the details, when the report fails', async () => {
    const { answer, element, text, tap, navigateToLinkUrl } = await show();
    await vi.waitFor(async () => {
      await answer((request) => request.flush({}, { status: 500, statusText: 'KO' }));
      expect(element.querySelector('ion-spinner')).toBeNull();
    });
    expect(text()).toBe('Tus datosTus llamadas Ver mi consumo');
    tap('Ver mi consumo');
    expect(navigateToLinkUrl).toHaveBeenCalledOnce();
  });

  it('asks for no report when the operator has switched the counters off', async () => {
    const toggles = { featuresTogglesModel: { contadores: false } };
    const { server, element } = await show([{ provide: FeatureTogglesProvider, useValue: toggles }]);
    await vi.waitFor(() => expect(element.querySelector('ion-spinner')).toBeNull());
    server.verify();
  });
});
