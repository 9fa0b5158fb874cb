/// <reference types="node" />
import {
  generateIban,
  hideFirstLastBankAccountDigits,
  isBankAccountValid,
  transformAccountForRequest,
} from './bank-accounts';
import { validateCif, validateNie, validateNif, validateNifNieCif } from './documents';
import { isValidEmail, isValidEmailOtherValidation } from './emails';
import { isValidPhoneNumber } from './phones';
import { Markup, capitalize, replaceCmsParams } from './texts';

describe('what customers type', () => {
  const checks: [string, (text: string) => boolean, string[], string[]][] = [
    ['validateNif', validateNif, ['12345678Z', '12345678z'], ['1234567Z', '12345678A', '12345678-Z', '']],
    ['validateNie', validateNie, ['X1234567L', 'x1234567l', 'Y1234567X'], ['X1234567A', 'X-1234567L', 'A1234567L']],
    [
      'validateCif',
      validateCif,
      [
        'B12345674',
        'B-12345674',
        'b12345674',
        'P1234567D',
        'p1234567d',
        'P12345674',
        'B10101004',
        'A00000000',
        'P0000000J',
      ],
      ['A1234567D', 'B12345675', 'B--12345674', 'X1234567L', 'P00000000', 'M0', 'B1234567A4', ''],
    ],
    ['validateNifNieCif', validateNifNieCif, ['12345678Z', 'X1234567L', 'B12345674'], ['AB123456', '12345678A']],
    [
      'isValidPhoneNumber',
      isValidPhoneNumber,
      ['600111222', '912345678', '812345678', '712345678'],
      ['512345678', '60011122', '6001112223', '+34600111222'],
    ],
    [
      'isValidEmail',
      isValidEmail,
      ['ana@correo.es', 'ana.perez-2@mi-correo.com.es', 'a_1@b.info'],
      [
        'ana..perez@correo.es',
        'ana@correo.e',
        'ana@correo.museo',
        'ana@correo',
        'ana+1@correo.es',
        '.ana@correo.es',
        'ana@a..es',
        '',
      ],
    ],
    [
      'isValidEmailOtherValidation',
      isValidEmailOtherValidation,
      ['ana+ñ@correo.es', '"ana perez"@correo.es', 'ana@[10.0.0.1]', 'ana@-a.b.info'],
      ['ana perez@correo.es', 'ana.@correo.es', '""@correo.es', 'ana@correo.museo', 'ana@10.0.0.1', 'ana@correo..es'],
    ],
    [
      'isBankAccountValid',
      isBankAccountValid,
      ['ES91 2100-0418 4502 0005 1332', 'IBAN ES91 2100 0418 4502 0005 1332'],
      ['ES91 2100', ''],
    ],
  ];
  it.each(checks)('%s', (_name, accepts, valid, invalid) => {
    expect(valid.filter((text) => !accepts(text))).toEqual([]);
    expect(invalid.filter((text) => accepts(text))).toEqual([]);
  });

  it.each(['a', 'a.', 'a-', 'a@', '"@', '"@a.', '.', '1'])('checks an e-mail of many "%s" at once', (piece) => {
    // The processor's time, in microseconds: by the clock, a busy machine would count too.
    const start = process.cpuUsage();
    for (const text of [
      piece.repeat(50_000),
      `a@${piece.repeat(50_000)}!`,
      `"${piece.repeat(50_000)}"@b.${piece.repeat(50_000)}!`,
    ]) {
      isValidEmail(text);
      isValidEmailOtherValidation(text);
    }
    expect(process.cpuUsage(start).user).toBeLessThan(1_000_000);
  });

  it('works out the check digits of an IBAN, whatever stood in their place and however it was spaced', () => {
    const iban = 'ES91 2100 0418 4502 0005 1332';
    for (const typed of ['ES91-2100-0418-45-0200051332', 'es002100041845 0200051332', iban])
      expect(generateIban(typed)).toBe(iban);
    expect(transformAccountForRequest(iban.toLowerCase())).toBe('ES91-2100-0418-45-0200051332');
    expect(hideFirstLastBankAccountDigits('ES91-2100-0418-45-0200051332')).toBe('2100 0418 45 02000*****');
  });
});

describe('texts', () => {
  it('fills CMS texts without taking a value for a placeholder', () => {
    expect(replaceCmsParams('$1 de $2, $1', ['3', '5'])).toBe('3 de 5, $1');
    expect(replaceCmsParams('$1 y $2', ['$2', '$&'])).toBe('$2 y $&amp;');
    expect(replaceCmsParams('<a title="$n">$name $n</a>', { $n: '"><img>', $name: new Markup('<b>Ana</b>') })).toBe(
      '<a title="&quot;&gt;&lt;img&gt;"><b>Ana</b> &quot;&gt;&lt;img&gt;</a>',
    );
  });

  it('writes a name with one capital', () => {
    expect(capitalize('ÁLVARO PÉREZ')).toBe('Álvaro pérez');
  });
});
