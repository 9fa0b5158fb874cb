/** Keys of the map through which the screens of one flow hand data to each other. */
export const SharedNavParamKey = {
  detailedUsageTypeSegmentSelected: 'detailedUsageTypeSegmentSelected:data',
  moreInfoPolicyPrivacy: 'privacyMoreInfoDescription',
  customTitleFromMicro: 'customTitleFromMicro',
  wifiDeviceComponent: 'wifiDeviceComponent',
  devicesStatusComponent: 'devicesStatusComponent',
  cancelPortability: 'cancelPortability',
  nameComercialContractedProduct: 'nameComercialContractedProduct',
  wifiConfigurationComponent: 'wifiConfigurationComponent',
  wifiChangeNameComponent: 'wifiChangeNameComponent',
  idProductMoreInfo: 'id',
  invoice: 'invoice',
  listContractServicesAgrupations: 'listContractServicesAgrupations',
  modifyOrderContactData: 'modifyOrderContactData',
  autocomplete: 'autocomplete',
  documentNewPassword: 'documentNewPassword',
  emailMsisdnPassword: 'emailMsisdnPassword',
  tokenNewPassword: 'tokenNewPassword',
  newPasswordUserId: 'newPasswordUserId',
  changePasswordId: 'changePasswordId',
  /** Not empty when that id is a passport's. */
  changePasswordPassport: 'changePasswordPassport',
  agrupation: 'agrupation',
  weakPassword: 'weakPassword',
  simOrder: 'simOrder',
  msisdn: 'msisdn',
  cvProduct: 'cvProduct',
  customerBillIdBajaTarget: 'customerBillSelected:baja:target',
  checkLastInvoice: 'checkLastInvoice',
  shareGigasPhoneNumber: 'shareGigasPhoneNumber',
  priorityCampaignAlert: 'priorityCampaignAlert',
  mobileInsurance: 'mobileInsurance',
  tamselTv: 'tamselTv',
  contractTamselTvService: 'contractTamselTvService',
  actuallityCycleForChange: 'actuallityCycleForChange',
  selectedCycleForDetails: 'selectedCycleForDetails',
  cycleInTransit: 'cycleInTransit',
  cycleForChange: 'cycleForChange',
  serviceTvContract: 'serviceTvContract',
  targetsByChannels: 'targetsByChannels',
  idChannelCancel: 'idChannelCancel',
  phoneNumberUnsubscribe: 'phoneNumberUnsubscribe',
  nbaInvoiceModel: 'nbaInvoiceModel',
  purpose: 'purpose',
  lineOpenGatewey: 'lineOpenGatewey',
  nodrevoAvailable: 'nodrevoAvailable',
  channelId: 'channelId',
  billinAccount: 'billinAccount',
  transferOfAddress: 'transferOfAddress',
  valueIdService: 'valueIdService',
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
