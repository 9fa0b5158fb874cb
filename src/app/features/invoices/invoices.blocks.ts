import { BlockTable } from '@app/cms/block/block-table';

export const invoicesBlocks: BlockTable = {
  Funcional: {
    invoiceAmount: () => import('./invoice-amount/invoice-amount.component').then((m) => m.InvoiceAmountComponent),
    invoiceAmountDashboard: () =>
      import('./invoice-amount-dashboard/invoice-amount-dashboard.component').then(
        (m) => m.InvoiceAmountDashboardComponent,
      ),
    invoiceAmountLinks: () =>
      import('./invoice-amount-links/invoice-amount-links.component').then((m) => m.InvoiceAmountLinksComponent),
    invoiceGraphicClick: () =>
      import('./invoice-graphic-click/invoice-graphic-click.component').then((m) => m.InvoiceGraphicClickComponent),
    invoiceHistogram: () =>
      import('./invoice-histogram/invoice-histogram.component').then((m) => m.InvoiceHistogramComponent),
    invoiceLastBefore: () =>
      import('./invoice-last-before/invoice-last-before.component').then((m) => m.InvoiceLastBeforeComponent),
    invoiceView: () => import('./invoice-view/invoice-view.component').then((m) => m.InvoiceViewComponent),
    invoicesGraphic: () =>
      import('./invoices-graphic/invoices-graphic.component').then((m) => m.InvoicesGraphicComponent),
    invoicesListHistorical: () =>
      import('./invoices-list-historical/invoices-list-historical.component').then(
        (m) => m.InvoicesListHistoricalComponent,
      ),
    invoicesListTwelve: () =>
      import('./invoices-list-twelve/invoices-list-twelve.component').then((m) => m.InvoicesListTwelveComponent),
    invoicesPending: () =>
      import('./invoices-pending/invoices-pending.component').then((m) => m.InvoicesPendingComponent),
    myLinesByBilling: () =>
      import('./my-lines-by-billing/my-lines-by-billing.component').then((m) => m.MyLinesByBillingComponent),
    selectBillAccount: () =>
      import('./select-bill-account/select-bill-account.component').then((m) => m.SelectBillAccountComponent),
  },
};
