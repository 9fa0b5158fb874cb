import { BlockDataOptions, RestartableData, blockDataAbout } from '@app/cms/block/block-data';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { CmsProfile } from '@app/shell/session/line-profile';

/** The mobile line that the block was created for; none for a line of another kind. */
export const injectGivingLine = (): BlockLine | undefined => injectLine(CmsProfile.MOBILE);

/** `blockDataAbout` the giving line. */
export const givingLineData = <T>(
  load: (line: BlockLine) => Promise<T>,
  options?: BlockDataOptions<T>,
): RestartableData<T> | undefined => blockDataAbout(injectGivingLine(), load, options);
