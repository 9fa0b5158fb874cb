/*
 * Serves the energy contracts of the signed-in customer, provided that the document in the address
 * is theirs.
 */
import { Hono } from 'hono';
import { BRIVONA_ENERGY_API, BRIVONA_ENERGY_CONTRACTS } from '../../src/app/shell/http/resource-paths';
import { bases, failure, SandboxEnv } from '../http';
import { dashedDocument } from '../world/customer';
import { energyContracts } from '../world/energy';

export const energy = new Hono<SandboxEnv>();

energy.get(`${bases.urlMicroServicesOpenapi}${BRIVONA_ENERGY_API}:document/${BRIVONA_ENERGY_CONTRACTS}`, (c) => {
  const { customer } = c.get('session');
  // The address must carry the dashed form, with PS in front for a passport; any other spelling
  // gets the 404.
  const document = (customer.documentType === 'PASSPORT' ? 'PS' : '') + dashedDocument(customer);
  if (c.req.param('document') !== document) return failure(c, 404, 404, 'No existe el cliente');
  return c.json({ contracts: energyContracts(customer) });
});
