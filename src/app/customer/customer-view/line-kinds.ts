import { CmsProfile, PhoneLineType, isTvProfile } from '@app/shell/session/line-profile';
import { CvProductModel } from './cv-product.model';

interface LineKind {
  profile: CmsProfile;
  type: PhoneLineType;
  /** The catalogue ids of such services. */
  offerings: readonly string[];
  /** TV services have no number of their own; they are also known by their name. */
  name?: string;
  numberOf?: (service: CvProductModel) => string | undefined;
}

/** The kinds of line. A service that fits several counts as the first of them. */
export const lineKinds: readonly LineKind[] = [
  {
    profile: CmsProfile.LANDLINE,
    type: PhoneLineType.LANDLINE,
    offerings: ['S_1437', 'S_1805', 'S_2921', 'S_139', 'S_135'],
    numberOf: (service) => service.productCharacteristic.findLandLineNumberCharact()?.value,
  },
  {
    profile: CmsProfile.MOBILE,
    type: PhoneLineType.MOBILE,
    offerings: ['S_422'],
    numberOf: (service) => service.productCharacteristic.findMobilePhoneNumberCharact()?.value,
  },
  { profile: CmsProfile.TV, type: PhoneLineType.TV, offerings: ['S_1922'], name: 'Servicio Tamsel TV' },
  { profile: CmsProfile.TV_BRIV, type: PhoneLineType.TV_BRIV, offerings: ['S_3272'], name: 'Servicio Brivona TV' },
  {
    profile: CmsProfile.BROADBAND,
    type: PhoneLineType.BROAD_BAND,
    offerings: ['S_3348'],
    numberOf: (service) => service.productCharacteristic.findBroadBandNumberCharact()?.value,
  },
];

export function isOfKind(service: CvProductModel, { offerings, name, numberOf }: LineKind): boolean {
  const isOffered = offerings.includes(service.productOffering.id);
  return numberOf ? isOffered && !!numberOf(service) : isOffered || service.name.includes(name ?? '');
}

/** The service's phone number as a line of that kind; "" when it has none. */
export const phoneNumberOf = (service: CvProductModel, profile: CmsProfile): string =>
  lineKinds.find((kind) => kind.profile === profile)?.numberOf?.(service) ?? '';

/** The number by which requests name a service. */
export function requestNumberOf(service: CvProductModel, profile: CmsProfile, ownNumber: string): string {
  if (!isTvProfile(profile)) return ownNumber;
  const numbers = service.productCharacteristic;
  return (numbers.findLandLineNumberCharact() ?? numbers.findBroadBandNumberCharact())?.value ?? '';
}
