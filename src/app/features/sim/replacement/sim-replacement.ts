import { FlowKind } from '@app/cms/flow/flow';
import { BlockLine } from '@app/customer/active-line/block-line';
import { DeliverySiteType } from '@app/domain/orders/delivery-sites/geographic-site.model';
import { SimReasonCode } from '@app/domain/orders/delivery-sites/geographic-site.provider';
import { PlaceRequest, ProductOrderPostRequestModel } from '@app/domain/orders/product-order/order-requests';
import { keptEvenIfEmpty } from '@app/domain/orders/write-body';

export const SimManagementConstants = {
  category: 'REEMPLAZO_SIM',
  replacementReasonStole: 'ROBO',
  replacementReasonFault: 'AVERIA',
  replacementReasonOther: 'FORMATO',
  formatPhysicalSim: 'SIM',
  formatEsim: 'ESIM',
} as const;

/** Reason, format, delivery or contacts, summary. */
export const REPLACEMENT_STEPS = 4;

/** Who orders, and for which line. */
export interface SimHolder {
  externalId: string;
  fullName: string;
  /** The backend knows the line by this alone. */
  orderItemId: string;
}

/** How a card reaches the customer. */
export interface SimDelivery {
  sendTypeName: DeliverySiteType;
  /** The method, its price and its address as the customer read them. */
  sendType: string;
  totalCost: string;
  address: string;
  officeId?: string;
  pickupPointId?: string;
}

/** Where the data of an eSIM go. Either may be empty. */
interface EsimContacts {
  mail: string;
  phoneNumber: string;
  /** The customer typed one of them in place of their own. */
  isEdited: boolean;
}

/** What the customer has chosen so far. */
export interface SMStorageDataModel {
  line: BlockLine;
  /** The reason's code, and its label. */
  state: string;
  replacementReason: string;
  /** The format's code, and its label. */
  type?: string;
  format?: string;
  holder?: SimHolder;
  /** The third step leaves one of these two. */
  delivery?: SimDelivery;
  contacts?: EsimContacts;
}

export const simReplacementFlow = new FlowKind<SMStorageDataModel>();

/** The record for a third step; none for the step of another format than the chosen one, which a link may open. */
export const recordFor = (format: string, record?: SMStorageDataModel): SMStorageDataModel | undefined =>
  record?.type === format ? record : undefined;

const subtypes: Record<string, SimReasonCode> = {
  [SimManagementConstants.replacementReasonStole]: SimReasonCode.ROBO,
  [SimManagementConstants.replacementReasonFault]: SimReasonCode.AVERIA,
  [SimManagementConstants.replacementReasonOther]: SimReasonCode.DUPLICADO_PDV,
};

/** The price of a delivery depends on why the card is replaced. */
export const getOperationSubtype = ({ state }: SMStorageDataModel): SimReasonCode =>
  subtypes[state] ?? SimReasonCode.DEFAULT;

function placesOf({ delivery, contacts }: SMStorageDataModel): PlaceRequest[] {
  if (!delivery) {
    return [
      { id: keptEvenIfEmpty(contacts?.mail ?? ''), type: 'direccionEmail' },
      { id: keptEvenIfEmpty(contacts?.phoneNumber ?? ''), type: 'telefonoSMS' },
    ];
  }
  const type = delivery.sendTypeName === DeliverySiteType.MENSAJERO ? 'direccionCliente' : 'direccionLogistica';
  // "0" stands for the customer's own address.
  return [{ id: delivery.officeId ?? delivery.pickupPointId ?? '0', type }];
}

export function createPostRequest(record: SMStorageDataModel, holder: SimHolder): ProductOrderPostRequestModel {
  return {
    externalId: holder.externalId,
    category: SimManagementConstants.category,
    type: record.type,
    state: record.state,
    orderItem: [
      { id: holder.orderItemId, appointment: record.delivery?.sendTypeName, product: { place: placesOf(record) } },
    ],
  };
}
