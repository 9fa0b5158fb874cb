const controlLetters = 'TRWAGMYFPDXBNJZSQVHLCKE';

/** A document as the backend knows it, however it was typed: capitals, no dashes, dots or blanks, zeros in front. */
export const normaliseDocument = (text: string): string =>
  text
    .toUpperCase()
    .replace(/[-.\s]/g, '')
    .padStart(9, '0');

/** Eight digits and the letter that belongs to them. */
export function validateNif(text: string): boolean {
  const nif = text.toUpperCase();
  return /^\d{8}[A-Z]$/.test(nif) && controlLetters[Number(nif.slice(0, 8)) % 23] === nif[8];
}

/** As a NIF, with X, Y or Z in place of the first digit. */
export function validateNie(text: string): boolean {
  const nie = text.toUpperCase();
  return /^[XYZ]\d{7}[A-Z]$/.test(nie) && validateNif('XYZ'.indexOf(nie[0]) + nie.slice(1));
}

/** Tax ids of companies, also written with a dash. */
export function validateCif(text: string): boolean {
  const cif = text.replace('-', '').toUpperCase();
  // The length counts: passports of a letter and fewer digits would otherwise pass now and then.
  if (!/^[A-HJ-NP-SUVW]\d{7}[0-9A-J]$/.test(cif)) return false;
  const [kind, control] = [cif[0], cif[8]];
  const sum = [...cif.slice(1, 8)].reduce((total, digit, index) => {
    if (index % 2) return total + Number(digit);
    const double = 2 * Number(digit);
    return total + (double > 9 ? double - 9 : double);
  }, 0);
  const digit = (10 - (sum % 10)) % 10;
  const letter = 'JABCDEFGHI'[digit];
  if (!/[FJKNPQRSUVW]/.test(kind)) return control === String(digit);
  return control === letter || (digit > 0 && control === String(digit));
}

export const validateNifNieCif = (text: string): boolean => validateNie(text) || validateNif(text) || validateCif(text);

/** Most services know a document without its first dash. */
export const withoutFirstDash = (document: string): string => document.replace('-', '');
