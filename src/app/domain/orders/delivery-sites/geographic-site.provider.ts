import { Injectable, inject } from '@angular/core';
import { ResourceClient } from '@app/shell/http/resource-client';
import { GEOGRAPHIC_API, GEOGRAPHIC_SERVICE_ID, MICROSERVICES_BRAND } from '@app/shell/http/resource-paths';
import { GeographicSiteRootModel } from './geographic-site.model';

/** What a shipment is for. */
export enum VapIdType {
  MOVIL = '2190',
  FIJO = '2195',
  SIM = '3161',
}

/** Why a SIM is sent again. */
export enum SimReasonCode {
  ROBO = '2540',
  PERDIDA = '2541',
  AVERIA = '2542',
  DEFECTO_EN_ORIGEN = '2543',
  DUPLICADO_PDV = '2544',
  DEFAULT = '1',
}

export interface DeliveryQuery {
  /** The customer's id or document. */
  customerId: string;
  /** A `VapIdType`, or the id of a decoder's pack. */
  vapId: string;
  city: string;
  postCode: string;
  /** What is shipped: a SIM for that reason, a renewed device, or a TV decoder. */
  shipment: { simReason: string } | 'device' | 'decoder';
}

function operationOf({ shipment }: DeliveryQuery) {
  if (shipment === 'decoder') return { operation: 'ALTA', operationSubtype: '1', typeService: '3' };
  if (shipment === 'device') return { operation: 'ALTA', operationSubtype: '1', typeService: '0', idUsuario: '89' };
  return { operation: 'REENVIO SIM', operationSubtype: shipment.simReason, typeService: '5' };
}

/** How something may be delivered to a post code, at what cost, and which post offices serve it. */
@Injectable({ providedIn: 'root' })
export class GeographicSiteProvider {
  private readonly resource = inject(ResourceClient);

  getData(query: DeliveryQuery): Promise<GeographicSiteRootModel> {
    const { customerId, vapId, city, postCode, shipment } = query;
    return this.resource.get({
      serviceId: GEOGRAPHIC_SERVICE_ID,
      path: `${GEOGRAPHIC_API}geographicSite`,
      query: {
        brand: MICROSERVICES_BRAND,
        postCode,
        scoring: 'BAJO',
        city,
        vapId,
        portability: 'false',
        segment: 'Residencial',
        customerId,
        ...operationOf(query),
      },
      retries: 0,
      read: (body) => new GeographicSiteRootModel(body),
      // Of a decoder it is only asked whether the service answers at all.
      isSuccess: shipment === 'decoder' ? () => true : undefined,
    });
  }
}
