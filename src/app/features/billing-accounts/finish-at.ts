import { inject } from '@angular/core';
import { injectIsAway } from '@app/cms/block/block';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { CmsProvider } from '@app/cms/page-client/cms.provider';
import { SessionState } from '@app/shell/session/session-state';

/** Ends a flow at the page of a link. Mostly the flow was opened from there, and has just uncovered it. */
export function injectFinishAt(flow: { finish(): Promise<void> }): (link: CmsLinkModel) => Promise<void> {
  const navigation = inject(NavigationProvider);
  const pages = inject(CmsProvider);
  const session = inject(SessionState);
  const openLink = injectOpenLink();
  const isAway = injectIsAway();
  return async (link) => {
    const hasLeft = isAway();
    await flow.finish();
    const isThere = navigation.getCurrentCmsPageId() === pages.getCmsPageIdFromCmsPageUrl(link.url);
    if (link.url && !hasLeft && !isThere && session.signedIn()) await openLink(link);
  };
}
