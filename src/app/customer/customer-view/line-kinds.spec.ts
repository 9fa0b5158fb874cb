/*
 * Builds a customer with a single service and checks which kind of line that service counts as.
 * The cases pair an offering with a number or a name, since both can decide, and some fit two
 * kinds to pin down which comes first.
 */
import { CmsProfile } from '@app/shell/session/line-profile';
import { CvProductModel } from './cv-product.model';
import { CvProductsModel } from './cv-products.model';

/**
 * The name left out is plain "Servicio", which contains neither TV name, so offering and number
 * alone decide.
 */
const service = (offering: string, characteristics: Record<string, string>, name = 'Servicio') => ({
  id: 'S_1',
  wzqProductType: 'Servicio',
  name,
  productOffering: { id: offering },
  productCharacteristic: Object.entries(characteristics).map(([key, value]) => ({ name: key, value })),
});

describe('kinds of line', () => {
  const cases: [what: string, json: object, CmsProfile][] = [
    ['mobile', service('S_422', { TELEFONO_MOVIL: '700000001' }), CmsProfile.MOBILE],
    ['mobile offering with a landline number', service('S_422', { TELEFONO_MOVIL: '900000001' }), CmsProfile.DEFAULT],
    ['landline', service('S_135', { TELEFONO_FIJO: '810000001' }), CmsProfile.LANDLINE],
    ['landline offering with a mobile number', service('S_1437', { TELEFONO_FIJO: '600000001' }), CmsProfile.DEFAULT],
    ['broadband', service('S_3348', { TELEFONO_FIJO: '600000001' }), CmsProfile.BROADBAND],
    ['TV by name', service('S_9', {}, 'Nuevo Servicio Tamsel TV 4K'), CmsProfile.TV],
    ['TV by name, with the other TV offering', service('S_3272', {}, 'Servicio Tamsel TV'), CmsProfile.TV],
    ['TV of the brand', service('S_3272', {}), CmsProfile.TV_BRIV],
    [
      'landline that is also TV',
      service('S_139', { TELEFONO_FIJO: '910000001' }, 'Servicio Tamsel TV'),
      CmsProfile.LANDLINE,
    ],
    ['type in small letters', { ...service('S_3272', {}), wzqProductType: 'servicio' }, CmsProfile.DEFAULT],
  ];
  // The service asked about is a second object with the same id: kinds are looked up by id. With
  // "servicio" as type nothing is stored, hence DEFAULT.
  it.each(cases)('%s', (_what, json, profile) => {
    const products = new CvProductsModel([json]);
    expect(products.getCmsProfileFromUserService(new CvProductModel(json))).toBe(profile);
  });
});
