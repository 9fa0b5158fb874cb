import { readOptionalDate } from '@app/shell/json/read-date';
import { Json, readList, readRecord, readText, readTexts } from '@app/shell/json/read-json';
import { ProductOrderErrorModel } from '../order-error.model';
import {
  ProductOrderItemModel,
  ProductOrderNoteModel,
  ProductOrderPlaceModel,
  ProductOrderRelatedPartyModel,
  readNote,
  readPlace,
  readRelatedParty,
} from './product-order-item.model';

/** The item about the line or service itself; all others are devices that come with it. */
export const MAIN_ITEM_ID = '1';

const SIM_KINDS = ['SIM', 'SIM VOZ+DATOS'];
const SIM_ON_ITS_WAY = ['EQADMIBUZON', 'EQRECLI'];

/** The devices that travel together. */
interface ProductOrderItemGroupModel {
  /** Their tracking number. */
  readonly id: string;
  readonly pOrderItemModelGroup: readonly ProductOrderItemModel[];
}

/**
 * One order. Other reads borrow its shape: in a timeline most texts hold counts of days and steps, and in the
 * insurance reads it is a device, with the IMEI as `id` and an item for each offer.
 */
export class ProductOrderModel {
  readonly id: string;
  readonly description: string;
  readonly category: string;
  readonly state: string;
  readonly type: string;
  readonly priority: string;
  readonly baseType: string;
  /** "2024-07-08 11:27:32:000", in local time. */
  readonly orderDate: string;
  /** "DD/MM/YYYY" once it is completed. */
  readonly completionDate: string;
  /** The day of the portability, or "Sin portabilidad". */
  readonly expectedCompletionDate: string;
  readonly requestedCompletionDate: string;
  /** The contact person's phone number. */
  readonly notificationContact: string;
  readonly billingAccount: { id: string };
  readonly relatedParty: ProductOrderRelatedPartyModel[];
  readonly note: ProductOrderNoteModel[];
  readonly orderItem: ProductOrderItemModel[];

  // Of an insurable device
  readonly idSAP: string;
  readonly modelo: string;
  readonly gama: string;
  readonly idCluster: string;
  readonly fechaIniPromo: string;
  readonly fechaFinPromo: string;

  constructor(json?: Json) {
    const order = readRecord(json);
    this.id = readText(order['id']);
    this.description = readText(order['description']);
    this.category = readText(order['category']);
    this.state = readText(order['state']);
    this.type = readText(order['type']);
    this.priority = readText(order['priority']);
    this.baseType = readText(order['baseType']);
    this.orderDate = readText(order['orderDate']);
    this.completionDate = readText(order['completionDate']);
    this.expectedCompletionDate = readText(order['expectedCompletionDate']);
    this.requestedCompletionDate = readText(order['requestedCompletionDate']);
    this.notificationContact = readText(order['notificationContact']);
    this.billingAccount = readTexts(order['billingAccount'], ['id']);
    this.relatedParty = readList(order['relatedParty'], readRelatedParty);
    this.note = readList(order['note'], readNote);
    this.orderItem = readList(order['orderItem'], (item) => new ProductOrderItemModel(item));
    this.idSAP = readText(order['idSAP']);
    this.modelo = readText(order['modelo']);
    this.gama = readText(order['gama']);
    this.idCluster = readText(order['idCluster']);
    this.fechaIniPromo = readText(order['fechaIniPromo']);
    this.fechaFinPromo = readText(order['fechaFinPromo']);
  }

  /** An empty item where none has that id. */
  getOrderItemById(id: string): ProductOrderItemModel {
    return this.orderItem.find((item) => item.id === id) ?? new ProductOrderItemModel();
  }

  getOrderItemsByExternalId(trackingNumber: string): ProductOrderItemModel[] {
    return this.devices.filter(({ wzqExternalId }) => wzqExternalId === trackingNumber);
  }

  getDevicesGroupByExternalId(trackingNumber: string): ProductOrderItemModel[] {
    return this.getOrderItemsByExternalId(trackingNumber);
  }

  getAllProductOrderModelGroupedByExternalId(trackingNumber: string): ProductOrderItemGroupModel {
    return { id: trackingNumber, pOrderItemModelGroup: this.getOrderItemsByExternalId(trackingNumber) };
  }

  /** An empty note where none has that author. */
  getNoteByAuthor(author: string): ProductOrderNoteModel {
    return this.note.find((note) => note.author === author) ?? readNote();
  }

  get mainItem(): ProductOrderItemModel {
    return this.getOrderItemById(MAIN_ITEM_ID);
  }

  get devices(): ProductOrderItemModel[] {
    return this.orderItem.filter(({ id }) => id !== MAIN_ITEM_ID);
  }

  get phoneNumber(): string {
    return this.mainItem.product.getProductCharacteristicByName('TELEFONO')?.value ?? '';
  }

  /** The name of what was ordered. */
  get plan(): string {
    return this.mainItem.product.productRelationship.at(0)?.product.name ?? '';
  }

  get contactName(): string {
    return this.mainItem.product.getRelatedPartyContact().name;
  }

  /** Where it is delivered. */
  get address(): ProductOrderPlaceModel {
    return this.mainItem.product.place.at(0) ?? readPlace();
  }

  get trackingNumber(): string {
    return this.devices.find(({ wzqExternalId }) => wzqExternalId)?.wzqExternalId ?? '';
  }

  /** Until when the portability may be cancelled, in `date`, and what to know of that, in `text`. */
  get deadline(): ProductOrderNoteModel {
    return this.getNoteByAuthor('Fecha límite de cancelación');
  }

  /** None while it is "Sin confirmar", or anything else but an ISO date. A day without a time counts to its end. */
  get deadlineDate(): Date | undefined {
    const { date } = this.deadline;
    if (!/^\d{4}-\d\d-\d\d/.test(date)) return undefined;
    return readOptionalDate(date.length === 'YYYY-MM-DD'.length ? `${date}T23:59:59` : date);
  }

  /** "" where cancelling costs nothing. */
  get penaltyAmount(): string {
    return this.getNoteByAuthor('Importe de penalización').text;
  }

  /** Whether it goes to a post office. */
  get hasEstafeta(): boolean {
    return this.address.name === 'DIRECCION ENVIO ESTAFETA';
  }

  /** Whether it goes to an address that the customer gave. */
  get hasDireccionEnvio(): boolean {
    return this.address.name === 'DIRECCION ENVIO';
  }

  get hasPortability(): boolean {
    return this.expectedCompletionDate !== 'Sin portabilidad' && this.note.length > 0;
  }

  get isEsim(): boolean {
    return this.mainItem.type === 'ESIM';
  }

  /** Each has to be activated by itself. */
  get sims(): ProductOrderItemModel[] {
    return this.orderItem.filter(({ product }) => SIM_KINDS.includes(product.href));
  }

  get hasSim(): boolean {
    return this.sims.length > 0;
  }

  /** A card that has been sent and waits to be activated. */
  get hasSimInProgress(): boolean {
    return this.orderItem.some(({ state }) => SIM_ON_ITS_WAY.includes(state));
  }
}

/** The answer of a read. It may report a failure, or hold all it has to say, in `error`. */
export class ProductOrderResponseModel {
  readonly productOrder: ProductOrderModel[];
  readonly error: ProductOrderErrorModel;

  constructor(json?: Json) {
    const answer = readRecord(json);
    this.productOrder = readList(answer['productOrder'], (order) => new ProductOrderModel(order));
    this.error = new ProductOrderErrorModel(answer['error']);
  }

  /** All but those of an eSIM, which have a screen of their own. */
  getAllProductsOrder(): ProductOrderModel[] {
    return this.productOrder.filter(({ isEsim }) => !isEsim);
  }

  getAllEsimProductsOrder(): ProductOrderModel[] {
    return this.productOrder.filter(({ isEsim }) => isEsim);
  }

  getAllSimProductsOrder(): ProductOrderModel[] {
    return this.productOrder.filter(({ hasSim }) => hasSim);
  }
}
