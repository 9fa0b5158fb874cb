import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { bannerOf } from '@app/cms/modules/module-banner/module-banner.cms-model';
import { ModuleBannerComponent } from '@app/cms/modules/module-banner/module-banner.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectLine } from '@app/customer/active-line/block-line';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { CustomerViewKov7rProvider } from '@app/customer/instalments/customer-view-kov7r.provider';
import { Kov7rCustomerViewRootModel } from '@app/customer/instalments/kov7r-customer-view.model';
import { AgreementProvider } from '@app/domain/agreements/agreement.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { AmountPipe } from '@app/shell/format/amount.pipe';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { MyAgreementDetailsCmsModel } from './my-agreement-detail.cms-model';
import { Penalties, penaltiesOf } from './penalties';

/** What binds a line, until when, and what leaving would cost. */
@Component({
  selector: 'my-agreement-detail',
  imports: [
    AmountPipe,
    BlockFrameComponent,
    FoldingCardComponent,
    LineRowComponent,
    ModuleBannerComponent,
    ModuleTitleComponent,
    PhoneNumberPipe,
    StepLostComponent,
  ],
  templateUrl: './my-agreement-detail.component.html',
  styles: `
    .line {
      padding-block: var(--space-s);
    }

    .number {
      white-space: nowrap;
    }

    .to-pay {
      display: block;
      font-size: var(--text-xl);
      letter-spacing: -0.02em;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyAgreementDetailsComponent {
  protected readonly cms = injectCmsModule(new MyAgreementDetailsCmsModel());
  protected readonly line = injectLine();
  private readonly agreements = inject(AgreementProvider);
  private readonly instalments = inject(CustomerViewKov7rProvider);
  private readonly analytics = inject(Analytics);
  private readonly openLink = injectOpenLink();

  protected readonly banner = bannerOf(this.cms.imgBanner, this.cms.urlLinkRenove);
  protected readonly penalties = blockData(() => this.getAgreementDetail());

  protected readonly goToLink = async (): Promise<void> => {
    const hasOpened = await this.openLink(this.cms.urlLinkRenove);
    this.analytics.sendEventTrack('miLinea', 'contratarCompromisoPermanencia', hasOpened ? 'ok' : 'ko');
  };

  /** Nothing for a line that is free to go, and owes nothing. */
  private async getAgreementDetail(): Promise<Penalties | undefined> {
    if (!this.line) return undefined;
    const { phoneNumber, profile } = this.line;
    const agreements = (await this.agreements.getData(phoneNumber, profile)).Agreement.getAllAgreements();
    const view = await this.instalments.getData(phoneNumber).catch((answer: unknown) => {
      // Nothing binds the line, and nobody knows of devices.
      if (!agreements.length && answer instanceof Kov7rCustomerViewRootModel) return answer;
      throw answer;
    });
    const sales = this.instalments.getInstalmentSales(view);
    const owed = this.instalments.getPendingAmountAllVapToPayResultNumber(view, phoneNumber);
    return agreements.length || owed ? penaltiesOf(agreements, sales, owed, this.cms) : undefined;
  }
}
