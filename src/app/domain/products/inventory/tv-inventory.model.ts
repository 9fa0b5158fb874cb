import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { CatalogErrorModel } from '../catalog-error.model';
import {
  ProductInventoryCharacteristicListModel,
  ProductInventoryCharacteristicModel,
} from './inventory-characteristics.model';

export enum TvServiceType {
  BRAND = 'ServicioBTV',
  GROUP = 'ServicioQTV',
}

/** A service that comes without an id is known by that of its kind. */
const SERVICE_IDS: Record<string, string> = { [TvServiceType.BRAND]: '3272', [TvServiceType.GROUP]: '1922' };
const CONTRACTED = ['Contratado', 'PendienteAlta'];

/** A channel, commitment, decoder, TV service or discount of a line. */
export class ProductInventoryProductModel {
  readonly id: string;
  readonly href: string;
  readonly wzqProductType: string;
  readonly name: string;
  readonly description: string;
  readonly status: string;
  readonly startDateDiscount: string;
  readonly terminationDateDiscount: string;
  readonly characteristics: ProductInventoryCharacteristicListModel;
  readonly relationships: readonly { readonly type: string; readonly product: { readonly id: string } }[];

  constructor(json?: Json) {
    const product = readRecord(json);
    this.id = readText(product['id']);
    this.href = readText(product['href']);
    this.wzqProductType = readText(product['wzqProductType']);
    this.name = readText(product['name']);
    this.description = readText(product['description']);
    this.status = readText(product['status']);
    this.startDateDiscount = readText(product['startDate']);
    this.terminationDateDiscount = readText(product['terminationDate']);
    this.characteristics = new ProductInventoryCharacteristicListModel(product['productCharacteristic']);
    this.relationships = readList(product['productRelationship'], readRecord).map((relationship) => ({
      type: readText(relationship['type']),
      product: { id: readText(readRecord(relationship['product'])['id']) },
    }));
  }

  /** The id of what a discount or commitment is about. */
  findProductByRelationTo(): string | undefined {
    return this.relationships.find(({ type }) => type.includes('relatedTo'))?.product.id;
  }
}

type Products = ReadonlyMap<string, ProductInventoryProductModel>;

/** What a line has of television, by kind and id. */
export class TvInventoryProductsModel {
  readonly productsCanal: Products;
  readonly productsCompromiso: Products;
  readonly productsSTB: Products;
  readonly productsServicesTV: Products;
  readonly productDiscount: Products;

  constructor(json?: Json) {
    const products = readList(json, (product) => new ProductInventoryProductModel(product));
    const allOf = (...types: string[]): Products =>
      new Map(
        products
          .filter(({ wzqProductType }) => types.includes(wzqProductType))
          .map((product) => [product.id || (SERVICE_IDS[product.wzqProductType] ?? ''), product]),
      );
    this.productsCanal = allOf('Canal');
    this.productsCompromiso = allOf('Compromiso');
    this.productsSTB = allOf('STB');
    this.productsServicesTV = allOf(TvServiceType.BRAND, TvServiceType.GROUP);
    this.productDiscount = allOf('Descuento');
  }

  /** Those that the customer has or is about to have. */
  getTvChannels(): ProductInventoryProductModel[] {
    return [...this.productsCanal.values()].filter(({ status }) => CONTRACTED.includes(status));
  }

  getServiceTelevisionTv(type: string): ProductInventoryProductModel | undefined {
    return [...this.productsServicesTV.values()].find(({ wzqProductType }) => wzqProductType === type);
  }

  /** Also when the customer is only about to have it. */
  hasTvService(type: string): boolean {
    return CONTRACTED.includes(this.getServiceTelevisionTv(type)?.status ?? '');
  }

  /** The whole television is being cancelled, and gets no more channels. */
  isTvLeaving(type: string): boolean {
    return this.getServiceTelevisionTv(type)?.characteristics.getCharacteristicByName('enBaja')?.value === 'true';
  }

  canContractTvService(type: string): boolean {
    return (
      this.getServiceTelevisionTv(type)?.characteristics.getCharacteristicByName('puedeContratar')?.value === 'true'
    );
  }

  /** How to give the decoder back: empty when there is none, nothing when it doesn't say. */
  getDeviceReturnInformation(): ProductInventoryCharacteristicModel | undefined {
    const [decoder] = this.productsSTB.values();
    return decoder
      ? decoder.characteristics.getCharacteristicByName('informacionDevolucionEnCasoDeBaja')
      : { name: '', value: '' };
  }

  getDiscountChannel(channelId: string): ProductInventoryProductModel | undefined {
    return [...this.productDiscount.values()].find((discount) => discount.findProductByRelationTo() === channelId);
  }

  hasDiscountChannel(channelId: string): boolean {
    return !!this.getDiscountChannel(channelId);
  }
}

export class TvInventoryModel {
  readonly product: TvInventoryProductsModel;
  readonly error: CatalogErrorModel;

  constructor(json?: Json) {
    const answer = readRecord(json);
    this.product = new TvInventoryProductsModel(answer['product']);
    this.error = new CatalogErrorModel(answer['error']);
  }
}
