import { Injectable, inject } from '@angular/core';
import {
  RelatedPublicKeyModel,
  ServiceCharacteristicModel,
  ServiceRelatedPartyModel,
} from '@app/customer/line-services/line-service-request.model';
import { LineServiceListModel, MultipleServicesResponseModel } from '@app/customer/line-services/line-services.model';
import { getPhoneTypeByPhoneNumber } from '@app/shell/format/phones';
import { ApiErrorDetailsModel } from '@app/shell/http/api-error.model';
import { errorRecordOf } from '@app/shell/http/backend-error';
import { isRefusal, rejectWith } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import { ACTIVATION_CONFIGURATION_API, ACTIVATION_CONFIGURATION_SERVICE_ID } from '@app/shell/http/resource-paths';
import { withoutEmpty } from '@app/shell/json/without-empty';

export enum ServiceQueryType {
  /** The TV devices of a line. */
  LISTADISP = 'LISTADISP',
  /** No query but an operation: unlinks one of those devices. */
  ELIMINARDISP = 'ELIMINARDISP',
  /** PIN, PUK and QR code of an eSIM. */
  INFO_DATOS_SIM = 'infoDatosSim',
}

/** A one-time code, and where it was received. */
export interface ServiceCredential {
  token: string;
  clientCredentialType: 'phoneNumber' | 'email';
  clientCredential: string;
}

const PATH = `${ACTIVATION_CONFIGURATION_API}/service`;
const TIMEOUT = 15000;

/**
 * One query about one line, or one operation on it. Both reject with the backend's error record, an
 * `ApiErrorDetailsModel`: a rejection is a failure also when its code is 0.
 */
@Injectable({ providedIn: 'root' })
export class ServiceProvider {
  private readonly resource = inject(ResourceClient);

  /** What is asked by `iccId` holds the secrets of a card, and is never kept. Code 501 asks for a `credential`. */
  async getData(
    phoneNumber: string,
    queryType: ServiceQueryType,
    iccId?: string,
    credential?: ServiceCredential,
  ): Promise<LineServiceListModel> {
    const { services } = await this.resource
      .get({
        serviceId: ACTIVATION_CONFIGURATION_SERVICE_ID,
        path: `${PATH}/$1`,
        values: [phoneNumber],
        query: {
          queryType,
          lineCategory: getPhoneTypeByPhoneNumber(phoneNumber),
          ...withoutEmpty({ iccid: iccId ?? '' }),
          ...(credential?.token && credential),
        },
        // Begins with the number, by which a change of the line's services drops it.
        key: phoneNumber + queryType,
        secret: iccId !== undefined || !!credential,
        timeout: TIMEOUT,
        retries: 0,
        mock: { suffix: 'Get' },
        read: (body) => new MultipleServicesResponseModel(body),
        // Devices count whatever the code that comes with them.
        isSuccess: ({ services }, body) =>
          !isRefusal(body) || services.getFirstService().devices.getAllDevices().length > 0,
      })
      .catch(rejectWithRecord);
    return services;
  }

  async postData(
    phoneNumber: string,
    characteristics: readonly ServiceCharacteristicModel[],
    customerId: string,
    operation: string,
    name = '',
  ): Promise<void> {
    await this.resource
      .post({
        serviceId: ACTIVATION_CONFIGURATION_SERVICE_ID,
        path: PATH,
        body: {
          ...withoutEmpty({ name }),
          ...(phoneNumber && { relatedPublicKey: new RelatedPublicKeyModel(phoneNumber).toJson() }),
          ...(operation && { serviceSpecification: { id: operation } }),
          relatedParty: [new ServiceRelatedPartyModel(customerId).toJson()],
          serviceCharacteristic: characteristics.map((characteristic) => characteristic.toJson()),
        },
        timeout: TIMEOUT,
        mock: { suffix: 'Post' },
      })
      .catch(rejectWithRecord);
    this.resource.clean(ACTIVATION_CONFIGURATION_SERVICE_ID, phoneNumber);
  }

  clean(phoneNumber: string, queryType: ServiceQueryType): void {
    this.resource.clean(ACTIVATION_CONFIGURATION_SERVICE_ID, phoneNumber + queryType);
  }

  cleanAll(): void {
    this.resource.cleanAll(ACTIVATION_CONFIGURATION_SERVICE_ID);
  }
}

const rejectWithRecord = (failure: unknown): Promise<never> =>
  rejectWith(new ApiErrorDetailsModel().deserialize(errorRecordOf(failure)), failure);
