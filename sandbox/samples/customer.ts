/*
 * Samples of the customer's view, instalments, record, profile and address check, built from the
 * one shared customer. Most come from the same builders as the rest of the sandbox, and only the
 * address check and the document upload are written out here.
 */
import * as id from '../../src/app/shell/http/resource-paths';
import { massiveProfile } from '../resources/customer';
import { customerRecordOf } from '../resources/customer-record';
import { Samples, customer, today } from '../sample-ground';
import { customerView } from '../world/customer-view';
import { instalmentView } from '../world/instalments';

const { streetType, streetName, streetNr, postCode, city, stateOrProvince } = customer.address;
/**
 * Used in three fields of the checked address, which have to agree. The singular entity, for
 * example, becomes "280790001".
 */
const TOWN_CODE = '28079';

const checkedAddress = {
  wzqAddressExternalId: [{ refId: 'ARVATO', externalId: `${TOWN_CODE}   00214   ${streetNr}` }],
  wzqAccuracy: '0',
  streetNr,
  streetName,
  streetType,
  postCode,
  city,
  wzqINECityCode: TOWN_CODE,
  wzqSingularEntity: `${TOWN_CODE}0001`,
  stateOrProvince,
  geographicSubAddress: [],
};

/**
 * The extra segment goes into a copy of the customer, so the other samples built from the shared
 * object don't get it.
 */
export const samples: Samples = {
  [id.CUSTOMER_VIEW_SERVICE_ID]: customerView(customer, today),
  [id.CUSTOMER_VIEW_KOV7R_SERVICE_ID]: instalmentView(customer, today),
  [id.CUSTOMER_MANAGEMENT_WZQ_CUSTOMER_SERVICE_ID]: customerRecordOf(customer),
  // The dashboard leads to the sample of a bill that fell only for this segment.
  [id.MASSIVE_PROFILE_SERVICE_ID]: massiveProfile({ ...customer, segments: [...customer.segments, 'factura-menor'] }),
  [`${id.ADDRESS_SERVICE_ID}Post`]: { addresses: [checkedAddress], result: 'OK', error: null },
  [`${id.DOCUMENTATION_SERVICE_ID}Post`]: { id: 'OK', description: 'Subida con éxito' },
};
