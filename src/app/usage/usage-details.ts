import { inject } from '@angular/core';
import { injectPage } from '@app/cms/block/block';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import {
  ConsumptionType,
  DetailedUsageTypeSelection,
  SharedNavParamKey,
} from '@app/shell/navigation/shared-nav-params';

export interface UsageDetails {
  /** The consumption page opens at this tab the next time, whichever way the customer takes there. */
  chooseTab(tab: ConsumptionType): void;
  /** Follows the link to the consumption page. */
  open(link: CmsLinkModel): Promise<void>;
}

/** The way from a counter, or from an extra cost, to the calls, messages and data behind it. */
export function injectUsageDetails(): UsageDetails {
  const navigation = inject(NavigationProvider);
  const links = inject(LinkNavigationProvider);
  const logs = inject(LogsProvider);
  const page = injectPage();
  return {
    chooseTab: (tab) =>
      navigation.writeSharedNavParams(
        SharedNavParamKey.detailedUsageTypeSegmentSelected,
        new DetailedUsageTypeSelection(tab),
      ),
    open: (link) =>
      links.navigateToLinkUrl(link, page.stack).then(
        () => logs.debugLog('UsageDetails', 'Navigate to details Ok'),
        () => logs.debugLog('UsageDetails', 'Navigate to details Ko'),
      ),
  };
}
