import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { setEnvironment } from '@testing/environment';
import { CmsProfile } from '../session/line-profile';
import { LoginIdType } from '../session/login-id-type';
import { AppUtilsProvider } from './app-utils.provider';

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

  it.each([
    ['12345678Z', LoginIdType.NIF_NIE, '12345678-Z'],
    ['B12345674', LoginIdType.CIF, 'B-12345674'],
    ['B-1234567', LoginIdType.CIF, 'B-1234567'],
    ['AB123456', LoginIdType.PASSPORT, 'AB123456'],
  ])('sets the letter of %s apart', (document, type, expected) => {
    expect(utils.fixDocIdForMicroServiceRequest(document, type)).toBe(expected);
  });

  it('writes texts and names', () => {
    expect(utils.getOnlyNumber('+34 600-111-222')).toBe('34600111222');
    expect(utils.replaceAll('a1b22', '\\d+', '$&')).toBe('a$&b$&');
    expect(utils.isAlfaNumeric('Aña')).toBe(false);
    expect(
      [CmsProfile.BROADBAND, CmsProfile.LANDLINE, CmsProfile.BAJA].map((profile) => utils.cmsProfileToString(profile)),
    ).toEqual(['mobile', 'fixed', 'default']);
  });
});
