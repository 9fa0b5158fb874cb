const texts: Record<number, string> = {
  1001: 'Error de conexión a Base de Datos',
  1002: 'Error en formato parámetro <parámetro_erróneo>',
  1003: 'No existe información para el teléfono/cuenta en el periodo introducido.',
  1004: 'Consulta no permitida.',
  1005: 'Abonado inexistente/no activo.',
};

/** The line has nothing in the period asked for: an answer, not a failure. */
export const NO_USAGE_CODE = 1003;

/** What the usage services mean by an error code, for the log; empty for any other code. */
export const getErrorMessage = (code?: number): string => texts[code ?? 0] ?? '';
