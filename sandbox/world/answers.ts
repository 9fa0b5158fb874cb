// What the backend's answers have in common.

/** The error part of an answer that reports success. */
export const success = { code: 0, message: 'Respuesta correcta' };

/** The backend's way to write a record: a list of names and values. */
export const characteristicsOf = <Value>(values: Record<string, Value>) =>
  Object.entries(values).map(([name, value]) => ({ name, value }));
