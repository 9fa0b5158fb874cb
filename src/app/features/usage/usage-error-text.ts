import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { errorCodeOf } from '@app/shell/http/refusal';
import { JsonRecord } from '@app/shell/json/read-json';

const texts: Record<number, string> = {
  1001: 'Error de conexión a Base de Datos',
  1002: 'Error en formato parámetro <parámetro_erróneo>',
  1004: 'Consulta no permitida.',
  1005: 'Abonado inexistente/no activo.',
};

/** It comes in an answer, or as an HTTP error. */
const NO_USAGE_CODE = 1003;

/** Whether it tells all that a line has used, be it nothing. What others hold may be a part. */
export const isUsageAnswer = ({ error }: { error: ApiErrorResponseModel }): boolean =>
  error.isOk || error.code === NO_USAGE_CODE;

/** What a failure says that tells of no usage; it is then read like any other answer. */
export const noUsageOf = (failure: unknown): JsonRecord | undefined =>
  errorCodeOf(failure) === NO_USAGE_CODE ? { error: { code: NO_USAGE_CODE } } : undefined;

/** Why the usage services have failed, for the log; empty for any other code than their own. */
export const getErrorMessage = (failure: unknown): string => texts[errorCodeOf(failure) ?? 0] ?? '';
