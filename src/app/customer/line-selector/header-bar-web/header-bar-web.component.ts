import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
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

  private readonly openLink = injectOpenLink();
  protected readonly isFormerCustomer = inject(ActiveUserProvider).getCmsProfile() === CmsProfile.BAJA;

  protected goToLink(link: CmsLinkModel): void {
    if (link.url) void this.openLink(link);
  }
}
