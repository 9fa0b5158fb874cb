import { BlockTable } from '@app/cms/block/block-table';

export const billComparisonBlocks: BlockTable = {
  Funcional: {
    invoiceExcessDetail: () =>
      import('./invoice-excess-detail/invoice-excess-detail.component').then((m) => m.InvoiceExcessDetailComponent),
    invoiceExcessInfo: () =>
      import('./invoice-excess-info/invoice-excess-info.component').then((m) => m.InvoiceExcessInfoComponent),
  },
};
