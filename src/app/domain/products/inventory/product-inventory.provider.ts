import { Injectable, inject } from '@angular/core';
import { ResourceClient } from '@app/shell/http/resource-client';
import { PRODUCT_INVENTORY_API, PRODUCT_INVENTORY_SERVICE_ID } from '@app/shell/http/resource-paths';
import { Json } from '@app/shell/json/read-json';
import { answerKey } from '../answer-key';
import { MultiLineInventoryModel } from './multi-line-inventory.model';
import { TvInventoryModel } from './tv-inventory.model';

const TV_STATE = 'consultaEstadoTV';
const PACK_LINES = 'infoPackContratado';

const withoutDashes = (document: string) => document.replaceAll('-', '');

/** What a line has in service. A refusal rejects as it was read. */
@Injectable({ providedIn: 'root' })
export class ProductInventoryProvider {
  private readonly resource = inject(ResourceClient);

  /** The state of the line's television. */
  getData(document: string, phoneNumber: string): Promise<TvInventoryModel> {
    return this.ask(document, phoneNumber, TV_STATE, (body) => new TvInventoryModel(body));
  }

  /** The lines of the pack that this one belongs to. */
  getDataMultiLine(document: string, phoneNumber: string, operation = PACK_LINES): Promise<MultiLineInventoryModel> {
    return this.ask(document, phoneNumber, operation, (body) => new MultiLineInventoryModel(body));
  }

  /** Drops the state of the line's television. */
  clean(document: string, phoneNumber: string): void {
    this.resource.clean(PRODUCT_INVENTORY_SERVICE_ID, answerKey(withoutDashes(document), phoneNumber, TV_STATE));
  }

  cleanAll(): void {
    this.resource.cleanAll(PRODUCT_INVENTORY_SERVICE_ID);
  }

  private ask<T extends TvInventoryModel | MultiLineInventoryModel>(
    document: string,
    phoneNumber: string,
    operation: string,
    read: (body: Json) => T,
  ): Promise<T> {
    const values = [withoutDashes(document), phoneNumber, operation];
    return this.resource.get({
      serviceId: PRODUCT_INVENTORY_SERVICE_ID,
      path: `${PRODUCT_INVENTORY_API}/services/$1?msisdn=$2&operation=$3`,
      values,
      key: answerKey(...values),
      retries: 0,
      read,
    });
  }
}
