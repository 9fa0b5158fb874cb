import { CmsProfile } from '@app/shell/session/line-profile';
import { GlobalAppConfigProvider } from './global-app-config.provider';

const icons: Partial<Record<CmsProfile, string>> = {
  [CmsProfile.LANDLINE]: GlobalAppConfigProvider.iconLandline,
  [CmsProfile.BROADBAND]: GlobalAppConfigProvider.iconBAnchaBlack,
  [CmsProfile.TV]: GlobalAppConfigProvider.iconTv,
  [CmsProfile.TV_BRIV]: GlobalAppConfigProvider.iconTvBriv,
};

/** The picture of a kind of line. */
export const lineIconOf = (profile: CmsProfile): string => icons[profile] ?? GlobalAppConfigProvider.iconMobileLine;
