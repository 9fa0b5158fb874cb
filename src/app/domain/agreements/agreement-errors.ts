import { isSuccessCode } from '@app/shell/http/api-error.model';
import { AgreementConsentRootModel } from './agreement.model';

const messages: Partial<Record<number, string>> = {
  100: 'Error FALLBACK en el servicio',
  101: 'La marca indicada no está soportada',
  102: 'Periodo de permanencia finalizado',
  103: 'Los parametros de entrada no son validos',
  104: 'Se ha producido un error al conectar a Qrg',
  105: 'Error al llamar al microservicio Qrw 03035',
  106: 'Error al llamar al microservicio Qrw 69037',
  107: 'Error al llamar al microservicio Qrw 79004',
  108: 'No tiene ningun compromiso de permanencia en vigor',
  109: 'Error al llamar al Qrw 125001',
  110: 'El cliente no pertenece a Velk',
  111: 'Error al llamar al Qrw 129001',
  112: 'Error al llamar al Qrw 69059',
  113: 'Error al llamar al Qrw 26059',
  114: 'Los parametros introducidos no son correctos',
  115: 'Error al llamar al Qrw 129002',
  116: 'ActionType debe ir siempre a false',
  117: 'Error en la respuesta del API Pruv para tipificar',
  118: 'No tiene ningun consentimiento',
  119: 'Error al en la respuesta del Qrw 129001',
  205: 'No existe permanencia',
  407: 'Error en las referencias internas del servicio',
};

/** For the log: no customer reads these. */
export const getErrorMessage = (code?: number): string => messages[code ?? NaN] ?? '';

const NO_PERMANENCE_CODES = [102, 108, 205];

/** That a line is free to go takes an empty list or one of these codes. Any other answer couldn't find out. */
export const isConclusive = ({ Agreement, hasList, error: { code = 0 } }: AgreementConsentRootModel): boolean =>
  Agreement.getAllAgreements().length > 0 || NO_PERMANENCE_CODES.includes(code) || (hasList && isSuccessCode(code));
