import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Analytics } from '@app/shell/analytics/analytics';
import { productJson, useCatalogue } from '@testing/catalogue';
import { SampleLineKind } from '@testing/customer-view';
import { renderBlock } from '@testing/render-block';
import { BonoOneHundredGenericComponent } from '../bono-one-hundred-generic/bono-one-hundred-generic.component';
import { BonusDashboardComponent } from '../bonus-dashboard/bonus-dashboard.component';

describe('the blocks of the 100 MB bonus', () => {
  it.each<[string, Type<unknown>, SampleLineKind, number]>([
    ['on the dashboard, for any line', BonusDashboardComponent, 'broadband', 0],
    ['on another page', BonoOneHundredGenericComponent, 'mobile', 1],
  ])('ask before they switch it off %s', async (_case, component, kind, events) => {
    const { answer, element, alerts } = await renderBlock(component, {
      module: { literalConfirmDesactivateTitle: '¿Quitar?', literalDesactivated: 'Quitado' },
      customer: { lines: [{ kind, number: '600000001', components: ['C_1864'] }] },
      before: () => useCatalogue([productJson('C_1864', 'Bono')]),
    });
    await answer({ services: [{ name: 'BONO_100MB_ELASTICO' }] });
    const control = element.querySelector<HTMLInputElement>('[role=switch]')!;
    control.click();
    await answer({ error: { code: 0 } });
    expect(alerts).toEqual(['¿Quitar?', 'Quitado']);
    expect(control.checked).toBe(false);
    expect(TestBed.inject(Analytics).sendEventTrack).toHaveBeenCalledTimes(events);
  });
});
