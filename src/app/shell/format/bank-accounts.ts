export const withoutSeparators = (account: string): string => account.replace(/^\s*IBAN\b:?|[\s-]/gi, '');

export const isBankAccountValid = (account: string): boolean => withoutSeparators(account).length === 24;

/** The Spanish IBAN in groups of four. The country and check digits that were typed are left out and worked out anew. */
export function generateIban(account: string): string {
  const national = withoutSeparators(account).slice(4);
  // "ES" and two zeros, written in digits, stand behind the account while its check digits are worked out.
  const remainder = [...`${national}142800`]
    .filter((character) => character >= '0' && character <= '9')
    .reduce((rest, digit) => (rest * 10 + Number(digit)) % 97, 0);
  const iban = `ES${String(98 - remainder).padStart(2, '0')}${national}`;
  return iban.match(/.{4}/g)?.join(' ') ?? '';
}

/** Whether the check digits that were typed are those of a Spanish account with that number. */
export function isSpanishIban(account: string): boolean {
  const iban = withoutSeparators(account).toUpperCase();
  return /^ES\d{22}$/.test(iban) && generateIban(iban).startsWith(iban.slice(0, 4));
}

/** ESkk-bbbb-ssss-cc-nnnnnnnnnn, as the backend takes it. */
export function transformAccountForRequest(account: string): string {
  const iban = withoutSeparators(account).toUpperCase();
  return [iban.slice(0, 4), iban.slice(4, 8), iban.slice(8, 12), iban.slice(12, 14), iban.slice(14, 24)].join('-');
}

/** Bank, branch, control digits and half the account number: bbbb ssss cc nnnnn*****. */
export function hideFirstLastBankAccountDigits(account: string): string {
  const iban = account.replaceAll('-', '');
  return `${iban.slice(4, 8)} ${iban.slice(8, 12)} ${iban.slice(12, 14)} ${iban.slice(14, 19)}*****`;
}
