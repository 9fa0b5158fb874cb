import { LegacyServiceTestId, ServiceTestModel } from '@app/domain/service-tests/service-test.model';
import { Json, readNumber, readRecord, readText } from '@app/shell/json/read-json';
import { RouterReading } from '../../reading/router-reading.model';

export enum ServiceTestStatus {
  SINDEFINIR = -1,
  KO = 0,
  OK = 1,
  /** Passed, with findings. */
  MEDIUM = 2,
  /** The line's technology has no internet test. */
  ERRORTECHOLOGY = 3,
}

/** What the editors ask of one measure of an internet test. */
export interface WifiAutoDiagnosisMetricRule {
  /** The id of the test. */
  readonly type: string;
  readonly metrica: string;
  readonly operacion: string;
  readonly valor: string;
}

export function readMetricRule(json: Json): WifiAutoDiagnosisMetricRule {
  const rule = readRecord(json);
  const [operacion, valor = ''] = readText(rule['rule']).split('#');
  return { type: readText(rule['type']), metrica: readText(rule['metricName']).trim(), operacion, valor };
}

export const internetTests = new Map([
  ['FTTH', LegacyServiceTestId.FTTH],
  ['NEBA FTTH', LegacyServiceTestId.NEBA_FTTH],
  ['FU', LegacyServiceTestId.FU],
]);

/** Numbers by their value, anything else as text. */
function order(measured: string, threshold: string): number {
  const difference = readNumber(measured, NaN) - readNumber(threshold, NaN);
  return Number.isNaN(difference) ? Number(measured > threshold) - Number(measured < threshold) : difference;
}

const comparisons = new Map<string, (measured: string, threshold: string) => boolean>([
  ['MAYOR', (measured, threshold) => order(measured, threshold) > 0],
  ['MENOR', (measured, threshold) => order(measured, threshold) < 0],
  ['MAYORIGUAL', (measured, threshold) => order(measured, threshold) >= 0],
  ['MENORIGUAL', (measured, threshold) => order(measured, threshold) <= 0],
  ['IGUAL', (measured, threshold) => measured === threshold],
  ['DISTINTO', (measured, threshold) => measured !== threshold],
]);

export function judgeInternet(
  test: ServiceTestModel,
  rules: readonly WifiAutoDiagnosisMetricRule[],
): ServiceTestStatus {
  if (!rules.length) return ServiceTestStatus.SINDEFINIR;
  const held = rules.filter(({ metrica, operacion, valor }) =>
    comparisons.get(operacion)?.(test.getTestMeasureByMetricName(metrica), valor),
  );
  if (held.length === rules.length) return ServiceTestStatus.OK;
  return held.length ? ServiceTestStatus.MEDIUM : ServiceTestStatus.KO;
}

export const judgeWifi = (reading: RouterReading): ServiceTestStatus =>
  reading.hasActiveNetwork && reading.areRadiosSound ? ServiceTestStatus.OK : ServiceTestStatus.KO;

export function judgeRouter(reading: RouterReading): ServiceTestStatus {
  if (!reading.arePortsSound) return ServiceTestStatus.KO;
  return reading.isAtDeviceLimit ? ServiceTestStatus.MEDIUM : ServiceTestStatus.OK;
}
