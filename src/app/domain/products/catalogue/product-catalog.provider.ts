import { Injectable, inject } from '@angular/core';
import { CmsProfile } from '@app/shell/session/line-profile';
import { environment } from '@env';
import { PlanDescriptionModel } from '../my-plan-descriptions/plan-description.model';
import { ProductCatalogDataProvider } from './product-catalog.data-provider';
import { ProductCharacteristicName } from './product-characteristic.model';
import { ProductSpecAttachmentModel, ProductSpecificationModel } from './product-specification.model';

const { VISIBLE, SWITCHABLE, GROUP, SPEED, DATA, CALLS } = ProductCharacteristicName;
const TV_GROUP = 'canales-tv';
const LOGO = 'DISP_1';

type Product = ProductSpecificationModel;

const has = (product: Product, name: string) => !!product.productSpecCharacteristic.findCharactByName(name);
const holds = (product: Product, name: string, value: string) =>
  !!product.productSpecCharacteristic.findCharactByNameValue(name, value);
const valuesOf = (product: Product, name: string) =>
  product.productSpecCharacteristic.findCharactByName(name)?.values ?? [];
const describe = (text = '') => new PlanDescriptionModel(text);

/**
 * What the app asks about the products that the brand sells. Wait for `getData` first; the questions themselves are
 * answered at once and never fail: a product that the catalogue lacks has an empty id and empty texts.
 */
@Injectable({ providedIn: 'root' })
export class ProductCatalogProvider {
  private readonly data = inject(ProductCatalogDataProvider);

  /** Resolves once a catalogue is there. It is loaded once a session. */
  getData(): Promise<void> {
    return this.data.doGetDataRequest();
  }

  /** Whether a catalogue is there already, so that a block can show what it says from the first moment. */
  isKnown(): boolean {
    return !this.data.getRootSessionModel().productSpecification.isEmpty;
  }

  // One product

  getProductByProductSpecificationId(id: string): Product {
    return this.data.getRootSessionModel().productSpecification.getProductByProductSpecificationId(id);
  }

  checkProductCatalogByCvProduct(id: string): boolean {
    return !!this.getProductByProductSpecificationId(id).id;
  }

  /** The commercial name, which the catalogue keeps as `wzqFraseComercial`. */
  getNameComercialByProductOfferingId(id: string): string {
    return this.getProductByProductSpecificationId(id).wzqFraseComercial;
  }

  findDescriptionByIdProduct(id: string): string {
    return this.getProductByProductSpecificationId(id).description;
  }

  getAttachmentById(attachmentId: string, product: Product): ProductSpecAttachmentModel | undefined {
    return product.getAttachmentById(attachmentId);
  }

  /** The address of a channel's logo, or "". The answers about television write ids without their "C_". */
  getChannelLogo(id: string): string {
    const product = this.getProductByProductSpecificationId(id.startsWith('C_') ? id : `C_${id}`);
    const path = product.getAttachmentById(LOGO)?.wzqDownloadUrl;
    return path ? environment.env.urlCmsZaru + path : '';
  }

  // The plan of a line, among the offering ids of its components

  getProductCatalogProductForMobilePlan(ids: readonly string[]): Product {
    return this.findAmong(ids, (product) => has(product, DATA));
  }

  getProductCatalogProductForLandlinePlan(ids: readonly string[]): Product {
    return this.findAmong(ids, (product) => has(product, CALLS) && !has(product, DATA));
  }

  /** Data first and calls second, or nothing at all: screens that compare plans read them by position. */
  getMobileLinePlanDescription(ids: readonly string[]): PlanDescriptionModel[] {
    const plan = this.getProductCatalogProductForMobilePlan(ids);
    return plan.id ? [DATA, CALLS].map((name) => describe(valuesOf(plan, name)[0])) : [];
  }

  /** The speed and then the calls, each if the catalogue has it. */
  getLandLinePlanDescription(packetId: string, ids: readonly string[]): PlanDescriptionModel[] {
    const [speed] = valuesOf(this.getProductByProductSpecificationId(packetId), SPEED);
    const [calls] = valuesOf(this.getProductCatalogProductForLandlinePlan(ids), CALLS);
    return [speed, calls].filter(Boolean).map((text) => describe(text));
  }

  /** One for each pack of channels. */
  getTvPlanDescriptions(ids: readonly string[]): PlanDescriptionModel[] {
    return this.productsOf(ids)
      .filter((product) => valuesOf(product, GROUP).includes(TV_GROUP))
      .map((product) => describe(product.wzqFraseComercial));
  }

  // What a line can contract

  getContractibleProducts(profile: CmsProfile): Product[] {
    const { productSpecification } = this.data.getRootSessionModel();
    const types = profile === CmsProfile.MOBILE ? ['móvil', 'movil'] : ['fijo'];
    return types.flatMap((type) => productSpecification.getProductsContractiblesByWzqTypeService(type));
  }

  /** Those of the products whose characteristic holds one of the groups, in whatever case. */
  getProductsContractiblesByCharacteristic(
    products: readonly Product[],
    name: string,
    groups: readonly string[],
  ): Product[] {
    return products.filter((product) => groups.some((group) => holds(product, name, group)));
  }

  // What a line has contracted

  getIdProductVisibles(ids: readonly string[]): string[] {
    return ids.filter((id) => holds(this.getProductByProductSpecificationId(id), VISIBLE, 'SI'));
  }

  /** Whether the customer can switch the product off. */
  isDisableProduct(id: string): boolean {
    return holds(this.getProductByProductSpecificationId(id), SWITCHABLE, 'SI');
  }

  private productsOf(ids: readonly string[]): Product[] {
    return ids.map((id) => this.getProductByProductSpecificationId(id)).filter((product) => product.id);
  }

  private findAmong(ids: readonly string[], fits: (product: Product) => boolean): Product {
    return this.productsOf(ids).find(fits) ?? new ProductSpecificationModel();
  }
}
