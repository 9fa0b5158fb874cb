import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { SessionDataProvider } from '@app/customer/session-data/session-data.provider';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { ResourceClient } from '@app/shell/http/resource-client';
import { PRODUCT_CATALOG_API, PRODUCT_SPECIFICATION_SERVICE_ID } from '@app/shell/http/resource-paths';
import { Json, readList, readRecord } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { environment } from '@env';
import { CatalogStorageProvider } from './catalog-storage.provider';
import { ProductSpecificationDataModel } from './product-specification.model';

const TAG = 'ProductCatalogDataProvider';
const DAY = 86_400_000;
/** A copy inside the app, for a phone that has no other and a backend that does not answer. */
const BACKUP = `assets/mocks/${PRODUCT_SPECIFICATION_SERVICE_ID}.json`;

/**
 * Loads the light catalogue, once a session. A stored copy is good enough to begin with, however old; the
 * backend is asked for another when it is older than a day.
 */
@Injectable({ providedIn: 'root' })
export class ProductCatalogDataProvider {
  private readonly resource = inject(ResourceClient);
  private readonly http = inject(HttpDefaultClientProvider);
  private readonly storage = inject(CatalogStorageProvider);
  private readonly logs = inject(LogsProvider);
  private readonly catalogue = inject(SessionDataProvider).getSharedAnswer(
    PRODUCT_SPECIFICATION_SERVICE_ID,
    () => new ProductSpecificationDataModel(),
  );

  doGetDataRequest(): Promise<void> {
    return this.catalogue.load(() => this.load());
  }

  getRootSessionModel(): ProductSpecificationDataModel {
    return this.catalogue.model;
  }

  clean(): void {
    this.catalogue.clean();
  }

  private async load(): Promise<ProductSpecificationDataModel> {
    // A sample is no catalogue to begin the next session with.
    if (environment.mocksServices.has(PRODUCT_SPECIFICATION_SERVICE_ID)) return this.request(true);
    const stored = await this.storage.getCatalogData().catch(() => undefined);
    if (!stored || stored.productSpecification.isEmpty) return this.request().catch(() => this.readBackup());
    if (Date.now() - stored.createdAt.getTime() > DAY) void this.refresh();
    return stored;
  }

  /** Failed, it is tried again by whoever next asks for the catalogue. */
  private async refresh(): Promise<void> {
    try {
      this.catalogue.model = await this.request();
    } catch {
      this.clean();
    }
  }

  private async request(isSample = false): Promise<ProductSpecificationDataModel> {
    const answer: Json = await this.resource.get({
      serviceId: PRODUCT_SPECIFICATION_SERVICE_ID,
      path: `${PRODUCT_CATALOG_API}/eCareResidencialBrivona/productSpecification/WZQ?mode=light`,
      useCache: false,
      timeout: 30000,
      mock: { delay: 5000, remote: true },
      read: (body) => body,
      // Anything else is taken as it is; an answer without products would stand in for the catalogue until tomorrow.
      isSuccess: (body) => readList(readRecord(body)['productSpecification'], readRecord).length > 0,
      // It never ends: whoever waited for it would wait for ever.
      onCancel: () => this.clean(),
    });
    if (!isSample) this.storage.setCatalogData(answer).catch(() => undefined);
    return new ProductSpecificationDataModel(answer);
  }

  private async readBackup(): Promise<ProductSpecificationDataModel> {
    try {
      const copy = await firstValueFrom(this.http.httpClient.get(BACKUP));
      this.logs.debugLog(TAG, 'doBackupRequest OK');
      return new ProductSpecificationDataModel(copy);
    } catch (failure) {
      this.logs.errorLog(TAG, 'doBackupRequest KO');
      throw failure;
    }
  }
}
