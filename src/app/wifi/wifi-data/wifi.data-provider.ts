import { Injectable, inject } from '@angular/core';
import { ResourceClient } from '@app/shell/http/resource-client';
import { WIFI_API, WIFI_ID } from '@app/shell/http/resource-paths';
import { readList, readRecord, readText } from '@app/shell/json/read-json';

export interface WifiNetwork {
  id: string;
  name: string;
}

@Injectable({ providedIn: 'root' })
export class WifiDataProvider {
  private readonly resource = inject(ResourceClient);

  getNetworks(): Promise<WifiNetwork[]> {
    return this.resource.get({
      serviceId: WIFI_ID,
      path: `${WIFI_API}/networks`,
      timeout: 15000,
      read: (body) =>
        readList(readRecord(body)['networks'], (json) => {
          const network = readRecord(json);
          return { id: readText(network['id']), name: readText(network['name']) };
        }),
    });
  }
}
