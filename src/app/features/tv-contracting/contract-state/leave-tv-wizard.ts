import { injectIsAway } from '@app/cms/block/block';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectReturn } from '@app/cms/navigation/page-exit';

/** After an order: the brand's television has a final page, which takes the wizard off the stack itself. */
export function injectLeaveTvWizard(finalPage: CmsLinkModel): (isTvBv: boolean) => Promise<void> {
  const isAway = injectIsAway();
  const openLink = injectOpenLink();
  const returnHome = injectReturn();
  return async (isTvBv) => {
    const isOnFinalPage = isTvBv && !isAway() && (await openLink(finalPage));
    if (!isOnFinalPage) await returnHome();
  };
}
