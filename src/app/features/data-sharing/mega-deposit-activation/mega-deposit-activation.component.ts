import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { SvaState, SvaTechnicalName } from '@app/customer/line-services/line-service-request.model';
import { MultipleServicesProvider } from '@app/customer/line-services/multiple-services.provider';
import { injectOpenPlanDetail } from '@app/domain/products/line-plan/open-plan-detail';
import { UsageReportProvider } from '@app/features/usage/usage-report/usage-report.provider';
import { injectChange } from '@app/shell/change/change';
import { CmsProfile } from '@app/shell/session/line-profile';
import { MegaDepositActivationCmsModel } from './mega-deposit-activation.cms-model';

/** Offers the deposit that keeps a month's unused data. A line with unlimited data has no use for it. */
@Component({
  selector: 'mega-deposit-activation',
  imports: [BlockFrameComponent, ModuleImageComponent],
  templateUrl: './mega-deposit-activation.component.html',
  styles: `
    header {
      display: flex;
      align-items: center;
      gap: var(--space-m);
    }

    module-image {
      width: 48px;
    }

    h2 {
      margin: 0 0 var(--space-xs);
      font-size: var(--text-l);
      font-weight: 700;
    }

    .off {
      background: var(--paper);
      color: var(--ink-soft);
    }

    .text-link {
      margin-block: -10px;
    }
  `,
  host: { '[class.holds-back]': 'deposit.state() === "loading"' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MegaDepositActivationComponent {
  protected readonly cms = injectCmsModule(new MegaDepositActivationCmsModel());
  private readonly line = injectLine();
  private readonly reports = inject(UsageReportProvider);
  private readonly services = inject(MultipleServicesProvider);
  private readonly customer = inject(CustomerViewProvider);
  protected readonly openPlanDetail = injectOpenPlanDetail();
  protected readonly change = injectChange({ once: true });

  private readonly offeredTo = this.findOfferedLine();
  protected readonly offeredLine = blockData(() => this.offeredTo).value;
  protected readonly deposit = blockData(
    async () => {
      const line = await this.offeredTo;
      return !!line && this.services.hasActivateAcumulaDatos(line.phoneNumber);
    },
    { rereadAfter: 'lostAnswers' },
  );
  protected readonly activation = linkedSignal(() => this.deposit.value() ?? false);

  protected async activateDepositCounter({ phoneNumber, profile }: BlockLine): Promise<void> {
    const { cms } = this;
    await this.change.run({
      send: async () => {
        await this.customer.getData();
        const customerId = this.customer.getCustomerId();
        return this.services.postSingleSva(
          phoneNumber,
          customerId,
          profile,
          SvaState.ALTA,
          SvaTechnicalName.ACUMULA_DATOS,
        );
      },
      onDone: () => this.activation.set(true),
      done: { title: cms.literalAlertTitle, message: cms.literalAlertSubtitle },
      failed: { title: cms.literlaAlertTitleError, message: cms.literalAlertSubtitleError },
    });
  }

  /** Without a usage report the line counts as one with a limit. */
  private async findOfferedLine(): Promise<BlockLine | undefined> {
    const { line } = this;
    if (line?.profile !== CmsProfile.MOBILE) return line;
    const report = await this.reports.getData(line.phoneNumber, line.profile).catch(() => undefined);
    return report && this.reports.isIlimitedDataName(line.phoneNumber, report) ? undefined : line;
  }
}
