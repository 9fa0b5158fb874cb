import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

/** The tests of the older platform, which answers with measures. */
export enum LegacyServiceTestId {
  /** These three test the internet access, each for its technology. */
  FU = '1',
  FTTH = '2',
  NEBA_FTTH = '3',
  /** Reads all that the router knows: networks, devices, error counters. */
  GETINFO = '4',
  PING = '5',
  RESET = '6',
}

interface ServiceTestMeasureModel {
  readonly metricName: string;
  /** Missing where the answer doesn't tell it; "" may be what was measured. */
  readonly value?: string;
  /** A code, a colon and a text. */
  readonly failureMessage: string;
}

function readMeasure(json: Json): ServiceTestMeasureModel {
  const measure = readRecord(json);
  const value: unknown = measure['value'] ?? undefined;
  return {
    metricName: readText(measure['metricName']),
    value: value === undefined ? undefined : readText(value),
    failureMessage: readText(measure['failureMessage']),
  };
}

/** A test that the older platform offers. */
export interface ServiceTestSpecificationModel {
  readonly id: string;
  readonly name: string;
  readonly descripcion: string;
  readonly testMeasure: readonly ServiceTestMeasureModel[];
}

export function readSpecification(json: Json): ServiceTestSpecificationModel {
  const specification = readRecord(json);
  return {
    id: readText(specification['id']),
    name: readText(specification['name']),
    descripcion: readText(specification['descripcion']),
    testMeasure: readList(specification['testMeasure'], readMeasure),
  };
}

/** What a legacy test has measured. An error record in its place reads as a test without measures. */
export class ServiceTestModel {
  readonly testMeasure: readonly ServiceTestMeasureModel[];

  constructor(json?: Json) {
    const test = readRecord(json);
    this.testMeasure = 'code' in test ? [] : readList(test['testMeasure'], readMeasure);
  }

  /** Only the first measure tells whether the test itself has failed. */
  get isTestMeasureError(): boolean {
    return !this.testMeasure.length || this.testMeasure[0].value === 'ERROR';
  }

  get failureCode(): string {
    return this.testMeasure.at(0)?.failureMessage.split(':')[0] ?? '';
  }

  /** The measured value; "" for what was not measured. */
  getTestMeasureByMetricName(name: string): string {
    return this.testMeasure.find(({ metricName }) => metricName === name)?.value ?? '';
  }
}
