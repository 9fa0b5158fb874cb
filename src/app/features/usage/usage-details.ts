import { inject } from '@angular/core';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import {
  ConsumptionType,
  DetailedUsageTypeSelection,
  SharedNavParamKey,
} from '@app/shell/navigation/shared-nav-params';

/** The way from a counter, or from an extra cost, to the calls, messages and data behind it. */
export function injectUsageDetails() {
  const navigation = inject(NavigationProvider);
  return {
    /** The consumption page opens at this tab the next time, whichever way the customer takes there. */
    chooseTab: (tab: ConsumptionType): void =>
      navigation.writeSharedNavParams(
        SharedNavParamKey.detailedUsageTypeSegmentSelected,
        new DetailedUsageTypeSelection(tab),
      ),

    /** Follows the link to the consumption page. */
    open: injectOpenLink(),
  };
}
