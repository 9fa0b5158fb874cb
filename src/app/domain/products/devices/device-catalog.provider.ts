import { Injectable, inject } from '@angular/core';
import { errorRecordOf } from '@app/shell/http/backend-error';
import { EndPointId } from '@app/shell/http/endpoints';
import { usesLocalHeaders } from '@app/shell/http/header-templates';
import { ResourceClient } from '@app/shell/http/resource-client';
import { DEVICE_CATALOG_API, DEVICE_CATALOG_ID } from '@app/shell/http/resource-paths';
import { answerKey } from '../answer-key';
import { DeviceCatalogRootModel } from './device-catalog.model';

/** The phones and other devices that the brand sells. */
@Injectable({ providedIn: 'root' })
export class DeviceCatalogProvider {
  private readonly resource = inject(ResourceClient);

  /** Nothing when the backend answers nothing. Rejects with a model that holds only the error. */
  getData(channel: string, commercialAction: string, deviceId: string): Promise<DeviceCatalogRootModel | undefined> {
    return this.resource
      .get({
        serviceId: DEVICE_CATALOG_ID,
        endpoint: usesLocalHeaders() ? EndPointId.MICROSERVICES : EndPointId.MICROSERVICES_OPENAPI,
        path: `${DEVICE_CATALOG_API}deviceCatalogView`,
        query: { channel, commercialAction, deviceId },
        key: answerKey(deviceId),
        read: (body) => (body ? new DeviceCatalogRootModel(body) : undefined),
      })
      .catch((failure) => Promise.reject(new DeviceCatalogRootModel(errorRecordOf(failure))));
  }

  clean(deviceId: string): void {
    this.resource.clean(DEVICE_CATALOG_ID, answerKey(deviceId));
  }

  cleanAll(): void {
    this.resource.cleanAll(DEVICE_CATALOG_ID);
  }
}
