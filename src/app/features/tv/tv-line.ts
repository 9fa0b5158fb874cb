import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { TvServiceCode } from '@app/domain/products/offerings/product-offering.provider';
import { CmsProfile } from '@app/shell/session/line-profile';

/** The television that a block was created for. */
export const injectTvLine = (): BlockLine | undefined => injectLine(CmsProfile.TV, CmsProfile.TV_BRIV);

/** Whether the line is the brand's own television, and not the group's. */
export const isBvTV = ({ profile }: BlockLine): boolean => profile === CmsProfile.TV_BRIV;

/** Both televisions hang on one landline: only this tells them apart in a request. */
export const tvTypeOf = (line: BlockLine): TvServiceCode =>
  isBvTV(line) ? TvServiceCode.SERVICE_BTV : TvServiceCode.SERVICE_QTV;

/** For a block's loader: without a line it fails, and asks the backend nothing. */
export function requireLine(line: BlockLine | undefined): BlockLine {
  if (!line) throw new Error('No line is active');
  return line;
}
