import { computed, effect, inject, untracked } from '@angular/core';
import { BlockData, blockData } from '@app/cms/block/block-data';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { CustomerBillRootModel } from '@app/domain/bills/customer-bill.model';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { InvoiceProvider, PaymentState } from './invoice.provider';

/**
 * A block's data that follows a choice: an account, a year, a bill. From the moment of another choice the block is
 * loading, so that the answer to one never stands under the next.
 */
export function dataOfChoice<Choice, T>(
  choose: () => Choice,
  load: (choice: Choice) => Promise<T>,
  options: { onEntry?: boolean; isEmpty?: (value: T) => boolean } = {},
): BlockData<T> {
  const customerView = inject(CustomerViewProvider);
  const currentKey = () => JSON.stringify(choose());
  let askedKey = currentKey();
  const data = blockData(
    async () => {
      await customerView.getData();
      const key = (askedKey = currentKey());
      return { key, answer: await load(choose()) };
    },
    { onEntry: options.onEntry, isEmpty: ({ answer }) => !!options.isEmpty?.(answer) },
  );
  effect(() => {
    if (currentKey() !== askedKey) untracked(() => void data.reload());
  });
  const isOutdated = computed(() => !!data.value() && data.value()?.key !== currentKey());
  return {
    value: computed(() => (isOutdated() ? undefined : data.value()?.answer)),
    state: computed(() => (isOutdated() ? 'loading' : data.state())),
    reload: data.reload,
  };
}

/**
 * The bills of the account on screen. They are read again for another account, and after a payment. `lookFurther` may
 * give others in their place.
 */
export function accountBills(
  paymentState: PaymentState,
  isEmpty = (bills: CustomerBillRootModel) => !bills.hasCustomerBills(),
  lookFurther = async (_accountId: string, bills: CustomerBillRootModel) => bills,
): BlockData<CustomerBillRootModel> {
  const account = inject(BilledAccount);
  const invoices = inject(InvoiceProvider);
  const bills = dataOfChoice(
    () => account.id(),
    async (accountId) => lookFurther(accountId, await invoices.getBills(accountId, paymentState)),
    { onEntry: true, isEmpty },
  );
  // The payment is a modal, and the page beneath a modal isn't entered when that closes.
  onBusEvent(AppEvents.invoiceReload, () => void bills.reload());
  return bills;
}
