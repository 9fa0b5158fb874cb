import { tryBlocks } from '@testing/trials/try-blocks';
import { paymentBlocks } from './payment.blocks';

tryBlocks(paymentBlocks, { invoicePayment: { customer: '33333333P' } });
