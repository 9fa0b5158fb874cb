/*
 * Builds the PUT bodies that change the address, contact, date, appointment or complaint of an
 * order. They take one of two roads: `forMainItem` changes the line's own item, `forEachDevice`
 * repeats one change for the devices named in the reference. The functions only build data and
 * send nothing, and empty values may stay in, since they are left out on sending.
 */
import { OrderDataParamsModel } from './order-params';
import { OrderItemRequest, PlaceRequest, ProductOrderPutRequestModel, ProductRequest } from './order-requests';
import { MAIN_ITEM_ID } from './product-order.model';

// The bodies of `ProductOrderProvider.putData` that change an order in progress.

export interface OrderReference extends OrderDataParamsModel {
  /**
   * Goes out as `externalId` just as it is, with its dash.
   */
  documentId: string;
}

/** Province, floor, block, portal, role and staircase are codes. */
export interface OrderAddress {
  localityId: string;
  localityName: string;
  provinceId: string;
  streetId: string;
  streetName: string;
  streetType: string;
  streetNumber: string;
  floor: string;
  postCode: string;
  blockType: string;
  portal: string;
  role: string;
  staircase: string;
  letter: string;
}

export interface OrderContact {
  name: string;
  surname: string;
  phoneNumber: string;
  documentType: string;
  documentNumber: string;
}

const phoneCharacteristic = (value: string) => [{ name: 'TELEFONO', value }];

/**
 * Ignores the device lists, so a reference without devices will do.
 */
const forMainItem = ({ orderId, documentId }: OrderReference, product: ProductRequest) => ({
  id: orderId,
  externalId: documentId,
  orderItem: [{ id: MAIN_ITEM_ID, product }],
});

/**
 * Pairs item and product ids by position, so both lists must have the same order. `product` is set
 * after `...change`; the other way round, the change's own product would replace the merged one
 * and lose the id. Without devices, the list of items is empty.
 */
const forEachDevice = (order: OrderReference, change: OrderItemRequest): ProductOrderPutRequestModel => ({
  id: order.orderId,
  externalId: order.documentId,
  orderItem: order.devicesIds.map((id, position) => ({
    id,
    ...change,
    product: { id: order.devicesProductIds[position], ...change.product },
  })),
});

export function addressOrderRequest(
  order: OrderReference,
  phoneNumber: string,
  address: OrderAddress,
): ProductOrderPutRequestModel {
  // Share one text: portal "1" and letter "B" give "1, B", the letter alone gives ", B", and
  // neither gives an empty text.
  const { portal, letter } = address;
  const place: PlaceRequest = {
    id: address.streetId,
    type: address.blockType,
    city: address.localityName,
    country: 'España',
    postCode: address.postCode,
    streetType: address.streetType,
    stateOrProvince: address.provinceId,
    streetName: address.streetName,
    streetNr: address.streetNumber,
    // "Sin planta"
    floorNumber: address.floor || 'SP',
    apartmentNumber: portal || letter ? `${portal}, ${letter}` : '',
    role: address.role,
    wzqIDsource: address.localityId,
    staircaseNumber: address.staircase,
  };
  // The line is a party of the order itself, whereas the contact person below is a party of the
  // product.
  return { ...forMainItem(order, { place: [place] }), relatedParty: [{ id: phoneNumber, referredType: 'TELEFONO' }] };
}

export const orderContactRequest = (order: OrderReference, contact: OrderContact): ProductOrderPutRequestModel =>
  forMainItem(order, {
    productCharacteristic: phoneCharacteristic(contact.phoneNumber),
    relatedParty: [
      { id: contact.documentNumber, referredType: contact.documentType, name: `${contact.surname}, ${contact.name}` },
    ],
  });

/** The date as "YYYY-MM-DD HH:mm:ss.SSS". */
export const expectedCompletionDateRequest = (order: OrderReference, expectedCompletionDate: string) =>
  forEachDevice(order, { expectedCompletionDate });

export const appointmentDeviceRequest = (order: OrderReference, timeSlot: string) =>
  forEachDevice(order, { appointment: timeSlot });

/** The type of an item about which the customer has complained. */
export const COMPLAINT = 'Reclamacion';

export const deviceComplaintRequest = (order: OrderReference) => forEachDevice(order, { type: COMPLAINT });

/**
 * This product has no id of its own, so each device keeps the one from the reference.
 */
export const contactDeviceRequest = (order: OrderReference, name: string, phoneNumber: string) =>
  forEachDevice(order, {
    product: { productCharacteristic: phoneCharacteristic(phoneNumber), relatedParty: [{ name }] },
  });

/** The backend takes an address for one device at a time: the first. */
export const addressDeviceRequest = (order: OrderReference, place: PlaceRequest, extraInformation: string) =>
  forEachDevice(
    { ...order, devicesIds: order.devicesIds.slice(0, 1) },
    { product: { productCharacteristic: [{ name: 'INFO ADICIONAL', value: extraInformation }], place: [place] } },
  );
