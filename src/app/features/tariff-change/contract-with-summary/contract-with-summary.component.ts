import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { DocumentViewer } from '@app/domain/documents/document-viewer';
import { CommercialActProvider } from '@app/domain/orders/commercial-act/commercial-act.provider';
import { contractHandOverParam } from '@app/domain/orders/commercial-act/contract-order';
import { injectLeaveTvWizard } from '@app/features/tv-contracting/contract-state/leave-tv-wizard';
import { tvContractSummaryParam } from '@app/features/tv-contracting/contract-state/tv-contract-state.model';
import { ShowContractSummaryTvServicesComponent } from '@app/features/tv-contracting/show-contract-summary-tv-services/show-contract-summary-tv-services.component';
import { Analytics } from '@app/shell/analytics/analytics';
import { injectChange } from '@app/shell/change/change';
import { SafePipe } from '@app/shell/format/safe.pipe';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { newPlanParam, rateChangedNotice } from '../rates/new-plan.model';
import { chosenPackParam, injectPackCheck } from '../rates/pack-check';
import { ShowContractSummaryComponent } from '../show-contract-summary/show-contract-summary.component';
import { injectContractDocument } from './contract-document';
import { ContractWithSummaryCmsModel } from './contract-with-summary.cms-model';

/** The last step of a sale whose contract is read first. Nothing is ordered until its button is pressed. */
@Component({
  selector: 'contract-with-summary',
  imports: [
    ModuleTitleComponent,
    SafePipe,
    ShowContractSummaryComponent,
    ShowContractSummaryTvServicesComponent,
    StepFrameComponent,
    StepLostComponent,
  ],
  templateUrl: './contract-with-summary.component.html',
  styles: `
    [role='status'] {
      align-items: center;
      color: var(--ink-soft);
      text-align: center;
    }

    .card {
      line-height: 1.5;
    }

    .text-link {
      display: block;
      padding: 0;
      font-size: inherit;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractWithSummaryComponent {
  private readonly acts = inject(CommercialActProvider);
  private readonly viewer = inject(DocumentViewer);
  private readonly customer = inject(CustomerViewProvider);
  private readonly analytics = inject(Analytics);
  private readonly sale = injectPageParam(contractHandOverParam);
  private readonly flow = this.sale && injectFlow(this.sale.flow);
  private readonly packCheck = injectPackCheck(injectPageParam(chosenPackParam), this.sale?.flow);

  protected readonly cms = injectCmsModule(new ContractWithSummaryCmsModel());
  protected readonly plan = injectPageParam(newPlanParam);
  protected readonly tv = injectPageParam(tvContractSummaryParam);
  protected readonly tvTitle = this.tv?.isTvBv
    ? this.cms.literalTitleTvServicesBrivona
    : this.cms.literalTitleTvServicesTamsel;
  protected readonly document = this.sale ? injectContractDocument(this.sale, this.cms) : undefined;
  protected readonly change = injectChange({ once: true });
  private readonly leaveTvWizard = injectLeaveTvWizard(this.cms.contractTvServicesCms.cmsFinallyContractTvService);

  protected downloadPdfDocument(id: string): void {
    const { cms } = this;
    this.analytics.sendEventTrack(cms.eventCategory, cms.eventAction, cms.eventLabel);
    void this.viewer.showDocument(id, this.customer.getDocIdWithoutDash(), cms.literalDownloadPdf, cms.downloadTexts);
  }

  protected async endContract(): Promise<void> {
    const { cms, sale, plan, tv } = this;
    if (!sale || this.change.locked()) return;
    this.analytics.sendEventTrack(
      cms.eventCategoryFinishButton,
      cms.eventActionFinishButton,
      cms.eventLabelFinishButton,
    );
    const isOrdered = await this.change.run({
      send: async () => {
        await this.packCheck.run();
        return this.acts.putDataUpdate(sale.act, sale.id);
      },
      onDone: () => sale.onOrdered(),
      ...(tv
        ? cms.tvNotices(tv.isTvBv)
        : { done: plan && rateChangedNotice(cms, plan), failed: this.packCheck.orElse(cms.failedNotice) }),
    });
    if (!isOrdered) await this.packCheck.leaveIfChanged();
    else if (tv) await this.leaveTvWizard(tv.isTvBv);
    else await this.flow?.finish();
  }
}
