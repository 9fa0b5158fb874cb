import { inject } from '@angular/core';
import { injectPage } from '@app/cms/block/block';
import { CmsPageId } from '@app/cms/cms-page-id';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { CmsProvider } from '@app/cms/page-client/cms.provider';
import { ChangeActiveServiceProvider } from '@app/customer/active-line/change-active-service.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { MassiveProfileProvider } from '@app/customer/segments/massive-profile.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { openExternally } from '@app/shell/native/system-browser';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { CmsProfile } from '@app/shell/session/line-profile';

const dashboards: string[] = [CmsPageId.DASHBOARD, CmsPageId.DASHBOARDWEB];

/**
 * Follows the address of a link in a message. "/key" opens the page that the editors keep under that key,
 * "/key?profile=1&phone=600100101" opens it for that line, and anything else leaves the app.
 */
export function injectFollowMessageLink(listLinks: ReadonlyMap<string, CmsLinkModel>): (href: string) => void {
  const { stack } = injectPage();
  const openLink = injectOpenLink();
  const navigation = inject(NavigationProvider);
  const pages = inject(CmsProvider);
  const customer = inject(CustomerViewProvider);
  const lines = inject(ChangeActiveServiceProvider);
  const segments = inject(MassiveProfileProvider);
  const modals = inject(ModalProvider);
  const bus = inject(EventBus);
  const logs = inject(LogsProvider);

  async function goToProfileLink(pageId: string, phone: string, profile: CmsProfile): Promise<void> {
    const service = customer.getActiveCustomerServiceByPhoneAndProfile(phone, profile);
    if (!phone || !service.id) return;
    if (dashboards.includes(pageId)) {
      modals.closeAllModals();
      await lines.changeActiveService(service);
      await navigation.popToHome(stack);
      bus.publish(AppEvents.refreshDashboardCarousel, true);
    } else {
      const line = customer.getLine(service);
      await navigation.goToCmsPageFromPageId(profile, phone, segments.getSegmentsAfterCall(), pageId, stack, line);
    }
  }

  return (href) => {
    const [path, query] = href.split('#')[0].split('?');
    const link = listLinks.get(path.split('/').find(Boolean) ?? '');
    if (!link) return openExternally(href);
    const pageId = pages.getCmsPageIdFromCmsPageUrl(link.url);
    if (!query) return void (dashboards.includes(pageId) ? navigation.popToHome(stack) : openLink(link));
    const line = new URLSearchParams(query);
    goToProfileLink(pageId, line.get('phone') ?? '', Number(line.get('profile'))).catch(() =>
      logs.errorLog('Chatbot', `link to ${pageId} KO`),
    );
  };
}
