import { Hono } from 'hono';
import { CUSTOMER_MANAGEMENT_API, MICROSERVICES_BRAND } from '../../src/app/shell/http/resource-paths';
import { bases, failure, refuseUnconfirmed, SandboxContext, SandboxEnv } from '../http';
import { Address, Customer, dashedDocument } from '../world/customer';
import { phoneType, postalContact } from '../world/customer-view';

export const customerRecord = new Hono<SandboxEnv>();

const base = `${bases.urlMicroServices}${CUSTOMER_MANAGEMENT_API}`;

/** Addresses that the customer has added since the start. */
const addedAddresses = (c: SandboxContext) =>
  c.get('state').keep(`addresses ${c.get('session').customer.id}`, (): Address[] => []);

function addressesOf(customer: Customer, added: Address[]): Address[] {
  const all = [customer.address, ...customer.accounts.map(({ address }) => address), ...added];
  return [...new Map(all.map((address) => [address.id, address])).values()];
}

export function customerRecordOf(customer: Customer, added: Address[] = [], id = customer.id) {
  const { firstName, lastName, company, documentType, email, phone, accounts } = customer;
  return {
    customer: {
      id,
      individual: { id: dashedDocument(customer), wzqIDtype: documentType, firstName: company ?? firstName, lastName },
      customerAccount: accounts.map((account) => ({
        id: account.id,
        name: account.name,
        paymentPlan: [{ bankAccount: { iban: account.iban ?? '', accountHolder: account.name } }],
      })),
      postalContact: addressesOf(customer, added).map(postalContact),
      emailContact: email ? [{ id: 'EML-1', eMailAddress: email.value, preferred: true }] : [],
      telephoneNumber: phone ? [{ id: 'TEL-1', type: phoneType(phone.value), number: phone.value }] : [],
    },
    error: { code: 200, message: 'OK' },
  };
}

const record = (c: SandboxContext, id?: string) =>
  c.json(customerRecordOf(c.get('session').customer, addedAddresses(c), id));

customerRecord.get(`${base}wzqCustomer/:document`, (c) => record(c));

customerRecord.post(`${base}wzqCustomer`, async (c) => {
  const { customer } = c.get('session');
  const { postalContact: contacts } = await c.req.json<{ postalContact?: Partial<Address>[] }>();
  const added = addedAddresses(c);
  const [contact] = contacts ?? [];
  if (!contact?.streetName) {
    return failure(c, 400, 400, 'Falta la dirección');
  }
  const blank = { streetType: '', streetName: '', streetNr: '', postCode: '', city: '', stateOrProvince: '' };
  const address = { ...blank, ...contact, country: 'ESPAÑA', id: `DIR-${customer.document}-${added.length + 1}` };
  // The form sends "Planta 3"; the record keeps the bare floor, as for all addresses.
  address.floorNumber = contact.floorNumber?.replace(/^Planta |^Sin planta$/i, '');
  added.push(address);
  return record(c, address.id);
});

interface RecordChange {
  customer?: {
    name?: string;
    emailContact?: { eMailAddress?: string }[];
    telephoneNumber?: { number?: string }[];
    postalContact?: { id?: string }[];
  };
  billingAccount?: { id?: string };
  paymentMean?: { bankAccount?: { iban?: string } };
}

/** Which operation the customer has to confirm before a change of this kind. */
const operations: Record<string, string> = {
  EMAIL_CONTACT: 'modifyPersonalData-email',
  TELEFONO_CONTACTO: 'modifyPersonalData-phone',
  BANK_ACCOUNT: 'modifyClientBankAccount',
};

/** Carries the change out; false when it names nothing that could be changed. */
function change(c: SandboxContext, { customer: asked, billingAccount, paymentMean }: RecordChange): boolean {
  const { customer } = c.get('session');
  const changed = c.get('state').now();
  const account = customer.accounts.find(({ id }) => id === billingAccount?.id);
  const email = asked?.emailContact?.[0]?.eMailAddress;
  const phone = asked?.telephoneNumber?.[0]?.number;
  const iban = paymentMean?.bankAccount?.iban;
  const address = addressesOf(customer, addedAddresses(c)).find(({ id }) => id === asked?.postalContact?.[0]?.id);
  if (asked?.name === 'EMAIL_CONTACT' && email) {
    customer.email = { value: email, changed };
  } else if (asked?.name === 'TELEFONO_CONTACTO' && phone) {
    customer.phone = { value: phone, changed };
  } else if (asked?.name === 'BANK_ACCOUNT' && iban && account) {
    account.iban = iban.replaceAll('-', '');
  } else if (!asked?.name && address && account) {
    account.address = address;
  } else {
    return false;
  }
  return true;
}

customerRecord.put(`${base}${MICROSERVICES_BRAND}/customer`, async (c) => {
  const asked = await c.req.json<RecordChange>();
  const operation = operations[asked.customer?.name ?? ''];
  const refusal = operation && refuseUnconfirmed(c, operation);
  if (refusal) {
    return refusal;
  }
  return change(c, asked) ? record(c) : failure(c, 400, 400, 'Falta el dato que cambia');
});
