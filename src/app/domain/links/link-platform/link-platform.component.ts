import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { injectCmsModule, injectIsAway } from '@app/cms/block/block';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { MassiveProfileProvider } from '@app/customer/segments/massive-profile.provider';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoginProvider } from '@app/signin/login.provider';
import { LinkPlatformCmsModel } from './link-platform.cms-model';

/** A link that leads somewhere else on Android, on an iPhone and in a browser. */
@Component({
  selector: 'link-platform',
  imports: [CmsPillComponent],
  template: `
    @if (link(); as link) {
      <module-link class="card" [cmsModuleInput]="link" [doClick]="goToLink" />
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkPlatformComponent {
  /** From a view that contains this one; a block of its own reads its module. */
  readonly linkPlatformCms = input(injectCmsModule(new LinkPlatformCmsModel()));
  /** At every tap, whether or not the link is then followed. */
  readonly tapped = output<void>();

  private readonly platform = inject(Platform);
  private readonly utils = inject(AppUtilsProvider);
  private readonly login = inject(LoginProvider);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly customer = inject(CustomerViewProvider);
  private readonly segments = inject(MassiveProfileProvider);
  private readonly openLink = injectOpenLink();
  private readonly alerts = inject(AlertProvider);
  private readonly isAway = injectIsAway();
  private isChecking = false;

  protected readonly link = computed<CmsLinkModel | undefined>(() => {
    const { listUser, cmsLinkAndroid, cmsLinkIOS, cmsLinkMovilizado } = this.linkPlatformCms();
    if (!this.utils.checkListUser(listUser, this.login.getLoginDataModel().userId)) return undefined;
    if (this.platform.is('desktop') || this.platform.is('mobileweb')) return cmsLinkMovilizado;
    if (this.platform.is('ios')) return cmsLinkIOS;
    return this.platform.is('android') ? cmsLinkAndroid : undefined;
  });

  protected readonly goToLink = async (): Promise<void> => {
    const { navigation, unpaid, literalTitlePopupUnpaid, literalMessagePopupUnpaid } = this.linkPlatformCms();
    const link = this.link();
    this.tapped.emit();
    if (!navigation || !link || this.isChecking) return;
    const isInDebt = unpaid && (await this.isCustomerInDebt());
    if (this.isAway()) return;
    if (isInDebt) return this.alerts.presentError(literalTitlePopupUnpaid, literalMessagePopupUnpaid);
    await this.openLink(link);
  };

  /** Nobody is kept from the page because the service is silent. */
  private async isCustomerInDebt(): Promise<boolean> {
    this.isChecking = true;
    try {
      const document = this.customer.getDocId();
      const segments = await this.segments.getAllCustomerSegmentsOrdered(document, this.activeUser.getPhoneNumber());
      return this.segments.hasCustomerNonpayment(segments);
    } catch {
      return false;
    } finally {
      this.isChecking = false;
    }
  }
}
