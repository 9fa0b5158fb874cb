import { inject } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

/**
 * Opens the invoices of an account. A desktop's selector would start at the first account unless it is told; a phone
 * has none, and there the parameter would stay behind.
 */
export function injectOpenInvoices(): (link: CmsLinkModel, accountId: string) => Promise<boolean> {
  const openLink = injectOpenLink();
  const hasSelector = !inject(AppUtilsProvider).hasAppInDevice();
  return (link, accountId) =>
    hasSelector ? openLink(link, give(SharedNavParamKey.billinAccount, accountId)) : openLink(link);
}
