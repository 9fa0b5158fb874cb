import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { formatDate } from '@app/shell/format/dates';
import { CvCharacteristicListModel } from '../customer-view/characteristics.model';

/** As sent: a number or its text; "" when the price names none, nothing when there is no price. */
type Amount = string | number | undefined;

interface Kov7rPriceModel {
  readonly taxIncludedAmount: Amount;
}

interface Kov7rProductPriceModel {
  readonly description: string;
  readonly price: Kov7rPriceModel;
  readonly productAlteration: { readonly price: Kov7rPriceModel };
}

class Kov7rProductPriceListModel {
  private readonly prices: Kov7rProductPriceModel[];

  constructor(json?: Json) {
    this.prices = readList(json, (element) => {
      const price = readRecord(element);
      return {
        description: readText(price['description']),
        price: readPrice(price['price']),
        productAlteration: { price: readPrice(readRecord(price['prodPriceAlteration'])['price']) },
      };
    });
  }

  getAllProducts(): Kov7rProductPriceModel[] {
    return this.prices;
  }

  /** The price of the initial payment. */
  findByDescription(): Kov7rProductPriceModel | undefined {
    return this.prices.find((price) => price.description.includes('Pago inicial'));
  }
}

export class Kov7rProductModel {
  readonly id: string;
  readonly wzqProductType: string;
  readonly terminationDate: string;
  readonly productCharacteristics: CvCharacteristicListModel;
  readonly productPrice: Kov7rProductPriceListModel;

  constructor(json?: Json) {
    const product = readRecord(json);
    this.id = readText(product['id']);
    this.wzqProductType = readText(product['wzqProductType']);
    this.terminationDate = readText(product['terminationDate']);
    this.productCharacteristics = new CvCharacteristicListModel(product['productCharacteristic']);
    this.productPrice = new Kov7rProductPriceListModel(product['productPrice']);
  }

  getDateFormatTerminationDate(): string {
    return formatDate(this.terminationDate);
  }
}

class Kov7rProductListModel {
  private readonly products: Kov7rProductModel[];

  constructor(json?: Json) {
    this.products = readList(json, (product) => new Kov7rProductModel(product));
  }

  getAllProducts(): Kov7rProductModel[] {
    return this.products;
  }

  /** The lines of the customer's pack. */
  getAllProductsById(): Kov7rProductModel[] {
    return this.products.filter(({ id }) => id === 'LineaMóvil' || id === 'AccesoFijo');
  }
}

/** What the CRM knows of one line: the devices that are being paid with it, and the lines of its pack. */
export class Kov7rCustomerViewRootModel {
  readonly customer: { readonly products: Kov7rProductListModel };

  constructor(json?: Json) {
    this.customer = { products: new Kov7rProductListModel(readRecord(readRecord(json)['customer'])['product']) };
  }
}

function readPrice(json: Json): Kov7rPriceModel {
  if (!json) return { taxIncludedAmount: undefined };
  const amount = readRecord(json)['taxIncludedAmount'];
  return { taxIncludedAmount: typeof amount === 'number' ? amount : readText(amount) };
}
