import { Hono } from 'hono';
import { CUSTOMER_BILL_API } from '../../src/app/shell/http/resource-paths';
import { bases, SandboxEnv } from '../http';
import { bills } from '../world/bills';

export const invoices = new Hono<SandboxEnv>();

invoices.get(`${bases.urlMicroServices}${CUSTOMER_BILL_API.split('?')[0]}`, (c) => {
  const { customer } = c.get('session');
  const customerBill = bills(customer, c.req.query('billingAccount.id') ?? '', c.get('state').now());
  const error = customerBill.length ? { code: 0 } : { code: 103, message: 'Aún no existen facturas disponibles' };
  return c.json({ customerBill, error });
});
