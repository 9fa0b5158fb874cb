import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { CatalogErrorModel } from '../catalog-error.model';
import { ProductSpecCharacteristicListModel } from '../catalogue/product-characteristic.model';
import { ProductOfferingModel } from '../offerings/product-offering.model';

/** What one line gets in a rate. Its characteristics name the CRM ids that an order for it carries. */
export class ProductSpecificationRateModel {
  readonly id: string;
  readonly description: string;
  readonly wzqGroupName: string;
  readonly wzqTypeService: string;
  readonly wzqTitulo: string;
  readonly wzqModel: string;
  /** The line's role: "fijoLineaPackCambioCaudal", "movilLineaPack", "segundoMovilLineaPack" or "movilRestoLineas". */
  readonly wzqTypeProduct: string;
  readonly wzqSegmentoProducto: string;
  readonly brand: string;
  readonly productSpecCharacteristics: ProductSpecCharacteristicListModel;
  /** Not from the backend: a change of several lines notes here for which new rate it picked this one. */
  destinyId = '';

  constructor(json?: Json) {
    const specification = readRecord(json);
    this.id = readText(specification['id']);
    this.description = readText(specification['description']);
    this.wzqGroupName = readText(specification['wzqGroupName']);
    this.wzqTypeService = readText(specification['wzqTypeService']);
    this.wzqTitulo = readText(specification['wzqTitulo']);
    this.wzqModel = readText(specification['wzqModel']);
    this.wzqTypeProduct = readText(specification['wzqTypeProduct']);
    this.wzqSegmentoProducto = readText(specification['wzqSegmentoProducto']);
    this.brand = readText(specification['brand']);
    this.productSpecCharacteristics = new ProductSpecCharacteristicListModel(
      specification['productSpecCharacteristic'],
    );
  }
}

/** A tariff that a line or pack can move to. */
export class ProductOfferingRateModel {
  readonly productOfferingRates: readonly ProductOfferingModel[];
  readonly productSpecificationRates: readonly ProductSpecificationRateModel[];

  constructor(json?: Json) {
    const rate = readRecord(json);
    this.productOfferingRates = readList(rate['productOfferingRates'], (each) => new ProductOfferingModel(each));
    this.productSpecificationRates = readList(
      rate['productSpecificationRates'],
      (each) => new ProductSpecificationRateModel(each),
    );
  }

  getProductSpecificationRateByWzqTypeProduct(type: string): ProductSpecificationRateModel | undefined {
    return this.productSpecificationRates.find(({ wzqTypeProduct }) => wzqTypeProduct === type);
  }

  getProductSpecificationByWzqId(id: string): ProductSpecificationRateModel | undefined {
    return this.productSpecificationRates.find((each) => each.productSpecCharacteristics.getCharactByWzqId(id));
  }

  /** Only a specification's first characteristic with that id is asked for its name. */
  getProductSpechCaracteristicsByWzqIdAndName(id: string, name: string): ProductSpecificationRateModel | undefined {
    return this.productSpecificationRates.find(
      (each) => each.productSpecCharacteristics.getCharactByWzqId(id)?.name === name,
    );
  }
}

/** Every search gives the first that fits, in the order of the answer. */
export class ProductOfferingRateListModel {
  private readonly rates: ProductOfferingRateModel[];

  constructor(json?: Json) {
    this.rates = readList(json, (rate) => new ProductOfferingRateModel(rate));
  }

  getAllProductOfferingRateModel(): readonly ProductOfferingRateModel[] {
    return this.rates;
  }

  /** For gathering the rates of several answers. */
  addProductOfferingRateModel(rate: ProductOfferingRateModel): this {
    this.rates.push(rate);
    return this;
  }

  /** One for each rate that has a line in that role. */
  getProductSpecificationRatesByWzqTypeProduct(type: string): ProductSpecificationRateModel[] {
    return this.rates.flatMap((rate) => rate.getProductSpecificationRateByWzqTypeProduct(type) ?? []);
  }

  getProductSpecificationRatesByValidId(id: string): ProductOfferingRateModel | undefined {
    return this.rates.find((rate) => rate.getProductSpecificationByWzqId(id));
  }

  getProductSpecificationRatesByValidIdAndName(id: string, name: string): ProductOfferingRateModel | undefined {
    return this.rates.find((rate) => rate.getProductSpechCaracteristicsByWzqIdAndName(id, name));
  }
}

export class ProductOfferingRatesRootModel {
  readonly productRates: ProductOfferingRateListModel;
  readonly error: CatalogErrorModel;

  constructor(json?: Json) {
    const answer = readRecord(json);
    this.productRates = new ProductOfferingRateListModel(answer['productRates']);
    this.error = new CatalogErrorModel(answer['error']);
  }
}
