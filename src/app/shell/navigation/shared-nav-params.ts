import { navParam } from './nav-param';

/** Keys of the map through which screens hand data to each other. Where that is a feature's model, it types the key. */
export const SharedNavParamKey = {
  detailedUsageTypeSegmentSelected: navParam<DetailedUsageTypeSelection>('detailedUsageTypeSegmentSelected:data'),
  moreInfoPolicyPrivacy: navParam<string>('privacyMoreInfoDescription'),
  customTitleFromMicro: navParam<string>('customTitleFromMicro'),
  /** The page opens once more, for the next step of its form. */
  isNextStep: navParam<boolean>('isNextStep'),
  wifiDeviceComponent: 'wifiDeviceComponent',
  devicesStatusComponent: 'devicesStatusComponent',
  cancelPortability: 'cancelPortability',
  nameComercialContractedProduct: navParam<string>('nameComercialContractedProduct'),
  wifiConfigurationComponent: 'wifiConfigurationComponent',
  wifiChangeNameComponent: 'wifiChangeNameComponent',
  idProductMoreInfo: navParam<string>('id'),
  /** A bill's id, and for the page that sends it also its title. */
  invoice: navParam<string>('invoice'),
  invoiceTitle: navParam<string>('invoiceTitle'),
  listContractServicesAgrupations: 'listContractServicesAgrupations',
  modifyOrderContactData: 'modifyOrderContactData',
  autocomplete: 'autocomplete',
  documentNewPassword: navParam<string>('documentNewPassword'),
  emailMsisdnPassword: navParam<string>('emailMsisdnPassword'),
  tokenNewPassword: navParam<string>('tokenNewPassword'),
  newPasswordUserId: navParam<string>('newPasswordUserId'),
  changePasswordId: navParam<string>('changePasswordId'),
  /** Not empty when that id is a passport's. */
  changePasswordPassport: navParam<string>('changePasswordPassport'),
  weakPassword: navParam<string>('weakPassword'),
  simOrder: 'simOrder',
  simOrderQR: 'simOrderQR',
  msisdn: navParam<string>('msisdn'),
  operationSubtypeNumber: navParam<string>('operationSubtypeNumber'),
  cvProduct: 'cvProduct',
  customerBillIdBajaTarget: navParam<string>('customerBillSelected:baja:target'),
  shareGigasPhoneNumber: 'shareGigasPhoneNumber',
  mobileInsurance: 'mobileInsurance',
  tamselTv: navParam<string>('tamselTv'),
  actuallityCycleForChange: navParam<BillingCycleId>('actuallityCycleForChange'),
  selectedCycleForDetails: navParam<BillingCycleId>('selectedCycleForDetails'),
  cycleInTransit: navParam<boolean>('cycleInTransit'),
  cycleForChange: navParam<BillingCycleId>('cycleForChange'),
  serviceTvContract: 'serviceTvContract',
  targetsByChannels: 'targetsByChannels',
  idChannelCancel: navParam<string>('idChannelCancel'),
  phoneNumberUnsubscribe: navParam<string>('phoneNumberUnsubscribe'),
  idUnsubscribeUpdate: navParam<string>('idUnsubscribeUpdate'),
  nbaInvoiceModel: 'nbaInvoiceModel',
  purpose: 'purpose',
  lineOpenGatewey: navParam<string>('lineOpenGatewey'),
  nodrevoAvailable: 'nodrevoAvailable',
  channelId: 'channelId',
  billinAccount: navParam<string>('billinAccount'),
  billingAccountId: navParam<string>('billingAccountId'),
  valueIdService: navParam<string>('valueIdService'),
  energyProductSelected: 'energyProductSelected',
} as const;

export enum ConsumptionType {
  data = 'data',
  voice = 'voice',
  sms = 'sms',
  tv = 'tv',
}

/** The billing cycles, named after the day of the month on which they start. */
export enum BillingCycleId {
  CICLO1 = 'CICLO_1',
  CICLO8 = 'CICLO_8',
  CICLO15 = 'CICLO_15',
  CICLO22 = 'CICLO_22',
}

/** Tells the usage screen which segment to open. */
export class DetailedUsageTypeSelection {
  constructor(readonly consumptionType = ConsumptionType.voice) {}
}
