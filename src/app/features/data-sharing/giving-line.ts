import { BlockData, blockData } from '@app/cms/block/block-data';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { CmsProfile } from '@app/shell/session/line-profile';

/** The mobile line that the block was created for, with nothing in its place for a line of another kind. */
export function injectGivingLine(): BlockLine | undefined {
  const line = injectLine();
  return line?.profile === CmsProfile.MOBILE ? line : undefined;
}

/** `blockData` about the giving line. Without one it fails, and nothing is asked. */
export function givingLineData<T>(load: (line: BlockLine) => Promise<T>, options?: { onEntry: boolean }): BlockData<T> {
  const line = injectGivingLine();
  return blockData(() => (line ? load(line) : Promise.reject(new Error('No mobile line is active.'))), options);
}
