import { agreements } from './agreements';
import { credentials } from './credentials';
import { customer } from './customer';
import { customerRecord } from './customer-record';
import { identity } from './identity';
import { interactions } from './interactions';
import { invoices } from './invoices';
import { lineServices } from './line-services';
import { notifications } from './notifications';
import { secondFactor } from './second-factor';
import { statics } from './statics';
import { usage } from './usage';

/** Every feature's part of the backend. A new feature adds its file here. */
export const resources = [
  identity,
  customer,
  customerRecord,
  lineServices,
  usage,
  invoices,
  agreements,
  credentials,
  secondFactor,
  notifications,
  interactions,
  statics,
];
