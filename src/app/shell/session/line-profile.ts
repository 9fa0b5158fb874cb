/** The kind of a line as the CMS sees it. The numbers stand in stored keys, deep links and page addresses. */
export enum CmsProfile {
  DEFAULT = 0,
  MOBILE = 1,
  LANDLINE = 2,
  TV = 3,
  BAJA = 4,
  TV_BRIV = 5,
  BROADBAND = 6,
}

const cmsCodes = ['Default', 'Movil', 'Fijo', 'TV', 'Baja', 'BvTV', 'BAncha'];
const literalNames = ['default', 'movil', 'fijo', 'tv', 'baja', 'bvtv', 'default'];

/** The code under which the CMS serves pages for this kind of line. */
export const cmsCodeOf = (profile: CmsProfile): string => cmsCodes[profile] ?? cmsCodes[CmsProfile.DEFAULT];

export const literalNameOf = (profile: CmsProfile): string => literalNames[profile] ?? literalNames[CmsProfile.DEFAULT];

/** Reads a profile from its number or its CMS code. */
export function readCmsProfile(value: unknown): CmsProfile {
  const number = typeof value === 'string' ? cmsCodes.indexOf(value) : value;
  return typeof number === 'number' && cmsCodes[number] ? number : CmsProfile.DEFAULT;
}

/** All but television, which goes with one of them. */
export const numberedProfiles = [CmsProfile.MOBILE, CmsProfile.LANDLINE, CmsProfile.BROADBAND];

/** Television comes in two kinds; neither has a number of its own. */
export const isTvProfile = (profile: CmsProfile): boolean =>
  profile === CmsProfile.TV || profile === CmsProfile.TV_BRIV;

/** What to call a television: it has no number to be known by. */
export const tvNames: Partial<Record<CmsProfile, string>> = {
  [CmsProfile.TV]: 'Tamsel TV',
  [CmsProfile.TV_BRIV]: 'Brivona TV',
};

/** The kind of a line as features name it. */
export enum PhoneLineType {
  MOBILE = 'mobile',
  LANDLINE = 'fixed',
  TV = 'tv',
  TV_BRIV = 'bvtv',
  BROAD_BAND = 'broadband',
}
