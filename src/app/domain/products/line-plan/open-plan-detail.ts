import { inject } from '@angular/core';
import { injectIsAway } from '@app/cms/block/block';
import { injectReading } from '@app/cms/block/reading';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { PlanDeatailProvider } from '@app/customer/plan-detail/plan-detail.provider';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { within } from '@app/shell/within';

/** The title is not worth a longer wait: the page has one of its own. */
const TITLE_TIMEOUT = 8000;

/** Opens the page with the sheet of a plan or product, under the sheet's own title if that can be had. */
export function injectOpenPlanDetail(): (link: CmsLinkModel, productId: string) => Promise<boolean> {
  const sheets = inject(PlanDeatailProvider);
  const duringReading = injectReading();
  const openLink = injectOpenLink();
  const isAway = injectIsAway();
  let isLookingUp = false;

  return async (link, productId) => {
    if (isLookingUp) return false;
    isLookingUp = true;
    const sheet = await duringReading(within(TITLE_TIMEOUT, sheets.getData(productId))).catch(() => undefined);
    isLookingUp = false;
    if (isAway()) return false;
    return openLink(
      link,
      give(SharedNavParamKey.customTitleFromMicro, sheet?.title ?? ''),
      give(SharedNavParamKey.idProductMoreInfo, productId),
    );
  };
}
