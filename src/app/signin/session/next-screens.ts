import { Injectable, inject } from '@angular/core';
import { CmsModuleToComponentProvider } from '@app/cms/placement/cms-module-to-component.provider';
import { APP_PAGES } from '@app/shell/navigation/app-pages';

/**
 * The blocks of an ordinary dashboard and of the page behind its counters, by module type and content type. What is
 * missing here loads with its page.
 */
const commonBlocks = [
  ['Funcional', 'dashboardLineSelector'],
  ['Funcional', 'noActiveServiceDashboard'],
  ['ArrayModulos', 'consumptionsCounters'],
  ['Funcional', 'invoiceAmountDashboard'],
  ['Funcional', 'extraAmountDashboard'],
  ['Funcional', 'activationNotifications'],
  ['Funcional', 'bannerDashboard'],
  ['Funcional', 'modalLogoutPomel'],
  ['Generico', ''],
  ['MenuPie', ''],
  ['Funcional', 'mobileLandlineConsumptions'],
] as const;

/** Where every customer gets to after the sign-in. */
@Injectable({ providedIn: 'root' })
export class NextScreens {
  private readonly pages = inject(APP_PAGES);
  private readonly blocks = inject(CmsModuleToComponentProvider);

  /** Fetches their code, so that after the sign-in only data is still to come. */
  async preload(): Promise<void> {
    const blocks = commonBlocks.map(([moduleType, contentType]) => this.blocks.mapToComponent(moduleType, contentType));
    await Promise.allSettled([this.pages.Home(), ...blocks, this.pages.CmsPage()]);
  }
}
