import { Injectable, inject } from '@angular/core';
import { errorRecordOf } from '@app/shell/http/backend-error';
import { ResourceClient } from '@app/shell/http/resource-client';
import { PRODUCT_CATALOG_API, PRODUCT_OFFERING_RATES_SERVICE_ID } from '@app/shell/http/resource-paths';
import { answerKey } from '../answer-key';
import { CatalogErrorModel } from '../catalog-error.model';
import { ProductOfferingRatesRootModel } from './product-offering-rate.model';

export enum ProductOfferingRateCategory {
  LINEA_PACK = 'lineaPack',
  RESTO_LINEAS_MOVILES = 'restoLineasMoviles',
  CAMBIO_CAUDAL = 'cambioCaudal',
}

/** What is empty is not sent. */
export interface RatesQuery {
  /** The landline of the pack. */
  landlineNumber?: string;
  /** The customer's document. */
  individualPublicId: string;
  /** A `ProductOfferingRateCategory`, "movilPack" or "PAT". */
  category: string;
  /** The rates that one can change to, or what comes with the change to one of them. */
  commercialAction: 'cambioTarifa' | 'infoCambioTarifa';
  /** Several mobile lines are joined by ",". */
  msisdn?: string;
  idCRMPromocion?: string;
  idCRMPaquete?: string;
  idCRMTarifa?: string;
  idTarifaConvergente?: string;
  /** For each line its new ids and its number joined by "-"; the lines are joined by ",". */
  promotion?: string;
}

/** In the order in which they are sent. */
const PARAMETERS = [
  'landlineNumber',
  'individualPublicId',
  'category',
  'commercialAction',
  'msisdn',
  'idCRMPromocion',
  'idCRMPaquete',
  'idCRMTarifa',
  'idTarifaConvergente',
  'promotion',
] as const satisfies (keyof RatesQuery)[];

/** The tariffs that a line or pack can move to. */
@Injectable({ providedIn: 'root' })
export class ProductOfferingRatesGetDataProvider {
  private readonly resource = inject(ResourceClient);

  /** Rejects with a `CatalogErrorModel`, whose code tells why the line can't change. */
  async getData(query: RatesQuery, useCache = true): Promise<ProductOfferingRatesRootModel> {
    const given = PARAMETERS.filter((name) => query[name]);
    try {
      return await this.resource.get({
        serviceId: PRODUCT_OFFERING_RATES_SERVICE_ID,
        path: `${PRODUCT_CATALOG_API}/productOfferingRatesv2/WZQ`,
        query: Object.fromEntries(given.map((name) => [name, query[name]])),
        // Values alone would not tell a tariff's id from a package's.
        key: answerKey(query.landlineNumber, query.msisdn, query.category, ...given),
        useCache,
        retries: 0,
        mock: { suffix: 'Get', delay: 3000, remote: true },
        read: (body) => new ProductOfferingRatesRootModel(body),
      });
    } catch (failure) {
      throw new CatalogErrorModel(errorRecordOf(failure));
    }
  }

  /** Drops the answers for those lines and that category, whichever rate was chosen. */
  clean(landlineNumber: string, msisdn: string, category: string): void {
    this.resource.clean(PRODUCT_OFFERING_RATES_SERVICE_ID, answerKey(landlineNumber, msisdn, category));
  }

  cleanAll(): void {
    this.resource.cleanAll(PRODUCT_OFFERING_RATES_SERVICE_ID);
  }
}
