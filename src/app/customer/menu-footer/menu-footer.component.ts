/*
 * Draws the links of the CMS module as a row of buttons and turns those named by the global
 * configuration into a floating menu. A plain link is opened on click. The special one is never
 * opened itself: opening its menu sends its analytics event, and the link chosen in the menu then
 * goes through the same `openLink` as the others.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { isCidIn } from '@app/cms/models/cms-base.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { Analytics } from '@app/shell/analytics/analytics';
import { LinkIconComponent } from './link-icon.component';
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
            (chosen)="openLink($event)"
          />
        } @else {
          <button type="button" (click)="openLink(link)">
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
  /**
   * Taken once, when the component is made. Fields are set from top to bottom, so this has to stay
   * below the model.
   */
  protected readonly fabLinks = this.menuFooterCmsModel.menuFabLinks.getAll();
  private readonly config = inject(GlobalAppConfigProvider);
  protected readonly openLink = injectOpenLink();
  private readonly analytics = inject(Analytics);

  /**
   * The configuration may name several links: with '12,13' a link whose cid is 12 gets the
   * floating menu.
   */
  protected isEqualFabFakeCmsLinkCid({ cid }: CmsLinkModel): boolean {
    return isCidIn(cid, this.config.getConfigModel().menuFooterFakeCmsLinkCid);
  }

  /** It leads nowhere: its menu opens, which only analytics hears of. */
  protected goToFooterMenuMore({ eventAnalytic }: CmsLinkModel): void {
    // Runs only when the menu opens, since the button does not emit `opened` on closing.
    eventAnalytic.sendEvent(this.analytics);
  }
}
