import { translateCode } from '../tables/dwelling-codes';
import { DomiqaAddressRecord, DomiqaDwelling, readDwelling } from './records';

export const FLOOR_BY_NUMBER = 1;
export const FLOOR_BY_TYPE = 0;

export const emptyDwellingForm = {
  bis: '',
  tipoBloque: '',
  bloque: '',
  portal: '',
  letra: '',
  escalera: '',
  escaleraExt: '',
  /** The floor as a type, and as a number. */
  tipo: '',
  numero: '',
  tipoPuerta: '',
  puerta: '',
};

export type DwellingForm = Readonly<typeof emptyDwellingForm & { tipoPlanta: number }>;

const code = (text: string) => text.trim().toUpperCase();

/** The register joins these to one code, so each has a fixed width. */
export function creationValues({ codViaGescal, codViaArvato, numero = 0 }: DomiqaAddressRecord, form: DwellingForm) {
  return {
    gescal: codViaGescal && codViaGescal + String(numero).padStart(5, '0'),
    arvato: codViaArvato && codViaArvato + String(numero).padStart(6),
    bis: form.bis.padEnd(1),
    bloque: code(form.tipoBloque).padEnd(1) + code(form.bloque).padStart(2),
    portal: code(form.portal).padStart(2),
    letra: code(form.letra).padEnd(1),
    escalera: form.escalera.trim().padEnd(1) + form.escaleraExt.trim().padEnd(1),
    planta: form.tipoPlanta === FLOOR_BY_NUMBER ? code(form.numero).padStart(3, '0') : code(form.tipo).padEnd(3),
    mano1: code(form.tipoPuerta).padEnd(4),
    mano2: code(form.puerta).padEnd(4),
  };
}

/** The register answers a creation with identifiers alone: codes and texts are made of what was sent. */
export function createdDwelling(
  { gescal37, dwellingId }: DomiqaDwelling,
  { arvato, portal, ...sent }: ReturnType<typeof creationValues>,
): DomiqaDwelling {
  const blockType = translateCode('BLOQUE', sent.bloque[0]);
  const floor = sent.planta.trim();
  return readDwelling({
    ...sent,
    gescal37,
    dwellingId,
    arvato17: arvato,
    puerta: portal,
    bis_TR: translateCode('BIS', sent.bis),
    bloque_TR: blockType && `${blockType} ${sent.bloque.slice(1).trim()}`.trim(),
    puerta_TR: translateCode('FINCA', portal) ?? portal.trim(),
    letra_TR: sent.letra.trim(),
    escalera_TR: translateCode('ESCALERA', sent.escalera),
    planta_TR: translateCode('PLANTA', floor) ?? floor.replace(/^0+(?=\d+$)/, ''),
    mano1_TR: translateCode('MANO1', sent.mano1) ?? sent.mano1.trim(),
    mano2_TR: sent.mano2.trim(),
  });
}
