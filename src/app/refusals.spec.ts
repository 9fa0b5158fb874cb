import { HttpTestingController } from '@angular/common/http/testing';
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CredentialProvider } from '@app/credentials/credential/credential.provider';
import { VrmlLoginHubProvider } from '@app/credentials/login-hub/vrml-login-hub.provider';
import { QmxTokenValidationProvider } from '@app/credentials/token-validation/qmx-token-validation.provider';
import { CustomerViewKov7rProvider } from '@app/customer/instalments/customer-view-kov7r.provider';
import { ConfigNotificationDataProvider } from '@app/device/notifications/channels/config-notification.data-provider';
import { AddressProvider } from '@app/domain/addresses/address/address.provider';
import { AgreementConsentProvider, ConsentQuery } from '@app/domain/agreements/agreement-consent.provider';
import { CustomerBillManagementProvider } from '@app/domain/bills/customer-bill-management.provider';
import { CommunicationProvider } from '@app/domain/communications/communication.provider';
import { InteractionProvider, InteractionQueryType } from '@app/domain/interactions/interaction.provider';
import { ServiceProvider, ServiceQueryType } from '@app/domain/line-service/service.provider';
import { DeliveryQuery, GeographicSiteProvider } from '@app/domain/orders/delivery-sites/geographic-site.provider';
import { ProductOrderStateQuery } from '@app/domain/orders/product-order/product-order-get.data-provider';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { ProductOfferingProvider } from '@app/domain/products/offerings/product-offering.provider';
import { LegacyServiceTestId } from '@app/domain/service-tests/service-test.model';
import { TestManagementProvider } from '@app/domain/service-tests/test-management.provider';
import { DocumentHeadersModel } from '@app/features/account/documentation/documentation.model';
import { DocumentManagementProvider } from '@app/features/account/documentation/document-management.provider';
import { QmxCustomerBillsProvider } from '@app/features/bill-comparison/comparison/qmx-customer-bills.provider';
import { FriendPlanProvider } from '@app/features/friend-plan/entries/friend-plan.provider';
import { ComercialCampaignProvider } from '@app/features/offers/campaigns/comercial-campaign.provider';
import { PspProvider } from '@app/features/payment/psp/psp.provider';
import { PackLinesProvider } from '@app/features/tariff-change/rates/pack-lines.provider';
import { ResourceInventoryManagementProvider } from '@app/features/tv/resource-inventory/resource-inventory-management.provider';
import { DetailedUsageProvider } from '@app/features/usage/detailed-usage/detailed-usage.provider';
import { DetailedUsageTrafficType } from '@app/features/usage/detailed-usage/usage-markers';
import { UsageReportProvider } from '@app/features/usage/usage-report/usage-report.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { FakePage, blockProviders } from '@testing/render-block';

const LINE = '600100101';

type Ask = () => Promise<unknown>;

const asking =
  <T>(provider: Type<T>, ask: (provider: T) => Promise<unknown>): Ask =>
  () =>
    ask(TestBed.inject(provider));

const bills = asking(CustomerBillManagementProvider, (it) => it.getData('1', 'A'));
const orders = asking(ProductOrderProvider, (it) =>
  it.getDataByAccountId('A', '1', ProductOrderStateQuery.IN_PROGRESS),
);
const sharing = asking(ProductOrderProvider, (it) =>
  it.getDataTransferServiceStatus('A', '1', ProductOrderStateQuery.DATA_TRANSFER_STATE, [LINE]),
);
const addOns = asking(ProductOrderProvider, (it) => it.getData(ProductOrderStateQuery.BONOS_COMPATIBLES, [LINE]));
const address = asking(AddressProvider, (it) =>
  it.postData({ province: 'Madrid', locality: 'MADRID', street: 'PEZ', streetType: 'CALLE', number: '12' }),
);
const campaigns = asking(ComercialCampaignProvider, (it) => it.getData());
const interactions = asking(InteractionProvider, (it) =>
  it.getData('all', '1', '', InteractionQueryType.FECHA_PLANIFICADA_BAJA),
);
const cardForm = asking(PspProvider, (it) =>
  it.getData({ amount: 1, billingAccountId: 'A', bills: [] }, LINE, 'frame', ''),
);
const comparison = asking(QmxCustomerBillsProvider, (it) => it.getCustomerBills('1', 'A', 'F1-F2'));
const instalments = asking(CustomerViewKov7rProvider, (it) => it.getData(LINE));
const packLines = asking(PackLinesProvider, (it) => it.fromCrm(LINE));
const channels = asking(ConfigNotificationDataProvider, (it) => it.doGetRequest(LINE));
const delivery = (shipment: DeliveryQuery['shipment']) =>
  asking(GeographicSiteProvider, (it) =>
    it.getData({ customerId: '1', vapId: '2', city: 'MADRID', postCode: '28001', shipment }),
  );
const discounts = asking(ProductOfferingProvider, (it) =>
  it.getDataRequestOfferingMobileInsurance(LINE, { clusterId: '', sapId: '', brand: '', model: '', gama: '' }),
);
const consents = (query: ConsentQuery) => asking(AgreementConsentProvider, (it) => it.getData(query, 'NIF', '1'));
const friends = asking(FriendPlanProvider, (it) => it.getData('1'));
const guest = asking(FriendPlanProvider, (it) => it.getDataCheckIndividual('1'));
const sendBill = asking(CommunicationProvider, (it) => it.postSendInvoiceByEmail('1', 'F1'));
const sendCode = asking(VrmlLoginHubProvider, (it) => it.postData('a@b.test', 'x'));
const checkCode = asking(VrmlLoginHubProvider, (it) => it.validateToken('a@b.test', 'x', '12345678'));
const tvDevices = asking(ServiceProvider, (it) => it.getData(LINE, ServiceQueryType.LISTADISP));
const tvSessions = asking(ResourceInventoryManagementProvider, (it) => it.getData(LINE, 'TvSession', 'Active'));
const routerTest = asking(TestManagementProvider, (it) => it.postData(LINE, LegacyServiceTestId.PING));
const receivers = asking(QmxTokenValidationProvider, (it) =>
  it.getData({ brand: 'brivona', document: '1', segment: 'residential', ofuscado: false }),
);
const recovery = asking(CredentialProvider, (it) => it.getData('1'));
const usage = (type?: DetailedUsageTrafficType) =>
  asking(DetailedUsageProvider, (it) => it.getData(CmsProfile.MOBILE, LINE, null, type));
const allowances = asking(UsageReportProvider, (it) => it.getData(LINE, CmsProfile.MOBILE));
const upload = asking(DocumentManagementProvider, (it) => it.postDocumentation({} as DocumentHeadersModel, []));

const error = { code: 1 };
const refusal = { code: 500 };
const details = [{ code: 1, infoURL: LINE }];
const devices = [{ serviceCharacteristic: [{ name: 'serialNumber1', value: '7' }] }];
const result = [{ idUser: LINE, campaignNum: [{ codCampaign: '7' }] }];

/** Most answers fail when they hold a refusal. These are judged by what else they hold, or by codes of their own. */
describe('an answer that holds a code', () => {
  async function outcomeOf(ask: Ask, body: object | string, status = 200) {
    TestBed.configureTestingModule({ providers: [blockProviders(new FakePage(), {})] });
    const outcome = ask().then(
      (value) => ({ value }),
      (failure: unknown) => ({ failure }),
    );
    await vi.waitFor(() =>
      TestBed.inject(HttpTestingController)
        .expectOne(() => true)
        .flush(body, { status, statusText: '-' }),
    );
    return outcome;
  }

  it.each<[what: string, ask: Ask, body: object | string, status?: number]>([
    ['orders', orders, { productOrder: [{ id: '7' }], error }],
    ['no orders', orders, { error: { code: 303 } }],
    ['no bills yet', bills, { error: { code: 103 } }, 404],
    ['no usage yet', usage(), { error: { code: 1003 } }, 404],
    ['no allowances used yet', allowances, { error: { code: 1003 } }, 404],
    ['the state of a line', sharing, { error: { code: 1, details } }],
    ['an address', address, { addresses: [{ city: 'MADRID' }], error }],
    ['campaigns', campaigns, { result, error: refusal }],
    ['no campaigns', campaigns, { error: { code: 303 } }],
    ['interactions', interactions, { interactions: [{ id: '7' }], error }],
    ['no interactions', interactions, { error: { code: 7 } }],
    ['the address of the card form', cardForm, { url: 'https://form.test', error }],
    ['what changed from bill to bill', comparison, { headboard: { billFeeDifference: '3,00' }, error }],
    ['devices on instalments', instalments, { customer: { product: [{ wzqProductType: 'Venta a plazos' }] }, error }],
    ['no devices on instalments', instalments, {}],
    ['the lines of a pack', packLines, { customer: { product: [{ id: 'LineaMóvil' }] }, error }],
    ['channels of messages', channels, { config: [{ id: '7' }], error }],
    ['no way to deliver a decoder', delivery('decoder'), { error: refusal }],
    ['no discounts', discounts, { error: refusal }],
    ['no consent of that kind', consents({ type: 'existConsent' }), { error: refusal }],
    ['no discounts of friends', friends, { error: { code: 5 } }],
    ['an invited guest', guest, { individual: { status: 'Activo' }, error }],
    ['a code that was sent', sendCode, 'OK'],
    ['a bill that was sent', sendBill, 'Enviado'],
    ['devices of a television', tvDevices, { services: devices, error }],
    ['calls', usage(), { voice: [{ cost: 1 }], error }],
    ['monthly shares of data', usage(DetailedUsageTrafficType.PERIODICA), { data: [{ traffic: 1 }], error }],
    ['allowances', allowances, { usageReports: [{ buckets: [{ name: 'T' }] }], error }],
    ['the router', routerTest, { serviceTest: { testMeasure: [{ metricName: 'RESULT', value: 'OK' }] }, error }],
  ])('may tell all the same of %s', async (_what, ask, body, status) =>
    expect(await outcomeOf(ask, body, status)).toHaveProperty('value'),
  );

  it.each<[what: string, ask: Ask, body: object | string, status?: number]>([
    ['orders', orders, refusal],
    ['orders, though it names a line', orders, { error: { code: 500, details } }],
    ['the state of a line', sharing, { error: { code: 1, details: [{ code: 9 }] } }],
    ['add-ons', addOns, { productOrder: [{ id: '7' }], error }],
    ['an address', address, { addresses: [], error }],
    ['campaigns', campaigns, { result: [{ idUser: LINE }], error: refusal }],
    ['interactions', interactions, refusal],
    ['the address of the card form', cardForm, { error }],
    ['what changed from bill to bill', comparison, { error }],
    ['devices on instalments', instalments, { customer: { product: [{ id: 'LineaMóvil' }] }, error }],
    ['channels of messages', channels, { error }],
    ['ways to deliver a device', delivery('device'), { error }],
    ['consents', consents('7'), { error: refusal }],
    ['friends', friends, { error: refusal }],
    ['an invited guest', guest, { error: refusal }],
    ['a right code', checkCode, { error }],
    ['a bill that was sent', sendBill, '<html>En mantenimiento</html>'],
    ['devices of a television', tvDevices, refusal],
    ['sessions of a television', tvSessions, { status: 'ERR' }],
    ['calls', usage(), { voice: [], error }],
    ['all that was given away', usage(DetailedUsageTrafficType.DATA_TRANSFER), { data: [{ traffic: 1 }], error }],
    ['allowances', allowances, { usageReports: [{ buckets: [] }], error }],
    ['the router', routerTest, { serviceTest: { testMeasure: [] }, error }],
    ['the router', routerTest, { message: 'Too many requests' }, 429],
    ['a document that arrived', upload, { id: 'KO' }],
  ])('tells nothing of %s', async (_what, ask, body, status) =>
    expect(await outcomeOf(ask, body, status)).toHaveProperty('failure'),
  );

  it.each([
    ['who can receive one', receivers, { error: refusal }, 500],
    ['who can receive one, when nobody can', receivers, {}, 403],
    ['whose document it is', recovery, { code: 104 }, 104],
  ])('keeps that code when it is asked %s', async (_what, ask, body, code) =>
    expect(await outcomeOf(ask, body)).toMatchObject({ failure: { code } }),
  );
});
