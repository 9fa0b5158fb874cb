import { Injectable, inject } from '@angular/core';
import { Json, JsonRecord, readRecord } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { ProductSpecificationDataModel } from './product-specification.model';

const KEY = 'catalog_';
const TAG = 'CatalogStorageProvider';

/** The last catalogue, with which the next start of the app begins. Failures reject without a reason. */
@Injectable({ providedIn: 'root' })
export class CatalogStorageProvider {
  private readonly store = inject(LocalStoreUtilsProvider);
  private readonly logs = inject(LogsProvider);

  async getCatalogData(): Promise<ProductSpecificationDataModel> {
    const record = await this.store.get<JsonRecord>(KEY).catch(() => undefined);
    this.logs.debugLog(TAG, `getCatalogData ${record ? 'OK' : 'KO: not found'}`);
    return record ? new ProductSpecificationDataModel(record) : Promise.reject();
  }

  /** Takes the answer as the backend sent it. */
  setCatalogData(answer: Json): Promise<void> {
    const { productSpecification } = readRecord(answer);
    const record = { createdAt: new Date(), ...(productSpecification && { productSpecification }) };
    return this.tellEnd('setCatalogData', this.store.set(KEY, record));
  }

  deleteCatalogData(): Promise<void> {
    return this.tellEnd('deleteCatalogData', this.store.remove(KEY));
  }

  private async tellEnd(name: string, change: Promise<unknown>): Promise<void> {
    try {
      await change;
      this.logs.debugLog(TAG, `${name} OK`);
    } catch {
      this.logs.debugLog(TAG, `${name} KO`);
      return Promise.reject();
    }
  }
}
