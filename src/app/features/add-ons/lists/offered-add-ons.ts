import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ProductOrderStateQuery } from '@app/domain/orders/product-order/product-order-get.data-provider';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { ProductCharacteristicName } from '@app/domain/products/catalogue/product-characteristic.model';
import { ProductSpecificationModel } from '@app/domain/products/catalogue/product-specification.model';
import { GivenParam, give, navParam } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { CmsProfile } from '@app/shell/session/line-profile';
import { AddOnGroupsCmsModel, groupKeyOf } from './add-on-groups.cms-model';

/** Ids of add-ons of which a line can have only one. */
export type Alternatives = readonly string[];

/** What the row of a group hands to the page of the groups. */
interface OfferedAddOns {
  /** The service of the line that they are offered to. */
  serviceId: string;
  lista: readonly ProductSpecificationModel[];
  alternatives: readonly Alternatives[];
  /** The key of the group to open. */
  select: string;
}

export const offeredAddOnsParam = navParam<OfferedAddOns>(SharedNavParamKey.listContractServicesAgrupations);

/** A row of either list. */
export interface AddOnRow {
  title: string;
  link: CmsLinkModel;
  params: GivenParam[];
}

/** The catalogue ids of the add-ons that a line may have. */
export async function readCompatibleIds(orders: ProductOrderProvider, phoneNumber: string): Promise<string[]> {
  const answer = await orders.getData(ProductOrderStateQuery.BONOS_COMPATIBLES, [phoneNumber]);
  return answer.getAllProductsOrder().map(({ id }) => `C_${id}`);
}

/** As the catalogue calls it; "" for what is in none. */
export const groupNameOf = ({ productSpecCharacteristic }: ProductSpecificationModel): string =>
  productSpecCharacteristic.findCharactByName(ProductCharacteristicName.GROUP)?.values[0] ?? '';

export const groupOf = (product: ProductSpecificationModel): string => groupKeyOf(groupNameOf(product));

export function productsOfGroups(catalogue: ProductCatalogProvider, cms: AddOnGroupsCmsModel, profile: CmsProfile) {
  const contractible = catalogue.getContractibleProducts(profile);
  const names = cms.groupNamesFor(profile);
  return catalogue.getProductsContractiblesByCharacteristic(contractible, ProductCharacteristicName.GROUP, names);
}

/** Each product once, and none that the line has, itself or as one of its alternatives. */
export function withoutContracted(
  products: readonly ProductSpecificationModel[],
  contractedIds: readonly string[],
  alternatives: readonly Alternatives[],
): ProductSpecificationModel[] {
  const taken = alternatives.filter((ids) => ids.some((id) => contractedIds.includes(id)));
  const unavailable = new Set([...contractedIds, ...taken.flat()]);
  return [...new Set(products)].filter(({ id }) => !unavailable.has(id));
}

export function rowOfAddOn(product: ProductSpecificationModel, cms: AddOnGroupsCmsModel): AddOnRow {
  const { id, wzqFraseComercial: title, description: subtitle } = product;
  return {
    title,
    link: cms.cmsLinkContrataGenerico.with({ title, subtitle }),
    params: [
      give(SharedNavParamKey.idProductMoreInfo, id),
      give(SharedNavParamKey.nameComercialContractedProduct, title),
    ],
  };
}
