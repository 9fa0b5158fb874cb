import { tryBlocks } from '@testing/trials/try-blocks';
import { invoicesBlocks } from './invoices.blocks';

tryBlocks(invoicesBlocks, {
  // The box above them tells of the failure.
  invoiceAmountLinks: { silent: true },
  invoiceLastBefore: { face: 'desktop' },
  // All that it shows stands in the bill's file.
  invoiceView: { isAbout: ['Facturas_CSV'] },
  invoicesPending: { customer: '33333333P' },
  myLinesByBilling: { face: 'desktop' },
  selectBillAccount: { face: 'desktop' },
});
