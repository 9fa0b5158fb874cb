import { Json, readList, readRecord, readText, readTexts } from '@app/shell/json/read-json';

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
  readonly value: string;
  /** A code, a colon and a text. */
  readonly failureMessage: string;
}

function readMeasure(json: Json): ServiceTestMeasureModel {
  return readTexts(json, ['metricName', 'value', 'failureMessage']);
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

/** What a legacy test has measured. */
export class ServiceTestModel {
  readonly testMeasure: readonly ServiceTestMeasureModel[];
  /** What it leaves out isn't there. In one that has failed, there may be more than it tells. */
  readonly isWhole: boolean;

  /** It has failed where a code came along, the first measure says so, or an error record stands in its place. */
  constructor(json?: Json, isRefused = false) {
    const test = readRecord(json);
    const isError = 'code' in test;
    this.testMeasure = isError ? [] : readList(test['testMeasure'], readMeasure);
    this.isWhole = !isRefused && !isError && this.testMeasure.at(0)?.value !== 'ERROR';
  }

  /** It has failed or measured nothing. */
  get isTestMeasureError(): boolean {
    return !this.isWhole || !this.testMeasure.length;
  }

  get failureCode(): string {
    return this.testMeasure.at(0)?.failureMessage.split(':')[0] ?? '';
  }

  /** The measured value; "" for what was not measured. */
  getTestMeasureByMetricName(name: string): string {
    return this.testMeasure.find(({ metricName }) => metricName === name)?.value ?? '';
  }
}
