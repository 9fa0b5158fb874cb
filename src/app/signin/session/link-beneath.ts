import { inject } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { LoginSession } from './login-session';

/**
 * For a modal that closes as it leads on: the page opens on the app's own stack, as the modal takes its own along.
 * `ifMissing` runs when there is no page to be had, but not when the customer has called it off.
 */
export function injectOpenLinkBeneath(): (link: CmsLinkModel, ifMissing?: () => void) => void {
  const session = inject(LoginSession);
  const links = inject(LinkNavigationProvider);
  const logs = inject(LogsProvider);
  return (link, ifMissing) => {
    if (!session.stack) return;
    links.navigateToLinkUrl(link, session.stack).catch((failure: unknown) => {
      logs.errorLog('openLinkBeneath', `KO: ${link.url}`);
      if (failure) ifMissing?.();
    });
  };
}
