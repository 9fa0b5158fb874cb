/*
 * Turns the untyped JSON of an order's items into typed models, so that the rest of the program
 * reads plain fields instead of raw answers. Small reader functions each pick the keys of one
 * part, and the exported types are derived from what those functions return. The item's
 * constructor hands nested parts to these readers and builds its product, which does the same for
 * its own lists. All reading happens during construction; the lookups afterwards only search the
 * lists already filled.
 */
import { Json, readList, readNumber, readRecord, readText, readTexts } from '@app/shell/json/read-json';

/** The author is the note's key. In a timeline each note is a step. */
export const readNote = (json?: Json) => readTexts(json, ['text', 'date', 'author', 'name']);
/**
 * Derived from the reader, so a key added to its list becomes a field here without a second
 * declaration.
 */
export type ProductOrderNoteModel = ReturnType<typeof readNote>;

/**
 * The JSON is optional because a call without it supplies the empty party that
 * `getRelatedPartyContact` falls back on.
 */
export const readRelatedParty = (json?: Json) => readTexts(json, ['id', 'name', 'role', 'referredType']);
export type ProductOrderRelatedPartyModel = ReturnType<typeof readRelatedParty>;

const readOffering = (json?: Json) => readTexts(json, ['name', 'id', 'href']);
export type ProductOrderOfferingModel = ReturnType<typeof readOffering>;

const readCharacteristic = (json: Json) => readTexts(json, ['name', 'value']);
export type ProductOrderCharacteristicModel = ReturnType<typeof readCharacteristic>;

/**
 * The related product sits one level deeper, so it is read from its own record: `{ type, id,
 * product: { id, name } }` keeps that nesting.
 */
const readRelationship = (json: Json) => ({
  ...readTexts(json, ['type', 'id']),
  product: readTexts(readRecord(json)['product'], ['id', 'name']),
});
type ProductOrderRelationshipModel = ReturnType<typeof readRelationship>;

/**
 * Called without JSON, it gives the empty place that an order's `address` returns when its main
 * item has none.
 */
export const readPlace = (json?: Json) =>
  readTexts(json, [
    'id',
    'name',
    'type',
    'city',
    'country',
    'postCode',
    'streetType',
    'stateOrProvince',
    'streetName',
    'streetNr',
    'floorNumber',
    'apartmentNumber',
    'role',
    'wzqIDsource',
    'staircaseNumber',
  ]);
export type ProductOrderPlaceModel = ReturnType<typeof readPlace>;

const readPrice = (json: Json) => ({
  ...readTexts(json, ['name', 'description', 'unitOfMeasure', 'recurringChargePeriod', 'priceType']),
  price: readNumber(readRecord(json)['price']),
});

/** A discount or a promotion. */
const readPriceAlteration = (json: Json) => ({
  ...readPrice(json),
  applicationDuration: readNumber(readRecord(json)['applicationDuration']),
  priority: readNumber(readRecord(json)['priority']),
});
export type ProductOrderPriceAlterationModel = ReturnType<typeof readPriceAlteration>;

/**
 * The answer's key is singular, `orderItemPriceAlteration`, while the model's field is plural; the
 * two must not be swapped.
 */
const readItemPrice = (json: Json) => ({
  ...readPrice(json),
  orderItemPriceAlterations: readList(readRecord(json)['orderItemPriceAlteration'], readPriceAlteration),
});
type ProductOrderItemPriceModel = ReturnType<typeof readItemPrice>;

class ProductOrderProductModel {
  readonly id: string;
  readonly name: string;
  readonly wzqProductType: string;
  /** For a device, its kind, such as "SIM VOZ+DATOS". */
  readonly href: string;
  readonly state: string;
  readonly productCharacteristic: ProductOrderCharacteristicModel[];
  /**
   * The order takes its `plan` from the first entry, so the order of this list matters.
   */
  readonly productRelationship: ProductOrderRelationshipModel[];
  readonly relatedParty: ProductOrderRelatedPartyModel[];
  readonly place: ProductOrderPlaceModel[];

  constructor(json?: Json) {
    const product = readRecord(json);
    this.id = readText(product['id']);
    this.name = readText(product['name']);
    this.wzqProductType = readText(product['wzqProductType']);
    this.href = readText(product['href']);
    this.state = readText(product['state']);
    this.productCharacteristic = readList(product['productCharacteristic'], readCharacteristic);
    this.productRelationship = readList(product['productRelationship'], readRelationship);
    this.relatedParty = readList(product['relatedParty'], readRelatedParty);
    this.place = readList(product['place'], readPlace);
  }

  /**
   * The first match wins, and the name must match in case too. Without one the result is
   * undefined, which callers have to handle, as `phoneNumber` does with an empty text.
   */
  getProductCharacteristicByName(name: string): ProductOrderCharacteristicModel | undefined {
    return this.productCharacteristic.find((characteristic) => characteristic.name === name);
  }

  getRelatedPartyContact(): ProductOrderRelatedPartyModel {
    // Only the role's case is ignored: "Contacto" becomes "CONTACTO" and matches. The empty party
    // as fallback lets `contactName` read a name without a check.
    return this.relatedParty.find(({ role }) => role.toUpperCase() === 'CONTACTO') ?? readRelatedParty();
  }
}

export class ProductOrderItemModel {
  /**
   * The order tells its main item from the devices by this text: "1" is the main item.
   */
  readonly id: string;
  readonly action: string;
  readonly state: string;
  /**
   * "ESIM" on the main item makes the whole order count as one of an eSIM.
   */
  readonly type: string;
  /** A text: the item of an eSIM carries its ICCID here. */
  readonly quantity: string;
  /** "DD/MM/YYYY HH:mm:ss". */
  readonly appointment: string;
  /** The tracking number of a device; in a timeline, the number of the line. */
  readonly wzqExternalId: string;
  readonly expectedCompletionDate: string;
  readonly product: ProductOrderProductModel;
  readonly productOffering: ProductOrderOfferingModel;
  readonly billingAccount: { id: string };
  readonly note: ProductOrderNoteModel[];
  readonly orderItemPrice: ProductOrderItemPriceModel;
  /** An insurance offer that needs the device to be checked first. */
  readonly requiredVerificacion: boolean;

  /**
   * The JSON may be left out: `getOrderItemById` builds an empty item this way when no id matches.
   */
  constructor(json?: Json) {
    const item = readRecord(json);
    this.id = readText(item['id']);
    this.action = readText(item['action']);
    this.state = readText(item['state']);
    this.type = readText(item['type']);
    this.quantity = readText(item['quantity']);
    this.appointment = readText(item['appointment']);
    this.wzqExternalId = readText(item['wzqExternalId']);
    this.expectedCompletionDate = readText(item['expectedCompletionDate']);
    // Built even when the item has no product, so getters such as `phoneNumber` can go through
    // `mainItem.product` without a check.
    this.product = new ProductOrderProductModel(item['product']);
    this.productOffering = readOffering(item['productOffering']);
    this.billingAccount = readTexts(item['billingAccount'], ['id']);
    this.note = readList(item['note'], readNote);
    this.orderItemPrice = readItemPrice(item['orderItemPrice']);
    this.requiredVerificacion = this.state === 'SI';
  }
}
