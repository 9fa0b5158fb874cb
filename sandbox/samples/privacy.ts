/*
 * Samples of the customer's consents, the purposes they can be asked for and a privacy profile.
 * The consents come from one first record made for the sample day, which feeds both the tree and
 * the separate WhatsApp consent, so the two can't disagree.
 */
import * as id from '../../src/app/shell/http/resource-paths';
import { Samples, customer, mobile, ok, today } from '../sample-ground';
import { WHATSAPP, consentTree, firstConsentRecord, singleConsent } from '../world/consents';

/**
 * Image and short description are the same for every purpose; only the id, the title and the long
 * text vary.
 */
const purpose = (purposeId: string, title: string, largeDescription: string) => ({
  image: 'assets/icon/location.svg',
  id: purposeId,
  title,
  shortDescription: 'string',
  largeDescription,
});

const answers = firstConsentRecord(customer, today);
/** One sample answers every query. Without a level, this consent stays out of the tree that the others form. */
const whatsapp = singleConsent(answers, WHATSAPP).map((consent) => ({ ...consent, characteristic: [] }));

/**
 * The tree and the WhatsApp consent share one flat list. The profile ties the customer's document
 * to an application and to the mobile line, each a resource of its own type.
 */
export const samples: Samples = {
  [`${id.AGREEMENT_CONSENT_SERVICE_ID}Get`]: { Agreement: [...consentTree(answers), ...whatsapp], ...ok },
  [id.BQTS_CATALOG_PURPOUSE_ID]: {
    response: [
      purpose('1', 'Linea en Roaming', 'Permite comprobar si tu línea está en otro país.'),
      purpose('2', 'Localización en Linea', 'string'),
    ],
  },
  [id.PRIVACY_MANAGEMENT_ID]: {
    id: '19',
    name: 'dpv:FraudPreventionAndDetection#sim-swap',
    description: 'Scope para la prevención y detección del fraude en la api sim swap',
    status: 'ACTIVE',
    agreedByParty: { id: customer.document, '@referredType': 'Individual' },
    partyPrivacyProfileType: { href: '.../partyPrivacyProfileType/4', id: '4' },
    partyPrivacyProfileCharValue: [
      { privacyUsagePurpose: 'FraudPreventionAndDetection', name: 'sim-swap', value: 'Accepted' },
    ],
    resource: [
      { id: '1', name: 'banco-almendro-app', '@baseType': 'LogicalResource', '@type': 'Application' },
      { id: mobile, '@baseType': 'LogicalResource', '@type': 'MSISDN' },
    ],
  },
};
