import { Injectable, inject } from '@angular/core';
import { ResourceClient } from '@app/shell/http/resource-client';
import { PRODUCT_CATALOG_API, PRODUCT_SPECIFICATION_V2_SERVICE_ID } from '@app/shell/http/resource-paths';
import { answerKey } from '../answer-key';
import { ProductSpecificationDataModel } from '../catalogue/product-specification.model';

const EIGHT_HOURS = 28_800_000;

/** The packs, the decoder and the shipping of one kind of television that go with a line's tariff. */
@Injectable({ providedIn: 'root' })
export class ProductSpecificationProvider {
  private readonly resource = inject(ResourceClient);

  getData(
    idCRMTarifa: string,
    idCRMPaquete: string,
    idCRMPromocion: string,
    tvType: string,
    channelAccountCode?: string,
  ): Promise<ProductSpecificationDataModel> {
    return this.resource.get({
      serviceId: PRODUCT_SPECIFICATION_V2_SERVICE_ID,
      path: `${PRODUCT_CATALOG_API}/productSpecificationv2View/WZQ`,
      query: {
        productType: 'sva',
        idCRMTarifa,
        idCRMPaquete,
        idCRMPromocion,
        tvType,
        ...(channelAccountCode !== undefined && { channelAccountCode }),
      },
      key: answerKey(idCRMTarifa, idCRMPaquete, idCRMPromocion),
      cacheTime: EIGHT_HOURS,
      timeout: 30000,
      retries: 0,
      mock: { suffix: idCRMTarifa + idCRMPaquete + idCRMPromocion + tvType },
      read: (body) => new ProductSpecificationDataModel(body),
    });
  }

  /** Drops the answers of that combination, for both kinds of television. */
  clean(idCRMTarifa: string, idCRMPaquete: string, idCRMPromocion: string): void {
    this.resource.clean(PRODUCT_SPECIFICATION_V2_SERVICE_ID, answerKey(idCRMTarifa, idCRMPaquete, idCRMPromocion));
  }

  cleanAll(): void {
    this.resource.cleanAll(PRODUCT_SPECIFICATION_V2_SERVICE_ID);
  }
}
