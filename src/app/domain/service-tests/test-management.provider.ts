import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { isRefusal } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import {
  DRUNOL_TEST_PATH,
  MICROSERVICES_BRAND,
  TEST_MANAGEMENT_API,
  TEST_MANAGEMENT_ID,
} from '@app/shell/http/resource-paths';
import { Json, readList, readRecord } from '@app/shell/json/read-json';
import { withoutEmpty } from '@app/shell/json/without-empty';
import { environment } from '@env';
import { DrunolServiceTestId, DrunolServiceTestResponseModel } from './drunol-test.model';
import {
  LegacyServiceTestId,
  ServiceTestModel,
  ServiceTestSpecificationModel,
  readSpecification,
} from './service-test.model';

export interface TestPosition {
  latitude: number | string;
  longitude: number | string;
}

const LEGACY_TIMEOUT = 30000;
const DRUNOL_TIMEOUT = 60000;
const TOO_MANY_REQUESTS = 429;

const namesOf = (testId: string) => ({
  serviceId: TEST_MANAGEMENT_ID,
  key: testId,
  mock: { suffix: `Post_${testId}`, delay: 2500 },
});

/** The backend turns a test down with status 429, and says why as it would in an answer. */
function answerWithin(failure: unknown): Json {
  if (!(failure instanceof HttpErrorResponse) || failure.status !== TOO_MANY_REQUESTS) throw failure;
  return readRecord(failure.error)['serviceTest'];
}

/** A router that was asked too often has told nothing. */
function testWithin(failure: unknown): Json {
  const test = answerWithin(failure);
  if (!test) throw failure;
  return test;
}

/**
 * Runs tests on a line. Every call runs one: nothing is kept and nothing retried. A test that has failed resolves too.
 */
@Injectable({ providedIn: 'root' })
export class TestManagementProvider {
  private readonly resource = inject(ResourceClient);
  private readonly headers = injectApiLayerHeaders();

  /** The tests that the older platform offers. */
  getData(): Promise<ServiceTestSpecificationModel[]> {
    return this.resource.get({
      serviceId: TEST_MANAGEMENT_ID,
      path: `${TEST_MANAGEMENT_API}serviceTestSpecification/WZQ`,
      query: { brand: MICROSERVICES_BRAND, technology: '', fields: '' },
      useCache: false,
      retries: 2,
      timeout: LEGACY_TIMEOUT,
      mock: { suffix: 'Get', remote: true },
      read: (body) => readList(body, readSpecification),
    });
  }

  async postData(phoneNumber: string, testId: LegacyServiceTestId): Promise<ServiceTestModel> {
    const test = this.resource.post({
      ...namesOf(testId),
      path: `${TEST_MANAGEMENT_API}serviceTest/WZQ`,
      query: { brand: MICROSERVICES_BRAND },
      body: {
        relatedServiceTestSpecification: { id: testId },
        serviceTestCharacteristic: [{ name: 'MSISDN', value: phoneNumber }],
      },
      timeout: LEGACY_TIMEOUT,
      // A sample is the test itself, without the answer around it.
      read: (body) => {
        const isSample = environment.mocksServices.has(TEST_MANAGEMENT_ID);
        return new ServiceTestModel(isSample ? body : readRecord(body)['serviceTest'], isRefusal(body));
      },
      // What it has measured counts, whatever code comes with it.
      isSuccess: ({ testMeasure }, body) => !!testMeasure.length || !isRefusal(body),
    });
    return test.catch((failure: unknown) => new ServiceTestModel(testWithin(failure)));
  }

  /** Tests a fixed line. May take a minute. */
  postDataDrunol(phoneNumber: string, testId: DrunolServiceTestId): Promise<DrunolServiceTestResponseModel> {
    return this.runDrunol(phoneNumber, testId);
  }

  /** Tests the mobile network at a place. May take a minute. */
  postDataCoverage(
    phoneNumber: string,
    testId: string,
    position: TestPosition,
  ): Promise<DrunolServiceTestResponseModel> {
    return this.runDrunol(phoneNumber, testId, position);
  }

  private async runDrunol(
    phoneNumber: string,
    testId: string,
    position?: TestPosition,
  ): Promise<DrunolServiceTestResponseModel> {
    const place = position && [
      { name: 'Latitude', value: position.latitude },
      { name: 'Longitude', value: position.longitude },
    ];
    const test = this.resource.post<Json>({
      ...namesOf(testId),
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      path: DRUNOL_TEST_PATH,
      body: {
        mode: 'ONDEMAND_TEST',
        '@type': 'Drunol',
        characteristic: [{ name: 'locale', value: 'es' }, { name: 'service', value: 'internet' }, ...(place ?? [])],
        relatedPublicKey: { id: phoneNumber, name: position ? 'MOBILE' : 'LANDLINE' },
        testSpecification: withoutEmpty({ id: testId }),
      },
      headers: this.headers(),
      timeout: DRUNOL_TIMEOUT,
      read: (body) => body,
      isSuccess: () => true,
    });
    return new DrunolServiceTestResponseModel(await test.catch(answerWithin));
  }
}
