/*
 * Describes, block by block, how the billing account screens are tried out: who is signed in, what
 * the page is given, and what is tapped. The table goes to tryBlocks together with the block table
 * itself, and its keys are the same as the keys there. Blocks with two entries are tried in two
 * situations, one of them with sendsElsewhere.
 */
import { inject } from '@angular/core';
import { Flows } from '@app/cms/flow/flow';
import { CustomerBillManagementProvider } from '@app/domain/bills/customer-bill-management.provider';
import { give } from '@app/shell/navigation/nav-param';
import { BillingCycleId, SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { tryBlocks } from '@testing/trials/try-blocks';
import { billingAccountsBlocks } from './billing-accounts.blocks';
import { cycleFlow } from './cycles/cycle-flow';

/**
 * The customer and the account belong together, since lastBill asks for the bills of this account
 * under this customer.
 */
const customer = '16000001M';
const accountId = '70160001';

/**
 * Takes the id of the first bill in the answer, so the account needs at least one: with an empty
 * list, reading the id throws.
 */
async function lastBill() {
  const bills = await inject(CustomerBillManagementProvider).getData(customer, accountId);
  return [give(SharedNavParamKey.invoice, bills.customerBill[0].id)];
}

tryBlocks(billingAccountsBlocks, {
  changeBillingAddress: {
    customer,
    params: () => [give(SharedNavParamKey.billingAccountId, accountId)],
    taps: ['Guardar'],
    mayRepeat: true,
  },
  changeInvoiceFormat: {
    customer,
    taps: ['Electrónica', 'Cambiar el formato'],
    mayRepeat: true,
    // The session knows the account already.
    canDoWithout: ['customerView'],
  },
  changeInvoiceFormatChangeMail: {
    customer,
    taps: [{ 'Nuevo correo': 'ana@correo.test' }, 'Guardar'],
    mayRepeat: true,
  },
  invocesBillingCycleChange: {
    params: () => [give(SharedNavParamKey.actuallityCycleForChange, BillingCycleId.CICLO1)],
  },
  invocesBillingCycleDetails: {
    params: () => [give(SharedNavParamKey.selectedCycleForDetails, BillingCycleId.CICLO8)],
  },
  invoicesBillingCycleQuery: [
    { customer, sendsElsewhere: true },
    {
      customer,
      params: () => [give(SharedNavParamKey.cycleForChange, BillingCycleId.CICLO15)],
      // The cycle flow is begun for the account beforehand, because this trial opens the block in
      // the middle of that flow, with a cycle already chosen.
      before: () => inject(Flows).begin(cycleFlow, { accountId }),
      taps: ['Confirmar'],
      // Its page closes, and the way back to it leads through the check.
      mayRepeat: true,
    },
  ],
  sendInvoiceByEmail: { customer, params: lastBill, taps: ['Enviar'] },
  servicesPerBillingAccount: [
    { sendsElsewhere: true },
    {
      taps: ['Cambiar cuenta bancaria', { 'Nuevo IBAN': 'ES9121000418450200051332' }, 'Guardar'],
      mayRepeat: true,
      // The new bank account replaces the old one, whichever that was.
      canDoWithout: ['wzqCustomer'],
    },
  ],
});
