/**
 * Writes the stored samples that the app answers from in its sample mode, out of the sandbox's own world on a fixed
 * day: `npx tsx sandbox/write-samples.ts`. Run it again whenever an answer changes its form.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { format } from 'prettier';
import * as id from '../src/app/shell/http/resource-paths';
import { deviceEntry, plainAnswers } from './resources/catalogue';
import { massiveProfile } from './resources/customer';
import { customerRecordOf } from './resources/customer-record';
import { startChannels } from './resources/notifications';
import { esimReceivers } from './resources/second-factor';
import { lineAgreements } from './world/agreements';
import { consentTree, firstConsentRecord } from './world/consents';
import { periodEnd, periodStart } from './world/billing-cycle';
import { billCsv } from './world/bill-files';
import { billRecord, writeBills } from './world/bills';
import { lightOfferings, lightSpecifications, planSheet } from './world/catalogue';
import { Line, LineKind } from './world/customer';
import { customerView } from './world/customer-view';
import { createCustomers, plans } from './world/customers';
import { addDays } from './world/dates';
import { createInbox } from './world/inbox';
import { instalmentView } from './world/instalments';
import { provisionRecords } from './world/inventory';
import { routerSamples } from './world/router-tests';
import './world/shares';
import { detailedUsage, usageReport } from './world/usage';

const today = new Date(2026, 0, 31, 20, 0);
const folder = join(import.meta.dirname, '../src/assets/mocks');
const [customer] = createCustomers(today);
if (!customer) {
  throw new Error('There is no sample customer.');
}

const samples = new Map<string, object>();
const write = (name: string, sample: object) => samples.set(name, sample);

const ok = { error: { code: 0, message: 'Respuesta correcta' } };
const sent = { result: 'OK' };
const [contact = ''] = customer.lines.map(({ number }) => number);

// The customer
write(id.CUSTOMER_VIEW_SERVICE_ID, customerView(customer, today));
write(id.CUSTOMER_VIEW_KOV7R_SERVICE_ID, instalmentView(customer, today));
write(id.CUSTOMER_MANAGEMENT_WZQ_CUSTOMER_SERVICE_ID, customerRecordOf(customer));
write(id.MASSIVE_PROFILE_SERVICE_ID, massiveProfile(customer));
write(id.PRODUCT_SPECIFICATION_SERVICE_ID, lightSpecifications());
write(id.PLAN_DETAIL_API_SERVICE_ID, planSheet('C_4101') ?? {});

// What is on offer, and what the customer's landline has of it
const landline = { msisdn: '910100100' };
write(id.PRODUCT_OFFERING_SERVICE_ID, lightOfferings());
write(`${id.PRODUCT_OFFERING_SERVICE_ID}Get`, plainAnswers.tvOfferings(customer, {}));
write(`${id.PRODUCT_OFFERING_RATES_SERVICE_ID}Get`, plainAnswers.rates(customer, { msisdn: contact }));
for (const tvType of ['BTV', 'QTV']) {
  const name = id.PRODUCT_SPECIFICATION_V2_SERVICE_ID + plans.landline.id.repeat(3) + tvType;
  write(name, plainAnswers.tvSpecifications(customer, { tvType }));
}
write(id.PRODUCT_INVENTORY_SERVICE_ID, plainAnswers.consultaEstadoTV(customer, landline));
write(id.PRODUCT_INVENTORY_MNG_PROVISIOM_ID, provisionRecords(customer, landline.msisdn));
write(id.DEVICE_CATALOG_ID, [deviceEntry('3001')]);

// Usage, one sample for each kind of line: by the number of its profile
const profiles: [number, LineKind][] = [
  [1, 'mobile'],
  [2, 'landline'],
  [3, 'tv'],
  [5, 'tvBriv'],
  [6, 'broadband'],
];
for (const [profile, kind] of profiles) {
  const line = customer.lines.find((each): each is Line => each.kind === kind);
  const account = customer.accounts.find(({ id: accountId }) => accountId === line?.account);
  if (line && account) {
    const start = periodStart(account.cycle, today);
    const previous = periodStart(account.cycle, addDays(start, -1));
    const usage = (from: Date) => ({ ...detailedUsage(customer, line, from, periodEnd(from), today), ...ok });
    write(`${id.USAGE_REPORT_SERVICE_ID}${profile}`, { usageReports: [usageReport(customer, line, today)], ...ok });
    write(`${id.DETAILED_USAGE_SERVICE_ID}${profile}_1`, usage(start));
    write(`${id.DETAILED_USAGE_SERVICE_ID}${profile}_2`, usage(previous));
  }
}

// Invoices and agreements
const [line] = customer.lines;
const bills = writeBills(customer, customer.accounts[0], today).slice(0, 12);
write(id.CUSTOMER_BILL_MANAGEMENT_SERVICE_ID, { customerBill: bills.map((bill) => billRecord(bill, true)), ...ok });
write(id.DOWNLOAD_INVOICE_SERVICE_ID, { invoice: billCsv(bills[0]).replaceAll('\r\n', '___') });
write(`${id.AGREEMENT_SERVICE_ID}Get`, { Agreement: line ? lineAgreements(line, today) : [], ...ok });
write(`${id.AGREEMENT_CONSENT_SERVICE_ID}Get`, { Agreement: consentTree(firstConsentRecord(customer, today)), ...ok });

// Notifications
const messages = createInbox(customer, today);
write(`${id.NOTIFICATIONS_ID}Get`, { numMessages: messages.length, numUnreadMessages: 3, messages });
write(`${id.NOTIFICATIONS_ID}Read`, { numUpdates: 0 });
write(`${id.CONFIG_NOTIFICATIONS_ID}get`, startChannels());
write(`${id.CONFIG_NOTIFICATIONS_ID}post`, sent);

// Codes and passwords
write(`${id.CREDENTIAL_ID}getTokenReceivers`, {
  onlyTokenReceiver: null,
  multipleTokenReceivers: { type: 'MSISDN', clientType: 'RESIDENCIAL', value: [contact] },
});
write(`${id.CREDENTIAL_ID}tokenManager`, { code: 0 });
write(`${id.CREDENTIAL_ID}tokenValidate`, { code: 5 });
write(`${id.CREDENTIAL_ID}changePWD`, {});
write(`${id.CREDENTIAL_ID}altaSilenciosa`, {});
write(`${id.MICCREDENTIAL_ID}changePwdTvPrivate`, {});
write(id.QMX_TOKEN_VALIDATION_ID, sent);
write(id.QMX_TOKEN_VALIDATION_ESIM_ID, sent);
write(`${id.QMX_TOKEN_VALIDATION_ESIM_ID}getTokenReceivers`, esimReceivers(customer));
write(`${id.VRM_LOGIN_HUB_ID}PostSend`, sent);
write(`${id.VRM_LOGIN_HUB_ID}PostValidate`, sent);
write(`${id.TOKEN_MANAGEMENT_ID}Post`, {
  id: '',
  eventType: '2FAQREsimAuthorization',
  token: '12345678',
  channel: { name: 'nombreCanal' },
  relatedParty: [
    {
      '@referredType': 'Individual',
      id: '',
      role: 'Client Credentials',
      contactMedium: [
        { id: '', mediumType: 'PhoneNumber', characteristic: { phoneNumber: contact } },
        { id: '', mediumType: 'E-mail', characteristic: { emailAddress: customer.email?.value } },
      ],
    },
  ],
});
write(id.QMX_JWT_TOKEN_ID, { 'Token-JWT': 'Bearer muestra' });
write(id.SSO_ID, { chain: 'muestra', error: { code: 200 } });
write(`${id.LOGADO_UNICO_ID}Post`, { token: 'muestra', error: { code: 200 } });

// Line services
const services = Object.entries(customer.lines[0]?.services ?? {});
write(`${id.ACTIVATION_CONFIGURATION_SERVICE_ID}Get`, {
  ...ok,
  services: services.map(([name, state]) => ({ id: name, name, state, type: 'MOVIL' })),
});
write(`${id.ACTIVATION_CONFIGURATION_SERVICE_ID}Post`, { ...ok, services: [] });

// The router at home
for (const [name, sample] of routerSamples()) write(name, sample);

mkdirSync(folder, { recursive: true });
for (const [name, sample] of samples) {
  const text = await format(JSON.stringify(sample), { parser: 'json', printWidth: 120 });
  writeFileSync(join(folder, `${name}.json`), text);
}
