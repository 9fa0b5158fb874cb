import { Hono } from 'hono';
import {
  CUSTOMER_VIEW_API,
  CUSTOMER_VIEW_KOV7R_API,
  MASSIVE_PROFILE_API,
} from '../../src/app/shell/http/resource-paths';
import { bases, SandboxEnv } from '../http';
import { Customer, segmentsOf } from '../world/customer';
import { customerView } from '../world/customer-view';
import { instalmentView } from '../world/instalments';

export const customer = new Hono<SandboxEnv>();

customer.get(`${bases.urlMicroServices}${CUSTOMER_VIEW_API}/customerView/:kind/:id`, (c) =>
  c.json(customerView(c.get('session').customer, c.get('state').now())),
);

customer.get(`${bases.urlMicroServices}${CUSTOMER_VIEW_KOV7R_API}/customerView/:kind/:number`, (c) =>
  c.json(instalmentView(c.get('session').customer, c.get('state').now(), c.req.param('number'))),
);

const targets = (names: string[]) =>
  names.map((name, index) => ({ targetName: name.toUpperCase(), targetSeo: name, priority: String(index + 1) }));

/** The customer's own segments, and with a number also those of that line. */
export function massiveProfile(customer: Customer, number?: string) {
  const profile = customer.company ? 'empresa' : 'particular';
  return {
    status: { code: '0000', name: 'OK', type: 'OK', description: 'Consulta correcta' },
    profile: {
      customerNameProfile: profile.toUpperCase(),
      customerSeoProfile: profile,
      customerNameSubProfile: profile.toUpperCase(),
      customerSeoSubProfile: profile,
      customerTarget: targets(segmentsOf(customer)),
      contractTarget: targets(number === undefined ? [] : (customer.lineSegments[number] ?? [])),
    },
  };
}

const profiles = `${bases.urlMicroServicesOpenapi}${MASSIVE_PROFILE_API}/docid/:document/accesstype/:access/brand/:brand`;
customer.get(`${profiles}/profiletype/:type`, (c) => c.json(massiveProfile(c.get('session').customer)));
customer.get(`${profiles}/:kind/:number/profiletype/:type`, (c) =>
  c.json(massiveProfile(c.get('session').customer, c.req.param('number'))),
);
