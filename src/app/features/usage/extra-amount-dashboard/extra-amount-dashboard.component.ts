import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { injectLine } from '@app/customer/active-line/block-line';
import { Analytics } from '@app/shell/analytics/analytics';
import { AmountPipe } from '@app/shell/format/amount.pipe';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { CmsProfile, isTvProfile } from '@app/shell/session/line-profile';
import { BillingPeriodsProvider } from '../billing-periods.provider';
import { DetailedUsageProvider } from '../detailed-usage/detailed-usage.provider';
import { isUsageAnswer } from '../usage-error-text';
import { ExtraAmountDashboardCmsModel } from './extra-amount-dashboard.cms-model';

/** The row of the dashboard that says what the line has spent beyond its plan, and leads to the details. */
@Component({
  selector: 'extra-amount-dashboard',
  imports: [AmountPipe, CmsPillComponent],
  template: `
    @if (link(); as link) {
      <div class="card">
        <module-link [cmsModuleInput]="link">
          @if (!isLandLineProfile) {
            <strong>{{ amount.value() | amount }}&nbsp;€</strong>
          }
        </module-link>
      </div>
    } @else if (isWaiting()) {
      <div class="place"></div>
    }
  `,
  styles: `
    :host(:empty) {
      display: none;
    }

    .card {
      padding-block: 4px;
    }

    strong {
      font-size: 1.375rem;
      letter-spacing: -0.02em;
      line-height: 1;
      white-space: nowrap;
    }

    /* Keeps the room of the row, so that nothing below moves when it comes. */
    .place {
      height: 76px;
    }
  `,
  host: { '(click)': 'sendGoogleAnalyticsEvent()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExtraAmountDashboardComponent {
  private readonly periods = inject(BillingPeriodsProvider);
  private readonly detailedUsage = inject(DetailedUsageProvider);
  private readonly utils = inject(AppUtilsProvider);
  private readonly analytics = inject(Analytics);
  private readonly page = injectPage();

  private readonly cms = injectCmsModule(new ExtraAmountDashboardCmsModel());
  private readonly line = injectLine();
  protected readonly isLandLineProfile = this.line?.profile === CmsProfile.LANDLINE;
  protected readonly amount = blockData(() => this.getCustomerExtraAmount(), { onEntry: true });

  protected readonly isWaiting = computed(() => !!this.line && this.cms.link && this.amount.state() === 'loading');
  /** Nothing until the amount is known. A landline's row has no amount in its title. */
  protected readonly link = computed(() => {
    const amount = this.amount.value();
    if (amount === undefined || !this.cms.link) return undefined;
    const link = this.cms.cmsLinkToDetailedPage;
    return link.with(this.isLandLineProfile ? {} : { title: `${link.title}: ` });
  });

  protected sendGoogleAnalyticsEvent(): void {
    if (!this.link()) return;
    const label = this.isLandLineProfile ? 'fijo' : 'movil';
    this.analytics.sendEventTrack('Dashboard', 'consultarGastosExtras', label);
  }

  private async getCustomerExtraAmount(): Promise<number | undefined> {
    const { line } = this;
    if (!line) return undefined;
    if (!this.utils.showComponentOnlyWeb(this.cms.pagesShowOnlyWeb, this.page.pageId())) return undefined;
    const { current } = await this.periods.getBillingPeriods(line.service);
    const usage = await this.detailedUsage.getData(line.profile, line.phoneNumber, current);
    if (!isUsageAnswer(usage)) return undefined;
    return isTvProfile(line.profile)
      ? this.detailedUsage.getTvTotalCost(usage)
      : this.detailedUsage.getExtraAmount(usage);
  }
}
