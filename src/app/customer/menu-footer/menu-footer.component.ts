import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { LinkIconComponent } from './link-icon.component';
import { isCidIn } from '../side-menu/side-menu-item-link.model';
import { FabButtonComponent } from './fab-button/fab-button.component';
import { MenuFooterCmsModel } from './menu-footer.cms-model';

/** The shortcuts at the foot of the dashboard. The global configuration says which of them opens the floating menu. */
@Component({
  selector: 'menu-footer',
  imports: [FabButtonComponent, LinkIconComponent],
  template: `
    <nav aria-label="Accesos directos">
      @for (link of menuFooterCmsModel.menuFooterLinks.getAll(); track $index) {
        @if (isEqualFabFakeCmsLinkCid(link)) {
          <fab-button
            [link]="link"
            [cmslinks]="fabLinks"
            (opened)="goToFooterMenuMore(link)"
            (chosen)="goToFooterMenuCmsLink($event)"
          />
        } @else {
          <button type="button" (click)="goToFooterMenuCmsLink(link)">
            <link-icon [link]="link" />
            <span>{{ link.title }}</span>
          </button>
        }
      }
    </nav>
  `,
  styleUrl: './menu-footer.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuFooterComponent {
  protected readonly menuFooterCmsModel = injectCmsModule(new MenuFooterCmsModel());
  protected readonly fabLinks = this.menuFooterCmsModel.menuFabLinks.getAll();
  private readonly page = injectPage();
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly linkNavigation = inject(LinkNavigationProvider);
  private readonly analytics = inject(Analytics);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly logs = inject(LogsProvider);

  protected isEqualFabFakeCmsLinkCid({ cid }: CmsLinkModel): boolean {
    return isCidIn(cid, this.config.getConfigModel().menuFooterFakeCmsLinkCid);
  }

  protected goToFooterMenuCmsLink(link: CmsLinkModel): void {
    this.linkNavigation
      .navigateToLinkUrl(link, this.page.stack)
      .catch(() => this.logs.debugLog('MenuFooterComponent', 'link KO'));
  }

  /** It leads nowhere: its menu opens, which only analytics hears of. */
  protected goToFooterMenuMore({ eventAnalytic }: CmsLinkModel): void {
    eventAnalytic.sendEvent(this.analytics, this.deeplinks.getCurrentRelativePath());
  }
}
