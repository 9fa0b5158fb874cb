import { Json, readRecord } from '@app/shell/json/read-json';

/** What the operator can switch without a new build. */
export class FeatureTogglesModel {
  notificacionesPush = true;
  contadores = true;
  /** Maintenance: nobody can sign in. */
  cortinilla = false;

  /** A new model with the switches of the file. One that the file leaves out is off, but for the counters. */
  deserialize(answer: Json): FeatureTogglesModel {
    const model = new FeatureTogglesModel();
    if (answer == null) return model;
    const file = readRecord(answer);
    model.notificacionesPush = Boolean(file['notificacionesPush'] ?? false);
    model.contadores = Boolean(file['contadores'] ?? true);
    model.cortinilla = Boolean(file['cortinilla'] ?? false);
    return model;
  }
}
