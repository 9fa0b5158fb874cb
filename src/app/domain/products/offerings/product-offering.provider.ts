import { Injectable, inject } from '@angular/core';
import { CrmIds } from '@app/customer/customer-view/product-queries';
import { SessionDataProvider } from '@app/customer/session-data/session-data.provider';
import { errorRecordOf } from '@app/shell/http/backend-error';
import { ResourceClient, ResourceRequest } from '@app/shell/http/resource-client';
import { PRODUCT_CATALOG_API, PRODUCT_OFFERING_SERVICE_ID } from '@app/shell/http/resource-paths';
import { answerKey } from '../answer-key';
import { OfferingAmount } from './offering-price.model';
import { ProductOfferingRootModel } from './product-offering.model';

export enum TvServiceCode {
  /** The brand's own television. */
  SERVICE_BTV = 'BTV',
  /** The group's. */
  SERVICE_QTV = 'QTV',
}

export enum ProductOfferingProductType {
  /** The channels that a line can contract. */
  CANALES_TV = 'canalesTv',
  /** Packs of channels and insurances. */
  SVA = 'sva',
  /** The pictures of a line's channels. */
  INFO_CANALES_TV = 'infoCanalesTv',
}

enum ProductOfferingProductSubtype {
  SEGURO_MOVIL = 'seguroMovil',
}

interface InsuredDevice {
  readonly clusterId: string;
  readonly sapId: string;
  readonly brand: string;
  readonly model: string;
  readonly gama: string;
}

/** Each as eight digits, day first, or empty. */
interface InsuranceDiscount {
  readonly dateStartDiscountInsurance?: string;
  readonly dateEndDiscountInsurance?: string;
}

const { SVA } = ProductOfferingProductType;
const VIEW = `${PRODUCT_CATALOG_API}/productOfferingv2View/WZQ`;

/**
 * What products cost. The questions below reject with a `ProductOfferingRootModel` that holds the backend's error.
 */
@Injectable({ providedIn: 'root' })
export class ProductOfferingProvider {
  private readonly resource = inject(ResourceClient);
  private readonly priceList = inject(SessionDataProvider).getSharedAnswer(
    PRODUCT_OFFERING_SERVICE_ID,
    () => new ProductOfferingRootModel(),
  );

  // The price list, which is the same for every customer

  /** Resolves once the prices are there. They are loaded once while the app runs. */
  getData(): Promise<void> {
    return this.priceList.load(() =>
      this.resource.get({
        serviceId: PRODUCT_OFFERING_SERVICE_ID,
        path: `${PRODUCT_CATALOG_API}/eCareResidencialBrivona/productOffering/WZQ?mode=light`,
        useCache: false,
        timeout: 30000,
        mock: { delay: 5000, remote: true },
        read: (body) => new ProductOfferingRootModel(body),
        // A sign-out cancels it, and the next customer would wait for it for ever.
        onCancel: () => this.clean(),
      }),
    );
  }

  /** `NO_PRICE` for a product that nothing sells, and before `getData` has resolved. */
  getPriceById(specificationId: string): OfferingAmount {
    return this.priceList.model.getPriceById(specificationId);
  }

  clean(): void {
    this.priceList.clean();
  }

  // Offerings for one line or device

  /** The channels of a line: with `{ type }`, the kind of its television, those that it can contract. */
  getDataRequestTv(
    queryType: ProductOfferingProductType,
    msisdn: string,
    extra: { type?: TvServiceCode } = {},
    channelAccountCode = '',
  ): Promise<ProductOfferingRootModel> {
    const query = { queryType, msisdn, ...extra, channelAccountCode };
    return this.ask(`${PRODUCT_CATALOG_API}/productOffering/WZQ`, query, answerKey(queryType, msisdn, ''));
  }

  /** The packs of one kind of television that go with a line's tariff, package and promotion. */
  getDataRequest(ids: CrmIds, tvType: string, channelAccountCode = ''): Promise<ProductOfferingRootModel> {
    const query = {
      productType: SVA,
      idCRMTarifa: ids.idCrmRate,
      idCRMPaquete: ids.idCrmPackage,
      idCRMPromocion: ids.idCrmPromotion,
      tvType,
      channelAccountCode,
      tvOperationType: 0,
    };
    return this.ask(VIEW, query, answerKey('', '', SVA));
  }

  /** Asked for anew each time. */
  getDataRequestOfferingMobileInsurance(
    msisdn: string,
    device: InsuredDevice,
    channelAccountCode?: string,
    { dateStartDiscountInsurance: start = '', dateEndDiscountInsurance: end = '' }: InsuranceDiscount = {},
  ): Promise<ProductOfferingRootModel> {
    const query = {
      productType: SVA,
      productSubtype: ProductOfferingProductSubtype.SEGURO_MOVIL,
      productId: device.clusterId,
      isExistingCustomer: true,
      sapId: device.sapId,
      modelId: device.model,
      marca: device.brand,
      gama: device.gama,
      ...(channelAccountCode !== undefined && { channelAccountCode }),
      ...((start || end) && { fechaInicioDescuentoSeguro: start, fechaFinDescuentoSeguro: end }),
    };
    return this.ask(VIEW, query, answerKey('', msisdn, SVA), {
      useCache: false,
      // It is only asked for the discounts. A refusal tells of none.
      isSuccess: () => true,
    });
  }

  /** Drops the answers to that question, whatever kind of television and channel code they were for. */
  cleanGetDataProvider(queryType: string, msisdn: string, productType = ''): void {
    this.resource.clean(PRODUCT_OFFERING_SERVICE_ID, answerKey(queryType, msisdn, productType));
  }

  private ask(
    path: string,
    query: Record<string, unknown>,
    key: string,
    more?: Pick<ResourceRequest<ProductOfferingRootModel>, 'useCache' | 'isSuccess'>,
  ) {
    return this.resource
      .get({
        serviceId: PRODUCT_OFFERING_SERVICE_ID,
        path,
        query,
        key,
        retries: 0,
        mock: { suffix: 'Get', delay: 3000 },
        read: (body) => new ProductOfferingRootModel(body),
        ...more,
      })
      .catch((failure) => Promise.reject(new ProductOfferingRootModel({ error: errorRecordOf(failure) })));
  }
}
