import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { setEnvironment } from '@testing/environment';
import { CmsProfile } from '../session/line-profile';
import { LoginIdType } from '../session/login-id-type';
import { AppUtilsProvider } from './app-utils.provider';
import { Markup } from './texts';

describe('AppUtilsProvider', () => {
  let utils: AppUtilsProvider;
  let platform: string;

  beforeEach(() => {
    platform = 'desktop';
    TestBed.configureTestingModule({
      providers: [{ provide: Platform, useValue: { is: (name: string) => name === platform } }],
    });
    utils = TestBed.inject(AppUtilsProvider);
  });

  const checks: [keyof AppUtilsProvider & `${'is' | 'validate'}${string}`, string[], string[]][] = [
    ['validateNif', ['12345678Z', '12345678z'], ['1234567Z', '12345678A', '12345678-Z', '']],
    ['validateNie', ['X1234567L', 'x1234567l', 'Y1234567X'], ['X1234567A', 'X-1234567L', 'A1234567L']],
    [
      'validateCif',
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
    ['validateNifNieCif', ['12345678Z', 'X1234567L', 'B12345674'], ['AB123456', '12345678A']],
    [
      'isValidPhoneNumber',
      ['600111222', '912345678', '812345678', '712345678'],
      ['512345678', '60011122', '6001112223', '+34600111222'],
    ],
    [
      'isValidEmail',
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
      ['ana+ñ@correo.es', '"ana perez"@correo.es', 'ana@[10.0.0.1]', 'ana@-a.b.info'],
      ['ana perez@correo.es', 'ana.@correo.es', '""@correo.es', 'ana@correo.museo', 'ana@10.0.0.1', 'ana@correo..es'],
    ],
    ['isBankAccountValid', ['ES91 2100-0418 4502 0005 1332'], ['ES91 2100', '']],
  ];
  it.each(checks)('%s', (check, valid, invalid) => {
    const accepts = utils[check] as (text: string) => boolean;
    expect(valid.filter((text) => !accepts(text))).toEqual([]);
    expect(invalid.filter((text) => accepts(text))).toEqual([]);
  });

  it.each(['a', 'a.', 'a-', 'a@', '"@', '"@a.', '.', '1'])('checks an e-mail of many "%s" at once', (piece) => {
    const start = performance.now();
    for (const text of [
      piece.repeat(50_000),
      `a@${piece.repeat(50_000)}!`,
      `"${piece.repeat(50_000)}"@b.${piece.repeat(50_000)}!`,
    ]) {
      utils.isValidEmail(text);
      utils.isValidEmailOtherValidation(text);
    }
    expect(performance.now() - start).toBeLessThan(1000);
  });

  it('works out the check digits of an IBAN, whatever stood in their place and however it was spaced', () => {
    const iban = 'ES91 2100 0418 4502 0005 1332';
    for (const typed of ['ES91-2100-0418-45-0200051332', 'es002100041845 0200051332', iban])
      expect(utils.generateIban(typed)).toBe(iban);
    expect(utils.transformAccountForRequest(iban.toLowerCase())).toBe('ES91-2100-0418-45-0200051332');
    expect(utils.hideFirstLastBankAccountDigits('ES91-2100-0418-45-0200051332')).toBe('2100 0418 45 02000*****');
  });

  it('puts the dash of a document beside its letter', () => {
    expect(utils.fixDocIdForMicroServiceRequest('12345678Z', LoginIdType.NIF_NIE)).toBe('12345678-Z');
    expect(utils.fixDocIdForMicroServiceRequest('B12345674', LoginIdType.CIF)).toBe('B-12345674');
    expect(utils.fixDocIdForMicroServiceRequest('AB12', LoginIdType.PASSPORT)).toBe('AB12');
  });

  it('fills the headers of the API layer for each customer anew', () => {
    setEnvironment({ env: { jwtEks: false, browserMode: true } });
    utils.createHeaderQmx(null, 'FIRST');
    const values = Object.values(utils.createHeaderQmx(undefined, 'A"$&\\'));
    expect(values).toContain('A"$&\\');
    expect(values).toContain('MOVILIZADO');
    expect(values.some((value) => /^A"\$&\\-\d{13}$/.test(value))).toBe(true);
    setEnvironment({ env: { jwtEks: true } });
    expect(utils.createHeaderQmx('token', 'A')).toEqual({ Authorization: 'Bearer token' });
  });

  it('fills CMS texts without taking a value for a placeholder', () => {
    expect(utils.replaceCmsParams('$1 de $2, $1', ['3', '5'])).toBe('3 de 5, $1');
    expect(utils.replaceCmsParams('$1 y $2', ['$2', '$&'])).toBe('$2 y $&amp;');
    expect(
      utils.replaceCmsParams('<a title="$n">$name $n</a>', { $n: '"><img>', $name: new Markup('<b>Ana</b>') }),
    ).toBe('<a title="&quot;&gt;&lt;img&gt;"><b>Ana</b> &quot;&gt;&lt;img&gt;</a>');
    expect(utils.replaceAll('a##b##', '##', '$&')).toBe('a$&b$&');
    expect(utils.replaceAll(null, 'a', 'b')).toBeNull();
  });

  it('tells phones from desktops', () => {
    expect([utils.getPageIdDashboard(), utils.getPageIdMenuPrivate()]).toEqual(['dashboardWeb', 'menuPrivateWeb']);
    expect(utils.showComponentOnlyWeb('myLine,myPlan', 'myPlan')).toBe(true);
    platform = 'ios';
    expect([utils.getPageIdDashboard(), utils.getPageIdMenuPrivate()]).toEqual(['dashboardApp', 'menuPrivate']);
    expect(utils.showComponentOnlyWeb('myLine,myPlan', 'myPlan')).toBe(false);
    expect(utils.showComponentOnlyWeb('', 'myPlan')).toBe(true);
  });

  it('prefers a landline of any product to a mobile number', () => {
    const product = (name: string, value: string) => ({
      productCharacteristic: {
        getProductCharacteristicByName: (asked: string) => (asked === name ? { value } : undefined),
      },
    });
    const mobile = product('TELEFONO_MOVIL', '600111222');
    expect(utils.getFixedOrMobile([mobile, product('TELEFONO_FIJO', '912345678')])).toBe('912345678');
    expect(utils.getFixedOrMobile([mobile])).toBe('600111222');
    expect(utils.getFixedOrMobile([])).toBe('');
  });

  it('reads a cookie whose value holds an equals sign', () => {
    document.cookie = 'utils_one=1';
    document.cookie = 'utils_two=a=b';
    expect(utils.getCookieByName('utils_two')).toBe('a=b');
    expect(utils.getCookieByName('two')).toBeUndefined();
  });

  it('writes texts and names', () => {
    expect(utils.capitalize('ÁLVARO PÉREZ')).toBe('Álvaro pérez');
    expect(utils.getOnlyNumber('+34 600-111-222')).toBe('34600111222');
    expect(utils.isAlfaNumeric('Aña')).toBe(false);
    expect(
      [CmsProfile.BROADBAND, CmsProfile.LANDLINE, CmsProfile.BAJA].map((profile) => utils.cmsProfileToString(profile)),
    ).toEqual(['mobile', 'fixed', 'default']);
  });
});
