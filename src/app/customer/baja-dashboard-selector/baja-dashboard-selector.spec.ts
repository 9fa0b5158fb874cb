/*
 * Follows a pick from the radio button to the account that FormerAccount reports, with a stubbed
 * customer view and the real FormerAccount. showAccounts renders the block and returns functions,
 * not values, so that each call reads the state of that moment.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { renderBlock } from '@testing/render-block';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { BajaDashboardSelector } from './baja-dashboard-selector.component';
import { FormerAccount } from './former-account';

async function showAccounts(ids: string[]) {
  const customer = { getData: () => Promise.resolve(), getBillingAccountsId: () => ids };
  const block = await renderBlock(BajaDashboardSelector, {
    module: { Titulo: 'Elige una cuenta' },
    providers: [{ provide: CustomerViewProvider, useValue: customer }],
  });
  const target = () => TestBed.inject(FormerAccount).id();
  return { ...block, target, radios: () => [...block.element.querySelectorAll<HTMLInputElement>('input')] };
}

describe('the billing accounts of a former customer', () => {
  // FormerAccount keeps the pick in sessionStorage, where the next test would find it.
  afterEach(() => sessionStorage.clear());

  it('start with the first one; another one reaches the invoices at once and outlasts a reload', async () => {
    const { fixture, radios, target } = await showAccounts(['7001', '7002']);
    expect(radios().map(({ checked }) => checked)).toEqual([true, false]);
    expect(target()).toBe('7001');

    // The mock and the listener write into one list, which therefore shows their order: cancelling
    // first, then the event with the new id.
    const steps: unknown[] = [];
    vi.spyOn(TestBed.inject(HttpDefaultClientProvider), 'cancelAllPendingHttpSubscriptions').mockImplementation(() =>
      steps.push('cancelled'),
    );
    TestBed.inject(EventBus).subscribe(AppEvents.refreshDashboardBaja, (id) => steps.push(id));
    radios()[1].click();
    await fixture.whenStable();
    expect(steps).toEqual(['cancelled', '7002']);
    expect(target()).toBe('7002');
    // Drops the pick from the shared parameters, as a reload would. The id must then come from
    // sessionStorage, and without that copy it would fall back to 7001.
    TestBed.inject(NavigationProvider).deleteAllSharedNavParamsExcept([]);
    expect(target()).toBe('7002');
  });

  it('says so when there are none', async () => {
    const { text, target } = await showAccounts([]);
    expect(text()).toContain('No tienes cuentas');
    // With no ids there is neither a match nor a first one, which leaves the empty text.
    expect(target()).toBe('');
  });
});
