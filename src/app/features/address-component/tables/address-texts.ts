import { DomiqaAddressRecord, DomiqaDwelling } from '../client/records';

/** What the place lookup is asked for when a place has no number, and answers with. */
export const NO_NUMBER = 999;

export const capitalizeWords = (text: string): string =>
  text.replace(/([\p{L}\d_])(\S*)/gu, (_, first: string, rest: string) => first.toUpperCase() + rest.toLowerCase());

export const formatTownLabel = (town: string, municipality: string): string =>
  capitalizeWords(town === municipality ? municipality : `${town} (${municipality})`);

export function formatAddressLine({
  tipoVia,
  via,
  numero,
  poblacion,
  municipio,
  codPostal,
}: DomiqaAddressRecord): string {
  const street = capitalizeWords(`${tipoVia} ${via}`.trim());
  const number = numero === NO_NUMBER ? 0 : numero;
  return [street, number, formatTownLabel(poblacion, municipio), codPostal].filter(Boolean).join(', ');
}

/** "Bloque 2, planta 3, puerta B"; empty for a house. */
export function formatDwelling(dwelling: DomiqaDwelling): string {
  const named = (word: string, text: string) => text && `${word} ${text}`;
  const text = [
    dwelling.bis_TR,
    dwelling.bloque_TR,
    named('portal', dwelling.puerta_TR),
    named('letra', dwelling.letra_TR),
    named('escalera', dwelling.escalera_TR),
    named('planta', dwelling.planta_TR),
    dwelling.mano1_TR,
    named('puerta', dwelling.mano2_TR),
    dwelling.aclarador_TR,
  ]
    .filter(Boolean)
    .join(', ');
  return text.charAt(0).toUpperCase() + text.slice(1);
}
