import { withoutFirstDash } from '@app/shell/format/documents';
import { withoutEmpty } from '@app/shell/json/without-empty';

/** What the backend calls the services of a line. */
export enum SvaTechnicalName {
  BLOQUEO_ALL_OUT = 'BLOQUEO_ALL_OUT',
  DESBLOQUEO_PREMIUM_NIVEL_1 = 'DESBLOQUEO_PREMIUM_NIVEL_1',
  DESBLOQUEO_PREMIUM_NIVEL_2 = 'DESBLOQUEO_PREMIUM_NIVEL_2',
  BLOCK_CALLS_905X = 'BLOCK_CALLS_905X',
  NO_LLAMADAS_INTER = 'NO_LLAMADAS_INTER',
  PRECIOS_ROAMING = 'PRECIOS_ROAMING',
  BLOQUEO_GPRS = 'BLOQUEO_GPRS',
  LLAMADA_ESPERA = 'LLAMADA_ESPERA',
  ACTIVACION_CLIP_CLIR = 'ACTIVACION_CLIP_CLIR',
  ACUMULA_DATOS = 'ACUMULA_DATOS',
  BONO_100MB_ELASTICO = 'BONO_100MB_ELASTICO',
  BLOQUEO_SIM = 'BLOQUEO_SIM',
  buzon_unconditional = 'buzon_unconditional',
  buzon_no_answer = 'buzon_no_answer',
  buzon_no_reachable = 'buzon_no_reachable',
  buzon_busy = 'buzon_busy',
  desvio_unconditional = 'desvio_unconditional',
  desvio_no_answer = 'desvio_no_answer',
  desvio_no_reachable = 'desvio_no_reachable',
  desvio_busy = 'desvio_busy',
}

/** What a service is switched to. Call forwarding and voicemail are switched on with a number instead. */
export enum SvaState {
  ALTA = 'Alta',
  BAJA = 'Baja',
  BLOCKED = 'AllBlocked',
  NOTBLOCKED = 'NotBlocked',
}

/** A named value of a request. The two marks are for the screen and are not sent. */
export class ServiceCharacteristicModel {
  alert = false;

  constructor(
    public name = '',
    public value = '',
    public active = false,
  ) {}

  toJson(): Record<string, string> {
    return withoutEmpty({ name: this.name, value: this.value });
  }
}

/** The customer that a request is for. */
export class ServiceRelatedPartyModel {
  role = 'Customer';

  constructor(public id = '') {}

  toJson(): Record<string, string> {
    return withoutEmpty({ id: withoutFirstDash(this.id), role: this.role });
  }
}

/** The line that a request is for. */
export class RelatedPublicKeyModel {
  name = '';
  description = '';

  constructor(public id = '') {}

  toJson(): Record<string, string> {
    return withoutEmpty({ id: this.id, name: this.name, description: this.description });
  }
}
