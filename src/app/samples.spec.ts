/// <reference types="node" />
import { existsSync } from 'node:fs';
import { TokenManagementRequestModel } from '@app/credentials/token-management/token-management-request.model';
import { TokenManagementProvider } from '@app/credentials/token-management/token-management.provider';
import { QmxTokenValidationProvider } from '@app/credentials/token-validation/qmx-token-validation.provider';
import { MultipleServicesProvider } from '@app/customer/line-services/multiple-services.provider';
import { NotificationDataProvider } from '@app/device/notifications/messages/notification.data-provider';
import { AddressProvider } from '@app/domain/addresses/address/address.provider';
import { InteractionProvider, InteractionQueryType } from '@app/domain/interactions/interaction.provider';
import { ServiceProvider, ServiceQueryType } from '@app/domain/line-service/service.provider';
import { CommercialActModel } from '@app/domain/orders/commercial-act/commercial-act.model';
import { CommercialActProvider } from '@app/domain/orders/commercial-act/commercial-act.provider';
import { GeographicSiteProvider } from '@app/domain/orders/delivery-sites/geographic-site.provider';
import { ProductOrderingMngProvider } from '@app/domain/orders/order-management/product-ordering-mng.provider';
import { ProductOrderStateQuery } from '@app/domain/orders/product-order/product-order-get.data-provider';
import { ProductOrderResponseModel } from '@app/domain/orders/product-order/product-order.model';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { ProductInventoryProvider } from '@app/domain/products/inventory/product-inventory.provider';
import { TvServiceType } from '@app/domain/products/inventory/tv-inventory.model';
import { ProductOfferingProvider } from '@app/domain/products/offerings/product-offering.provider';
import { TestManagementProvider } from '@app/domain/service-tests/test-management.provider';
import { DocumentManagementProvider } from '@app/features/account/documentation/document-management.provider';
import { QmxCustomerBillsProvider } from '@app/features/bill-comparison/comparison/qmx-customer-bills.provider';
import { NbaProvider } from '@app/features/bill-comparison/next-best-actions/nba.provider';
import { BrivonaEnergyProvider } from '@app/features/energy/contracts/brivona-energy.provider';
import { FriendPlanProvider } from '@app/features/friend-plan/entries/friend-plan.provider';
import { CatalogPurpouseProvider } from '@app/features/privacy/network-consents/catalog-purpouse.provider';
import { PrivacyManagementProvider } from '@app/features/privacy/network-consents/privacy-management.provider';
import { ThirdPartyConsentModel } from '@app/features/privacy/network-consents/third-party-consent.model';
import { NotifyPendingDocumentProvider } from '@app/features/tariff-change/pending-document/notify-pending-document.provider';
import { ProductTessaronProvider } from '@app/features/tv/tessaron/product-tessaron.provider';
import { UsageReportRootModel } from '@app/features/usage/usage-report/usage-report.model';
import { UsageReportProvider } from '@app/features/usage/usage-report/usage-report.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LoginRootModel } from '@app/signin/identity/login-root.model';
import * as id from '@app/shell/http/resource-paths';
import { accepted, get, inSampleMode, readSample, row, trySamples } from '@testing/sample-mode';

const [DOCUMENT, MOBILE, LANDLINE, ACCOUNT] = ['12345678Z', '600100101', '910100100', '70010001'];

const act = { status: 'Validated' } as CommercialActModel;
const address = { province: 'Madrid', locality: 'Madrid', street: 'Almendro', streetType: 'Calle', number: '14' };
const device = { clusterId: '', sapId: '', brand: '', model: '', gama: '' };
const consent = { id: '', purposeName: 'sim-swap', appId: '1', appName: 'Banco' } as ThirdPartyConsentModel;
const bucketsOf = ({ usageReports }: UsageReportRootModel) =>
  usageReports[0].buckets
    .getAllBuckets()
    .map(({ name, bucketBalances: [balance] }) => [name, balance.usedValue, balance.maxValue]);

const rows = [
  row(
    'the decoder',
    id.ACTIVATION_CONFIGURATION_SERVICE_ID,
    () => get(ServiceProvider).getData(LANDLINE, ServiceQueryType.LISTADISP),
    (services) =>
      services
        .getFirstService()
        .devices.getAllDevices()
        .map(({ modelExternalId }) => modelExternalId),
    ['AKS24'],
  ),
  accepted('an operation on a line', id.ACTIVATION_CONFIGURATION_SERVICE_ID, () =>
    get(ServiceProvider).postData(LANDLINE, [], '1', ServiceQueryType.ELIMINARDISP),
  ),
  row(
    'a switched service',
    id.ACTIVATION_CONFIGURATION_SERVICE_ID,
    () => get(MultipleServicesProvider).postSingleSva(MOBILE, '1', CmsProfile.MOBILE, 'Alta', 'LLAMADA_ESPERA'),
    ({ error }) => error.code,
    0,
  ),
  row(
    'a checked address',
    id.ADDRESS_SERVICE_ID,
    () => get(AddressProvider).postData(address),
    ({ postCode, arvato }) => [postCode, arvato],
    ['28005', expect.stringMatching(/^\d{5} +\d+ +14$/)],
  ),
  accepted('an upload', id.DOCUMENTATION_SERVICE_ID, () =>
    get(DocumentManagementProvider).postDocumentation({ document: DOCUMENT, 'document-type': 'NIF', brand: '' }, []),
  ),
  row(
    'the purposes',
    id.BQTS_CATALOG_PURPOUSE_ID,
    () => get(CatalogPurpouseProvider).getData(),
    (purposes) => purposes.map(({ title, image }) => [title, existsSync(`src/${image}`)]),
    [
      ['Linea en Roaming', true],
      ['Localización en Linea', true],
    ],
  ),
  row(
    'a privacy profile',
    id.PRIVACY_MANAGEMENT_API,
    () => get(PrivacyManagementProvider).modifyCreatedPrivacyManagement(MOBILE, consent, true),
    String,
    '19',
  ),
  row(
    'the energy contracts',
    id.BRIVONA_ENERGY_ID,
    () => get(BrivonaEnergyProvider).getData(),
    (contracts) => contracts.map((each) => [each.state, each.termination_date, each.additional_services.length]),
    [
      ['terminated', '21/01/2026', 0],
      ['draft', '', 2],
    ],
  ),
  row(
    'the invited friends',
    id.FRIEND_PLAN_ID,
    () => get(FriendPlanProvider).getData(DOCUMENT),
    ({ listIndividuals }) => listIndividuals.map(({ individuals }) => individuals.map(({ status }) => status).join()),
    ['Finalizado,Finalizado', 'Finalizado', 'Cancelado', 'Finalizado'],
  ),
  row(
    'a guest',
    id.FRIEND_PLAN_ID,
    () => get(FriendPlanProvider).getDataCheckIndividual(DOCUMENT),
    (guest) => guest?.status,
    'PDTE_CONTRATACION',
  ),
  accepted('an invitation', id.FRIEND_PLAN_ID, () =>
    get(FriendPlanProvider).postData(DOCUMENT, '01234567L', '600200201'),
  ),
  row(
    'the delivery places',
    id.GEOGRAPHIC_SERVICE_ID,
    () =>
      get(GeographicSiteProvider).getData({ customerId: '', vapId: '', city: '', postCode: '', shipment: 'device' }),
    (sites) =>
      [sites.getMessenger(), ...sites.getAllOffice(), sites.getPostOfficeMailbox()].map(
        ({ shippingCost }) => shippingCost,
      ),
    ['12.04', '9.0', '9.0', '9.0', '9.0', '12.04'],
  ),
  row(
    'a new act',
    id.MICREPOSITORYBV_ID,
    () => get(CommercialActProvider).postData(act),
    ({ id, hash }) => [id, hash],
    ['7210106', 'hash del createPost'],
  ),
  row(
    'an updated act',
    id.MICREPOSITORYBV_ID,
    () => get(CommercialActProvider).putDataUpdate(act, '7210106'),
    ({ hash }) => hash,
    'hash del updatePut',
  ),
  row(
    'the orders',
    id.PRODUCT_ORDERING_SERVICE_ID,
    () => get(ProductOrderProvider).multipleGetData([ACCOUNT], DOCUMENT),
    ({ orders }) =>
      orders.map(({ state, plan, hasSim, trackingNumber }) => [state, plan, hasSim, trackingNumber.length]),
    [
      ['EN CURSO', 'Fibra 600 Mb', true, 22],
      ['FINALIZADO', 'Tarifa Vuela 20 GB', false, 0],
    ],
  ),
  accepted('an order without an action', id.PRODUCT_ORDERING_SERVICE_ID, () =>
    get(ProductOrderProvider).postData({ phoneNumbers: [MOBILE] }),
  ),
  accepted('a new bonus', id.PRODUCT_ORDERING_SERVICE_ID, () =>
    get(ProductOrderProvider).postData({ phoneNumbers: [MOBILE], action: 'ALTA' }),
  ),
  accepted('a patch', id.PRODUCT_ORDERING_MNG_SERVICE_ID, () =>
    get(ProductOrderingMngProvider).patchData(LANDLINE, {
      type: '',
      channel: '',
      offering: { id: '', name: '' },
      relatedParty: { id: '' },
    }),
  ),
  row(
    'the insurable devices',
    id.PRODUCT_ORDERING_SERVICE_ID,
    () => get(ProductOrderProvider).getData(ProductOrderStateQuery.SEGURO_MOVIL_CONTRATABLE, [MOBILE]),
    ({ productOrder }) => productOrder.map(({ id, orderItem }) => [id, orderItem.map(({ type }) => type).join()]),
    [
      ['356789012345678', 'Pantalla,Global'],
      [expect.any(String), 'Multimedia Global'],
    ],
  ),
  row(
    'the insurance on offer',
    id.PRODUCT_OFFERING_SERVICE_ID,
    () => get(ProductOfferingProvider).getDataRequestOfferingMobileInsurance(MOBILE, device),
    (offers) =>
      offers
        .getProductById('idCluster')
        ?.productOfferingPrice.getAllPrices()
        .map(({ taxIncludedAmount }) => taxIncludedAmount),
    [0, 6, 0, 0, 11],
  ),
  row(
    'the faults of the network',
    id.INTERACTION_SERVICE_ID,
    () => get(InteractionProvider).getData('fixed', DOCUMENT, LANDLINE, InteractionQueryType.MASSIVE_INCIDENCE),
    (answer) => [
      answer.interactions.length,
      answer.getInteractionsByStatus().length,
      answer.getInteractionTypeByPriority(),
    ],
    [6, 1, '1'],
  ),
  row(
    'a posted interaction',
    id.INTERACTION_SERVICE_ID,
    () => get(InteractionProvider).postCancel(DOCUMENT, MOBILE, 'mobile', 'BAJA'),
    ({ isRefused }) => isRefused,
    false,
  ),
  row(
    'the invitation to notifications',
    id.INTERACTION_SERVICE_ID,
    () => get(InteractionProvider).postDataInteractionFomento('all', DOCUMENT),
    ({ error, interactions }) => [error.code, interactions[0].wzqModifyDate],
    [6, '25-02-2024'],
  ),
  row(
    'the changed bill',
    id.NBA_POMEL_ID,
    () => get(NbaProvider).getListNba('1', DOCUMENT),
    ([action]) => [action.idNba, action.idCodeAccount, action.valueQuantityDifference],
    [1100000, ACCOUNT, -5.23],
  ),
  row(
    'two bills compared',
    id.QMX_CUSTOMER_BILLS_ID,
    () => get(QmxCustomerBillsProvider).getCustomerBills(DOCUMENT, ACCOUNT, ''),
    (bills) => [
      bills.filterType('line').length,
      ...bills.filterType('total').flatMap(({ firstFee, secondFee, color }) => [firstFee, secondFee, color]),
    ],
    [3, '22,89', '17,66', '#08a800'],
  ),
  row(
    'the inbox',
    id.NOTIFICATIONS_ID,
    () => get(NotificationDataProvider).doGetDataRequest(MOBILE, DOCUMENT, ''),
    (inbox) => inbox.getMessagesFilteredByDate(1).map((message) => message.isMessageRead()),
    [false, ...Array(19).fill(true)],
  ),
  accepted('a read message', id.NOTIFICATIONS_ID, () =>
    get(NotificationDataProvider).doPostReadDataRequest(MOBILE, '0'),
  ),
  row(
    'the television',
    id.PRODUCT_INVENTORY_SERVICE_ID,
    () => get(ProductInventoryProvider).getData(DOCUMENT, LANDLINE),
    ({ product }) => [
      product.getServiceTelevisionTv(TvServiceType.BRAND)?.status,
      product
        .getTvChannels()
        .map(({ characteristics }) => characteristics.getCharacteristicByName('precioBaseCanal')?.value),
    ],
    ['CONTRATADO', ['4.95', '5.0']],
  ),
  row(
    'the platforms',
    id.TESSARON_PRODUCT_INVENTORY_ID,
    () => get(ProductTessaronProvider).getCheckBasicSubscriptions(LANDLINE),
    ({ products }) => products.map(({ productOffering, idParent, status }) => [productOffering.id, idParent, status]),
    [
      ['1.2.3.1', '1.2.3', 'pendingActive'],
      ['1.2.1.2', '1.2.1', 'pendingActive'],
    ],
  ),
  row(
    'a mobile’s usage',
    id.USAGE_REPORT_SERVICE_ID,
    () => get(UsageReportProvider).getData(MOBILE, CmsProfile.MOBILE),
    bucketsOf,
    [
      ['TPIlimitado', 0, 0],
      ['TPlana1GB', 5.44, 1024],
      ['TPIlimitado', 0, 0],
    ],
  ),
  row(
    'a modem’s usage',
    id.USAGE_REPORT_SERVICE_ID,
    () => get(UsageReportProvider).getData('610100103', CmsProfile.BROADBAND),
    bucketsOf,
    [['TPBAM', 0, 0]],
  ),
  row(
    'the coverage test',
    id.TEST_MANAGEMENT_ID,
    () => get(TestManagementProvider).postDataCoverage(MOBILE, '1001', { latitude: 40, longitude: -3 }),
    (test) => [test.getServiceTestCharacteristicByName('RESULTCODE')?.value, test.relatedEntity[0].ticketCategory],
    ['KO_IMSI_MSISDN_1', 'Massive'],
  ),
  row(
    'an encrypted token',
    id.TOKEN_MANAGEMENT_ID,
    () => get(TokenManagementProvider).postData(new TokenManagementRequestModel()),
    ({ token }) => token,
    expect.stringMatching(/^\d{8}$/),
  ),
  row(
    'the receivers of an eSIM’s code',
    id.QMX_TOKEN_VALIDATION_ESIM_ID,
    () => get(QmxTokenValidationProvider).getDataEsim(DOCUMENT),
    (receivers) => [...receivers].map(([type, values]) => [type, values.length]),
    [
      ['msisdn', 2],
      ['phoneportable', 1],
      ['email', 1],
    ],
  ),
  row(
    'the receivers of any other code',
    id.QMX_TOKEN_VALIDATION_ID,
    () => get(QmxTokenValidationProvider).getData({ brand: '', document: DOCUMENT, segment: '', ofuscado: false }),
    ({ multipleTokenReceivers }) => multipleTokenReceivers.value,
    [MOBILE],
  ),
];

describe('the stored samples', () => {
  trySamples(rows);

  it('let the pending document fail', async () => {
    const read = () => get(NotifyPendingDocumentProvider).getDataNotifyPendingDocument('1', 'APP', '1', 'hash');
    await expect(inSampleMode(id.NOTIFYPENDINGDOCUMENT_ID, read)).rejects.toThrow('could not be written');
  });

  it('that no request names are read by their models', () => {
    const orderOf = (suffix: string) =>
      new ProductOrderResponseModel(readSample(id.PRODUCT_ORDERING_SERVICE_ID + suffix)).productOrder[0];
    const insured = (suffix: string) =>
      orderOf(suffix).orderItem.map(({ state, orderItemPrice }) => [
        state,
        orderItemPrice.orderItemPriceAlterations.length,
      ]);

    expect(insured('getInsured')).toEqual([
      ['ACEPTADO', 1],
      ['PENDIENTE', 0],
    ]);
    expect(insured('getInsuredWithoutStates')).toEqual([
      ['', 1],
      ['', 0],
    ]);
    const { note, devices } = orderOf('GetInstallation');
    expect([note.length, ...devices.map(({ product }) => product.href)]).toEqual([2, 'ROUTER FTTH', 'TERMINAL_MOVIL']);
    expect(new LoginRootModel().deserialize(readSample('signInRefusal')).loginError.code).toBe(138);
  });
});
