import { tryBlocks } from '@testing/trials/try-blocks';
import { paymentBlocks } from './payment.blocks';

// The payment begins in the provider's frame, which its own spec plays.
tryBlocks(paymentBlocks, {
  invoicePayment: {
    customer: '33333333P',
    sendsElsewhere: true,
    // How much is unpaid, and where it is paid.
    isAbout: ['Facturas_Estado', 'getUrlRecobro'],
  },
});
