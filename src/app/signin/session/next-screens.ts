import { Injectable, inject } from '@angular/core';
import { CmsPageId } from '@app/cms/cms-page-id';
import { lineIconOf } from '@app/cms/config/line-icon';
import { CmsModuleToComponentProvider } from '@app/cms/placement/cms-module-to-component.provider';
import { invoiceBlocks, usualBlocksOf } from '@app/cms/placement/usual-blocks';
import { LINE_FIGURES } from '@app/customer/dashboard/line-figures';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { loadIconsAhead } from '@app/shell/icon/icons-ahead';
import { APP_PAGES } from '@app/shell/navigation/app-pages';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SESSION_CATALOGUE } from './session-catalogue';

/** The app's own; those that editors choose are known only with the page. */
const dashboardIcons = [
  ...[CmsProfile.MOBILE, CmsProfile.LANDLINE, CmsProfile.BROADBAND, CmsProfile.TV, CmsProfile.TV_BRIV].map(lineIconOf),
  ...['ico_notification_bell', 'ico_arrow_link', 'siguiente', 'volver'].map((name) => `assets/icon/${name}.svg`),
];

/** Where every customer gets to after the sign-in, and the pages that most go on to. */
@Injectable({ providedIn: 'root' })
export class NextScreens {
  private readonly pages = inject(APP_PAGES);
  private readonly blocks = inject(CmsModuleToComponentProvider);
  private readonly catalogue = inject(SESSION_CATALOGUE);
  private readonly figures = inject(LINE_FIGURES, { optional: true });
  private readonly dashboardId = inject(AppUtilsProvider).getPageIdDashboard();

  /** Fetches their code, the dashboard's first, so that after the sign-in only data is still to come. */
  async preload(): Promise<void> {
    const { pages, blocks } = this;
    const services = [this.catalogue(), this.figures?.()];
    await Promise.allSettled([pages.Home(), ...services, blocks.preload(usualBlocksOf(this.dashboardId))]);
    loadIconsAhead(dashboardIcons);
    const next = [...usualBlocksOf(CmsPageId.MY_CONSUMPTIONS), ...invoiceBlocks];
    await Promise.allSettled([pages.CmsPage(), blocks.preload(next)]);
    await blocks.preload(usualBlocksOf(CmsPageId.MY_LINES));
  }
}
