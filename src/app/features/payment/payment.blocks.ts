import { BlockTable } from '@app/cms/block/block-table';

export const paymentBlocks: BlockTable = {
  Funcional: {
    iframeInvoice: () => import('./iframe-invoice/iframe-invoice.component').then((m) => m.IframeInvoiceComponent),
    invoicePayment: () => import('./invoice-payment/invoice-payment.component').then((m) => m.InvoicePaymentComponent),
  },
};
