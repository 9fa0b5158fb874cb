import { inject } from '@angular/core';
import { give } from '@app/shell/navigation/nav-param';
import { tryBlocks } from '@testing/trials/try-blocks';
import { billComparisonBlocks } from './bill-comparison.blocks';
import { nbaInvoiceParam } from './next-best-actions/nba.model';
import { NbaProvider } from './next-best-actions/nba.provider';

const customer = '16000001M';

tryBlocks(billComparisonBlocks, {
  invoiceExcessInfo: { customer, silent: true },
  invoiceExcessDetail: {
    customer,
    params: async () => [give(nbaInvoiceParam, (await inject(NbaProvider).getListNba('', customer))[0])],
  },
});
