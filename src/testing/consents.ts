import { JsonRecord } from '@app/shell/json/read-json';

interface SampleConsent {
  status?: 'accepted' | 'non accepted' | 'pending';
  level?: number;
  position?: number;
  under?: string[];
  hidden?: true;
  locked?: true;
  optOut?: true;
  completionDate?: string;
}

/** A consent as the backend writes it, named "Permiso" and its id. What hangs under others is a child by default. */
export function consent(id: string, sample: SampleConsent = {}): JsonRecord {
  const { status = 'pending', under = [], level = under.length ? 2 : 1, position = 0, completionDate } = sample;
  const traits = { nivel: level, posicion: position, visible: !sample.hidden, editable: !sample.locked };
  return {
    id,
    name: `Permiso ${id}`,
    status,
    completionDate,
    type: sample.optOut ? 'OPT-OUT' : 'OPT-IN',
    characteristic: Object.entries(traits).map(([name, value]) => ({ name, value: String(value) })),
    associatedAgreement: under.map((parent) => ({ id: parent })),
  };
}

export const consentsAnswer = (...Agreement: JsonRecord[]) => ({ Agreement, error: { code: 0 } });
