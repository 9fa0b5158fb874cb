import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { withoutEmpty } from '@app/shell/json/without-empty';
import { toSafeAddress } from '@app/shell/native/system-browser';
import { EntityRefTessaronModel } from './product-inventory-tessaron.model';

export enum TessaronOrderAction {
  /** Activates the subscription, and asks for the link to sign up at the platform. */
  MODIFY = 'modify',
  /** Only asks for the link to recover the account there. */
  NO_CHANGE = 'noChange',
}

const REJECTED = 'rejected';
const ROLE = 'customer';

export const createRequestActivation = (
  phoneNumber: string,
  { id, name }: EntityRefTessaronModel,
  action: TessaronOrderAction,
) => ({
  externalId: `${Date.now()}_${phoneNumber}`,
  channel: { id: '20', name: 'RuRavorav', role: ROLE },
  relatedParty: [{ id: phoneNumber, name: 'MSISDN', role: ROLE }],
  orderItem: [{ id: '1', action, productOffering: withoutEmpty({ id, name, href: 'N/A' }) }],
});

export class TessaronOrderModel {
  /** Where the customer goes on at the platform; "" for a refused order, and for an address that mustn't be opened. */
  readonly magicLink: string;

  constructor(json?: Json) {
    const order = readRecord(json);
    const [item] = readList(order['orderItem'], readRecord);
    const link = readList(readRecord(item?.['product'])['characteristic'], readRecord).find(
      ({ name }) => readText(name).toLowerCase() === 'redirection_url',
    );
    this.magicLink = order['state'] === REJECTED ? '' : normalizeUrl(readText(link?.['value']));
  }
}

function normalizeUrl(address: string): string {
  if (!address) return '';
  return toSafeAddress(/^https?:\/\//i.test(address) ? address : `https://${address}`) ?? '';
}
