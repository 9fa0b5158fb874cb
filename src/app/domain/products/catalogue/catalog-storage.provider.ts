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
  async setCatalogData(answer: Json): Promise<void> {
    const { productSpecification } = readRecord(answer);
    try {
      await this.store.set(KEY, { createdAt: new Date(), ...(productSpecification && { productSpecification }) });
      this.logs.debugLog(TAG, 'setCatalogData OK');
    } catch {
      this.logs.debugLog(TAG, 'setCatalogData KO');
      return Promise.reject();
    }
  }
}
