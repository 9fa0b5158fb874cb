import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { injectPage } from '@app/cms/block/block';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { ActiveUserProvider } from '../../active-line/active-user.provider';

/** The main links of the customer area in a browser, beside the logo. Former customers see only the logo. */
@Component({
  selector: 'header-bar-web',
  templateUrl: './header-bar-web.component.html',
  styleUrl: './header-bar-web.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuPrivateWebComponent {
  readonly links = input<readonly CmsLinkModel[]>([]);
  readonly notificationId = input('');
  readonly unreadNotificationsNumber = input(0);
  readonly cmsLinkLogo = input(new CmsLinkModel());

  private readonly page = injectPage();
  private readonly navigation = inject(LinkNavigationProvider);
  private readonly logs = inject(LogsProvider);
  protected readonly isFormerCustomer = inject(ActiveUserProvider).getCmsProfile() === CmsProfile.BAJA;

  protected goToLink(link: CmsLinkModel): void {
    if (!link.url) return;
    this.navigation
      .navigateToLinkUrl(link, this.page.stack)
      .catch(() => this.logs.errorLog('MenuPrivateWebComponent', 'goToLink KO'));
  }
}
