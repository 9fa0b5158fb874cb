import { Signal, computed, inject } from '@angular/core';
import { CustomerViewPaymentStateProvider } from '@app/customer/payment-state/customer-view-payment-state.provider';
import { LineServices } from './line-services';

/** Whether the customer's payments forbid changes. It is asked again with the services, which wait for the customer. */
export function injectPaymentLock({ data }: LineServices): Signal<boolean> {
  const paymentState = inject(CustomerViewPaymentStateProvider);
  return computed(() => {
    data.state();
    return paymentState.checkPaymentStatus();
  });
}
