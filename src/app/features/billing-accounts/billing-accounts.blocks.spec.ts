import { inject } from '@angular/core';
import { Flows } from '@app/cms/flow/flow';
import { give } from '@app/shell/navigation/nav-param';
import { BillingCycleId, SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { tryBlocks } from '@testing/trials/try-blocks';
import { billingAccountsBlocks } from './billing-accounts.blocks';
import { cycleFlow } from './cycles/cycle-flow';

const customer = '16000001M';
const accountId = '70160001';

tryBlocks(billingAccountsBlocks, {
  changeBillingAddress: {
    customer,
    params: () => [give(SharedNavParamKey.billingAccountId, accountId)],
    taps: ['Guardar'],
  },
  changeInvoiceFormat: { customer, taps: ['Electrónica', 'Cambiar el formato'] },
  changeInvoiceFormatChangeMail: { customer, taps: [{ 'Nuevo correo': 'ana@correo.test' }, 'Guardar'] },
  invocesBillingCycleChange: {
    params: () => [give(SharedNavParamKey.actuallityCycleForChange, BillingCycleId.CICLO1)],
  },
  invocesBillingCycleDetails: {
    params: () => [give(SharedNavParamKey.selectedCycleForDetails, BillingCycleId.CICLO8)],
  },
  invoicesBillingCycleQuery: [
    { customer },
    {
      customer,
      params: () => [give(SharedNavParamKey.cycleForChange, BillingCycleId.CICLO15)],
      before: () => inject(Flows).begin(cycleFlow, { accountId }),
      taps: ['Confirmar'],
    },
  ],
  sendInvoiceByEmail: { params: () => [give(SharedNavParamKey.invoice, 'J1')], taps: ['Enviar'] },
  // Without the customer record the accounts stand there without their IBANs.
  servicesPerBillingAccount: {
    silent: ['wzqCustomer'],
    taps: ['Cambiar cuenta bancaria', { 'Nuevo IBAN': 'ES9121000418450200051332' }, 'Guardar'],
  },
});
