import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { Json, readList, readNumber, readRecord, readText } from '@app/shell/json/read-json';
import { ProductCharacteristicName, ProductSpecCharacteristicListModel } from './product-characteristic.model';

/** A picture or document of a product. */
export interface ProductSpecAttachmentModel {
  readonly id: string;
  readonly href: string;
  readonly wzqAltText: string;
  /** A path below one of the addresses of the CMS. */
  readonly wzqDownloadUrl: string;
}

interface ProductSpecRelationshipModel {
  readonly id: string;
  readonly type: string;
}

/** What a product is in an order for television. */
export enum TvSubcategory {
  BASIC_PACK = 'Canal Principal',
  EXTRA_PACK = 'Canal Secundario',
  DECODER = 'Descodificador',
  SHIPPING = 'Gastos de envío',
}

const SUBCATEGORY = 'SUBCATEGORIA';

/** One product that the brand sells. */
export class ProductSpecificationModel {
  /** "C_" or "P_" and the CRM id, as the customer's components and packages name it. */
  readonly id: string;
  readonly href: string;
  readonly name: string;
  readonly description: string;
  readonly brand: string;
  readonly productNumber: string;
  readonly validFor: { readonly endDateTime: string };
  readonly wzqTitulo: string;
  /** What customers know the product by. */
  readonly wzqFraseComercial: string;
  readonly wzqLargeDescription: string;
  /** "SI" when it can be contracted. */
  readonly wzqContractible: string;
  /** "móvil", "movil" or "fijo". */
  readonly wzqTypeService: string;
  readonly wzqTypeProduct: string;
  readonly wzqModel: string;
  /** Names the promotion that an order for it claims. */
  readonly wzqExternalCode: string;
  readonly wzqSegmentoProducto: string;
  readonly wzqGroupName: string;
  readonly wzqGroupImage: string;
  readonly wzqGroupIndex: number;
  readonly productSpecCharacteristic: ProductSpecCharacteristicListModel;
  readonly productSpecificationRelationship: readonly ProductSpecRelationshipModel[];
  readonly attachment: readonly ProductSpecAttachmentModel[];

  constructor(json?: Json) {
    const product = readRecord(json);
    this.id = readText(product['id']);
    this.href = readText(product['href']);
    this.name = readText(product['name']);
    this.description = readText(product['description']);
    this.brand = readText(product['brand']);
    this.productNumber = readText(product['productNumber']);
    this.validFor = { endDateTime: readText(readRecord(product['validFor'])['endDateTime']) };
    this.wzqTitulo = readText(product['wzqTitulo']);
    this.wzqFraseComercial = readText(product['wzqFraseComercial']);
    this.wzqLargeDescription = readText(product['wzqLargeDescription']);
    this.wzqContractible = readText(product['wzqContractible']);
    this.wzqTypeService = readText(product['wzqTypeService']);
    this.wzqTypeProduct = readText(product['wzqTypeProduct']);
    this.wzqModel = readText(product['wzqModel']);
    this.wzqExternalCode = readText(product['wzqExternalCode']);
    this.wzqSegmentoProducto = readText(product['wzqSegmentoProducto']);
    this.wzqGroupName = readText(product['wzqGroupName']);
    this.wzqGroupImage = readText(product['wzqGroupImage']);
    this.wzqGroupIndex = readNumber(product['wzqGroupIndex']);
    this.productSpecCharacteristic = new ProductSpecCharacteristicListModel(product['productSpecCharacteristic']);
    this.productSpecificationRelationship = readList(product['productSpecificationRelationship'], readRelationship);
    this.attachment = readList(product['attachment'], readAttachment);
  }

  /** One of `TvSubcategory` for the items of a TV order; "" for a product without one. */
  get subcategory(): string {
    return this.productSpecificationRelationship.find(({ type }) => type === SUBCATEGORY)?.id ?? '';
  }

  isOfSubcategory(subcategory: TvSubcategory): boolean {
    return this.productSpecificationRelationship.some(({ type, id }) => type === SUBCATEGORY && id === subcategory);
  }

  getAttachmentById(id: string): ProductSpecAttachmentModel | undefined {
    return this.attachment.find((attachment) => attachment.id === id);
  }
}

function readRelationship(json: Json): ProductSpecRelationshipModel {
  const relationship = readRecord(json);
  return { id: readText(relationship['id']), type: readText(relationship['type']) };
}

function readAttachment(json: Json): ProductSpecAttachmentModel {
  const attachment = readRecord(json);
  return {
    id: readText(attachment['id']),
    href: readText(attachment['href']),
    wzqAltText: readText(attachment['wzqAltText']),
    wzqDownloadUrl: readText(attachment['wzqDownloadUrl']),
  };
}

const noProduct = new ProductSpecificationModel();

/** The products of one answer, by their id and in its order. */
export class ProductSpecificationListModel {
  private readonly products: Map<string, ProductSpecificationModel>;

  constructor(json?: Json) {
    const products = readList(json, (product) => new ProductSpecificationModel(product));
    this.products = new Map(products.map((product) => [product.id, product]));
  }

  get isEmpty(): boolean {
    return !this.products.size;
  }

  /** The product with this id, or one whose own id is empty. */
  getProductByProductSpecificationId(id: string): ProductSpecificationModel {
    return this.products.get(id) ?? noProduct;
  }

  /** Takes the kind of service in lower case. */
  getProductsContractiblesByWzqTypeService(type: string): ProductSpecificationModel[] {
    return [...this.products.values()].filter(
      ({ wzqContractible, wzqTypeService }) => wzqContractible === 'SI' && wzqTypeService.toLocaleLowerCase() === type,
    );
  }

  getProductsVisiblesByWzqTypeServices(): ProductSpecificationModel[] {
    return [...this.products.values()].filter(({ productSpecCharacteristic }) =>
      productSpecCharacteristic.findCharactByNameValue(ProductCharacteristicName.VISIBLE, 'SI'),
    );
  }

  /** Those that a customer can switch off. */
  allDisableProducts(): ProductSpecificationModel[] {
    return this.getProductsDisablesP([...this.products.values()]);
  }

  /** Those of the products that a customer can switch off. */
  getProductsDisablesP(products: readonly ProductSpecificationModel[]): ProductSpecificationModel[] {
    return products.filter(({ productSpecCharacteristic }) =>
      productSpecCharacteristic.findCharactByNameValue(ProductCharacteristicName.SWITCHABLE, 'SI'),
    );
  }

  filterProductsByCharacteristic(
    name: string,
    products: readonly ProductSpecificationModel[],
  ): ProductSpecificationModel[] {
    return products.filter(({ productSpecCharacteristic }) => productSpecCharacteristic.findCharactByName(name));
  }

  getAllBasicPacks(): ProductSpecificationModel[] {
    return this.allOf(TvSubcategory.BASIC_PACK);
  }

  getAllExtraPacks(): ProductSpecificationModel[] {
    return this.allOf(TvSubcategory.EXTRA_PACK);
  }

  getDecoderPack(): ProductSpecificationModel | undefined {
    return this.allOf(TvSubcategory.DECODER)[0];
  }

  getShippingCosts(): ProductSpecificationModel | undefined {
    return this.allOf(TvSubcategory.SHIPPING)[0];
  }

  private allOf(subcategory: TvSubcategory): ProductSpecificationModel[] {
    return [...this.products.values()].filter((product) => product.isOfSubcategory(subcategory));
  }
}

export class ProductSpecificationDataModel {
  readonly productSpecification: ProductSpecificationListModel;
  /** When the answer came, also for one that is read from the phone's store. */
  readonly createdAt: Date;
  readonly error: ApiErrorResponseModel;

  constructor(json?: Json) {
    const catalogue = readRecord(json);
    const createdAt = new Date(catalogue['createdAt'] ?? Date.now());
    this.productSpecification = new ProductSpecificationListModel(catalogue['productSpecification']);
    this.createdAt = Number.isNaN(createdAt.getTime()) ? new Date() : createdAt;
    this.error = new ApiErrorResponseModel(200).deserialize(catalogue['error']);
  }
}
