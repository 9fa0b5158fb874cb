import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

/** One product that the brand sells. */
export class ProductSpecificationModel {
  /** "C_" and the CRM id, as the components of the customer's lines name it. */
  readonly id: string;
  readonly name: string;
  readonly description: string;
  /** What customers know the product by. */
  readonly wzqFraseComercial: string;

  constructor(json?: Json) {
    const product = readRecord(json);
    this.id = readText(product['id']);
    this.name = readText(product['name']);
    this.description = readText(product['description']);
    this.wzqFraseComercial = readText(product['wzqFraseComercial']);
  }
}

/** The products of one answer, by their id. */
export class ProductSpecificationListModel {
  private readonly products: Map<string, ProductSpecificationModel>;

  constructor(json?: Json) {
    const products = readList(json, (product) => new ProductSpecificationModel(product));
    this.products = new Map(products.map((product) => [product.id, product]));
  }

  /** The product with this id, or one whose own id is empty. */
  getProductByProductSpecificationId(id: string): ProductSpecificationModel {
    return this.products.get(id) ?? new ProductSpecificationModel();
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
