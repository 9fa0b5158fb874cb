/*
 * Two samples for one service: reading the television decoder of the customer, and the result of
 * changing a service on the mobile line. Only the reading has an error block with code 0; the
 * change answers null there.
 */
import * as id from '../../src/app/shell/http/resource-paths';
import { Samples, daysAgo, mobile } from '../sample-ground';
import { characteristicsOf, success } from '../world/answers';

/**
 * The names end in 1, the number of the decoder, as all its data is one flat list. The
 * registration date is in milliseconds, written as text.
 */
const decoder = {
  serviceCharacteristic: characteristicsOf({
    serialNumber1: '3f6c1a52-8d04-4b7e-9a31-5c2e7d90b418',
    macAddress1: '02:1A:4C:7E:90:B4',
    stb_sn1: 'NBLA20250031742',
    modelExternalId1: 'AKS24',
    name1: 'Descodificador TV 4K Wi-Fi',
    registrationDate1: String(daysAgo(365).getTime()),
    smartCard1: '4100273865',
  }),
  serviceRelationship: [],
  relatedParty: [],
  supportingService: [],
  supportingResource: [],
};

export const samples: Samples = {
  // The mock server has another answer under this name, the services of a line: see resources/statics.ts.
  [`${id.ACTIVATION_CONFIGURATION_SERVICE_ID}Get`]: {
    services: [decoder],
    error: { code: 0, message: success.message, details: [{ code: 0, description: 'Successful' }] },
  },
  [`${id.ACTIVATION_CONFIGURATION_SERVICE_ID}Post`]: {
    service: {
      id: '1253',
      name: 'SERVS_RED_NEW',
      type: 'POSPAGO',
      state: 'active',
      relatedPublicKey: { id: mobile, name: 'MSISDN' },
      serviceSpecification: { id: 'MODIFICACION_IB' },
    },
    error: null,
  },
};
