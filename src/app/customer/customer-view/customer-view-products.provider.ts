import { Injectable } from '@angular/core';
import { CustomerViewRootModel } from './customer-view.model';
import { CvProductModel } from './cv-product.model';
import { CvProductsModel } from './cv-products.model';

/** Questions about a customer view that is handed over, such as that of a line's TV channels. */
@Injectable({ providedIn: 'root' })
export class CustomerViewProductsProvider {
  getContractByService(service: CvProductModel, products: CvProductsModel): CvProductModel {
    return products.getContractByPacket(products.getPacketByService(service));
  }

  /** What the catalogue calls each component of the view. */
  getAllComponentId({ customer }: CustomerViewRootModel): string[] {
    return [...customer.product.componentsMap.values()].map(({ id, productOffering }) => productOffering.id || id);
  }

  getAllComponentsMapId({ componentsMap }: CvProductsModel): string[] {
    return [...componentsMap.keys()];
  }
}
