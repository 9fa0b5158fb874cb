/*
 * Reads a line's resources of one type and usage state, and changes the usage state of a single
 * one. Both requests take their shared settings from common and go out through ResourceClient.
 */
import { Injectable, inject } from '@angular/core';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { RESOURCE_INVENTORY_MNG_API, RESOURCE_INVENTORY_MNG_ID } from '@app/shell/http/resource-paths';
import { readList } from '@app/shell/json/read-json';
import { ResourceInventoryModel } from './resource-inventory.model';

/**
 * Stands in when apiLayerHeaders gives null or undefined.
 */
const SOURCE_SYSTEM = { 'source-system': 'xgnhcJswtyqq' };

/** What a line has in use right now. No answer is kept. */
@Injectable({ providedIn: 'root' })
export class ResourceInventoryManagementProvider {
  private readonly resource = inject(ResourceClient);
  private readonly apiLayerHeaders = injectApiLayerHeaders();

  getData(phoneNumber: string, type: string, usageState: string): Promise<ResourceInventoryModel[]> {
    // The values follow the numbered places in the path, not the order of the parameters: type is
    // $1 and phoneNumber is $2.
    return this.resource.get({
      ...this.common(),
      path: `${RESOURCE_INVENTORY_MNG_API}resource?type=$1&publicIdentifier=$2&usageState=$3`,
      values: [type, phoneNumber, usageState],
      useCache: false,
      read: (body) => readList(body, (record) => new ResourceInventoryModel(record)),
      // A missing body counts as an empty list, while an object in place of a list makes the
      // answer a failure.
      isSuccess: (_, body) => Array.isArray(body ?? []),
    });
  }

  patchData(id: string, phoneNumber: string, type: string, usageState: string): Promise<void> {
    return this.resource.patch({
      ...this.common(),
      path: `${RESOURCE_INVENTORY_MNG_API}resource/$1`,
      values: [id],
      key: id,
      body: { '@type': type, publicIdentifier: phoneNumber, usageState },
    });
  }

  /**
   * Called for each request, so the headers are the ones of that moment.
   */
  private common() {
    return {
      serviceId: RESOURCE_INVENTORY_MNG_ID,
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      headers: this.apiLayerHeaders() ?? SOURCE_SYSTEM,
      mock: { suffix: 'get' },
    };
  }
}
