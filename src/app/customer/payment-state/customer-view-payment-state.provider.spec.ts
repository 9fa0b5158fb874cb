/*
 * Checks, for several payment states, whether changes are blocked and which of two contact numbers
 * is chosen.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { useCustomerView } from '@testing/customer-view';
import { CustomerViewPaymentStateProvider } from './customer-view-payment-state.provider';

describe('CustomerViewPaymentStateProvider', () => {
  // The state must match exactly: 'impago' in small letters blocks nothing. Of the two blocking
  // states only PREVENCION_IMPAGO selects the first number.
  const cases: [state: string | undefined, blocked: boolean, contact: string][] = [
    ['IMPAGO', true, 'others'],
    ['PREVENCION_IMPAGO', true, 'prevention'],
    ['impago', false, 'others'],
    ['AL_CORRIENTE', false, 'others'],
    [undefined, false, 'others'],
  ];
  it.each(cases)('with state %s', (state, blocked, contact) => {
    TestBed.configureTestingModule({ providers: [provideHttpClient()] });
    // An undefined state leaves the characteristic out altogether, which the provider treats as an
    // empty state.
    useCustomerView({ characteristics: state ? { ESTADO_COBRO: state } : {} });
    const provider = TestBed.inject(CustomerViewPaymentStateProvider);
    expect(provider.checkPaymentStatus()).toBe(blocked);
    expect(provider.selectedNumberContact('prevention', 'others')).toBe(contact);
  });
});
