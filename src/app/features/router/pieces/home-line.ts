import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { CmsProfile } from '@app/shell/session/line-profile';

/** The landline or fibre line that a block was created for: other lines have no router. */
export const injectHomeLine = (): BlockLine | undefined => injectLine(CmsProfile.LANDLINE, CmsProfile.BROADBAND);
