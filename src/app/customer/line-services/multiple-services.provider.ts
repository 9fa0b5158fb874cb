import { Injectable, inject } from '@angular/core';
import { getPhoneTypeByPhoneNumber } from '@app/shell/format/phones';
import { errorRecordOf } from '@app/shell/http/backend-error';
import { rejectWith } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import { ACTIVATION_CONFIGURATION_API, ACTIVATION_CONFIGURATION_SERVICE_ID } from '@app/shell/http/resource-paths';
import { Json, JsonRecord } from '@app/shell/json/read-json';
import { withoutEmpty } from '@app/shell/json/without-empty';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionDataProvider } from '../session-data/session-data.provider';
import {
  RelatedPublicKeyModel,
  ServiceCharacteristicModel,
  ServiceRelatedPartyModel,
  SvaTechnicalName,
} from './line-service-request.model';
import { LineServiceModel, MultipleServicesResponseModel } from './line-services.model';

enum MultipleServicesQueryType {
  INFO_SERVICES = 'infoServicios',
  ACUMULA_DATOS = 'ACUMULA_DATOS',
}

const PATH = `${ACTIVATION_CONFIGURATION_API}/multipleServices`;

/** The services of a line: a service that the answer lists is on, one that it leaves out is off. */
@Injectable({ providedIn: 'root' })
export class MultipleServicesProvider {
  private readonly resource = inject(ResourceClient);
  private readonly session = inject(SessionDataProvider);

  /** Rejects with an answer of the same form. */
  getData(
    phoneNumber: string,
    queryType = MultipleServicesQueryType.INFO_SERVICES,
  ): Promise<MultipleServicesResponseModel> {
    return this.resource
      .get({
        serviceId: ACTIVATION_CONFIGURATION_SERVICE_ID,
        path: `${PATH}/$1?lineCategory=$2&queryType=$3`,
        values: [phoneNumber, getPhoneTypeByPhoneNumber(phoneNumber), queryType],
        key: phoneNumber + queryType,
        timeout: 15000,
        retries: 1,
        mock: { suffix: 'Get', remote: true },
        read: readServices,
      })
      .catch(rejectAsAnswer);
  }

  async hasActivateAcumulaDatos(phoneNumber: string): Promise<boolean> {
    const answer = await this.getData(phoneNumber, MultipleServicesQueryType.ACUMULA_DATOS);
    return this.hasServicesByName(SvaTechnicalName.ACUMULA_DATOS, answer);
  }

  getAllServices(answer: MultipleServicesResponseModel): LineServiceModel[] {
    return answer.services.getAllServices();
  }

  hasServicesByName(name: string, answer: MultipleServicesResponseModel): boolean {
    return !!answer.services.getServiceByName(name);
  }

  /** Switches one service. `state` is a `SvaState`, or the number that calls go to. Settles as `getData` does. */
  postSingleSva(
    phoneNumber: string,
    customerId: string,
    profile: CmsProfile,
    state: string,
    name: string,
    id = '',
  ): Promise<MultipleServicesResponseModel> {
    const request = { ...withoutEmpty({ id, name, state }), ...requestFor(phoneNumber, customerId, profile) };
    return this.post(phoneNumber, request);
  }

  /** Switches several services with one request: each item is named after one, and its value is the new state. */
  postMultipleSva(
    phoneNumber: string,
    customerId: string,
    profile: CmsProfile,
    items: readonly ServiceCharacteristicModel[],
  ): Promise<MultipleServicesResponseModel> {
    return this.post(phoneNumber, this.createRequestForMultipleSva(phoneNumber, customerId, profile, items));
  }

  createRequestForMultipleSva(
    phoneNumber: string,
    customerId: string,
    profile: CmsProfile,
    items: readonly ServiceCharacteristicModel[],
  ): JsonRecord {
    // The two levels of premium numbers are one switch for the customer.
    const characteristics = items.flatMap((item) =>
      item.name === SvaTechnicalName.DESBLOQUEO_PREMIUM_NIVEL_1
        ? [item, new ServiceCharacteristicModel(SvaTechnicalName.DESBLOQUEO_PREMIUM_NIVEL_2, item.value)]
        : item,
    );
    return {
      ...requestFor(phoneNumber, customerId, profile),
      // The backend wants a list in a list.
      ...(items.length && { servicesCharacteristics: [characteristics.map((item) => item.toJson())] }),
    };
  }

  /** Without a query, all that is known of the line. */
  clean(phoneNumber: string, queryType = ''): void {
    this.resource.clean(ACTIVATION_CONFIGURATION_SERVICE_ID, phoneNumber + queryType);
  }

  cleanAll(): void {
    this.resource.cleanAll(ACTIVATION_CONFIGURATION_SERVICE_ID);
  }

  private post(phoneNumber: string, body: JsonRecord): Promise<MultipleServicesResponseModel> {
    return (
      this.resource
        .post({
          serviceId: ACTIVATION_CONFIGURATION_SERVICE_ID,
          path: PATH,
          body,
          timeout: 15000,
          mock: { suffix: 'Post', remote: true },
          read: readServices,
        })
        .catch(rejectAsAnswer)
        // Also after a time-out, when the change may have been made. All keys of the line begin this way.
        .finally(() => {
          this.clean(phoneNumber);
          this.session.cleanCustomerViewSessionData();
        })
    );
  }
}

const readServices = (body: Json) => new MultipleServicesResponseModel(body);

const requestFor = (phoneNumber: string, customerId: string, profile: CmsProfile): JsonRecord => ({
  type: profile === CmsProfile.LANDLINE ? 'FIJO' : 'MOVIL',
  relatedPublicKey: new RelatedPublicKeyModel(phoneNumber).toJson(),
  relatedParty: [new ServiceRelatedPartyModel(customerId).toJson()],
});

const rejectAsAnswer = (failure: unknown): Promise<never> =>
  rejectWith(new MultipleServicesResponseModel({ error: errorRecordOf(failure) }), failure);
