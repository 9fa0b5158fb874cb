/*
 * Maps the names of the billing account blocks to functions that load their components. Nothing is
 * imported until a function is called, so a screen's code is fetched when that screen is first
 * needed. The outer key groups the blocks, and the inner key is the name by which a block is
 * found.
 */
import { BlockTable } from '@app/cms/block/block-table';

export const billingAccountsBlocks: BlockTable = {
  Funcional: {
    changeBillingAddress: () =>
      import('./change-billing-address/change-billing-address.component').then((m) => m.ChangeBillingAddressComponent),
    changeInvoiceFormat: () =>
      import('./change-invoice-format/change-invoice-format.component').then((m) => m.ChangeInvoiceFormatComponent),
    changeInvoiceFormatChangeMail: () =>
      import('./change-invoice-format-change-mail/change-invoice-format-change-mail.component').then(
        (m) => m.ChangeInvoiceFormatChangeMailComponent,
      ),
    // The spelling "invoces" runs through the key, the folder and the class, here and in the next
    // entry. The trials use these keys too, so a renaming has to cover them all.
    invocesBillingCycleChange: () =>
      import('./invoces-billing-cycle-change/invoces-billing-cycle-change.component').then(
        (m) => m.InvocesBillingCycleChangeComponent,
      ),
    invocesBillingCycleDetails: () =>
      import('./invoces-billing-cycle-details/invoces-billing-cycle-details.component').then(
        (m) => m.InvocesBillingCycleDetailsComponent,
      ),
    invoicesBillingCycle: () =>
      import('./invoices-billing-cycle/invoices-billing-cycle.component').then((m) => m.InvoicesBillingCycleComponent),
    invoicesBillingCycleQuery: () =>
      import('./invoices-billing-cycle-query/invoices-billing-cycle-query.component').then(
        (m) => m.InvoicesBillingCycleQueryComponent,
      ),
    sendInvoiceByEmail: () =>
      import('./send-invoice-by-email/send-invoice-by-email.component').then((m) => m.SendInvoiceByEmailComponent),
    servicesPerBillingAccount: () =>
      import('./services-per-billing-account/services-per-billing-account.component').then(
        (m) => m.ServicesPerBillingAccountComponent,
      ),
  },
};
