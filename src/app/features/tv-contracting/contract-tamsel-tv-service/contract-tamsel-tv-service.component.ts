import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockDataAbout } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { AcceptConditionsComponent } from '@app/cms/conditions/accept-conditions.component';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectContractOrder } from '@app/domain/orders/commercial-act/contract-order';
import { withReason } from '@app/shell/change/refusal-reason';
import { give } from '@app/shell/navigation/nav-param';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { injectLeaveTvWizard } from '../contract-state/leave-tv-wizard';
import { tvContractedNotice, tvRefusedNotice } from '../contract-state/tv-contract-notices.model';
import { tvContractFlow, tvContractSummaryParam } from '../contract-state/tv-contract-state.model';
import { ShowContractSummaryTvServicesComponent } from '../show-contract-summary-tv-services/show-contract-summary-tv-services.component';
import { ContractTvServiceCmsModel } from './contract-tv-service.cms-model';
import { TvSale, TvSaleProvider } from './tv-sale.provider';

/** The end of the wizard: the order, its conditions, and the button that places it. */
@Component({
  selector: 'contract-tamsel-tv-service',
  imports: [
    AcceptConditionsComponent,
    BlockFrameComponent,
    ModuleTitleComponent,
    ShowContractSummaryTvServicesComponent,
    StepFrameComponent,
    StepLostComponent,
  ],
  template: `
    @if (sale) {
      <app-block-frame [data]="sale" [loadingText]="cms.literalDataLoading" [errorText]="cms.literalMicroError">
        @if (sale.value(); as sale) {
          <app-step-frame
            [buttonText]="cms.flagViewContractSummary ? cms.literalContinueButton : cms.literalButton"
            [disabled]="!checked() || contract.locked() || !sale.order.basicPacks.length"
            (next)="clickContractTamselTvService(sale)"
          >
            @if (sale.order.isTvBv && cms.literalTitleBriv) {
              <module-title [title]="cms.literalTitleBriv" />
            }
            <show-contract-summary-tv-services [cmsModel]="cms" [tamselTvServiceModel]="sale.order" />
            <accept-conditions
              slot="foot"
              [sentence]="legalSentence"
              [disabled]="contract.locked()"
              [(checked)]="checked"
            />
          </app-step-frame>
        }
      </app-block-frame>
    } @else {
      <app-step-lost />
    }
  `,
  styles: `
    accept-conditions {
      flex: 1 1 18rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractTamselTvServiceComponent {
  protected readonly cms = injectCmsModule(new ContractTvServiceCmsModel());
  private readonly sales = inject(TvSaleProvider);
  private readonly leaveWizard = injectLeaveTvWizard(this.cms.cmsFinallyContractTvService);
  private readonly chosen = injectFlow(tvContractFlow).record();

  protected readonly contract = injectContractOrder(tvContractFlow);
  protected readonly sale = blockDataAbout(this.chosen, (chosen) =>
    this.sales.prepare(chosen, this.cms.channelAccountCode),
  );
  protected readonly checked = signal(false);
  protected readonly legalSentence = [
    this.cms.literalLegalCardPart1,
    this.cms.cmsLinkCondicionesLegales,
    this.cms.literalLegalCardPart2,
    this.cms.cmsLinkDesistimiento,
    this.cms.literalLegalCardPart3,
  ];

  protected async clickContractTamselTvService(sale: TvSale): Promise<void> {
    const { cms } = this;
    const { isTvBv } = sale.order;
    const summary = { link: cms.urlLinkDownloadDocument, params: [give(tvContractSummaryParam, sale.order)] };
    const isOrdered = await this.contract.place({
      contents: () => this.sales.getActContents(sale),
      summary: cms.flagViewContractSummary ? summary : undefined,
      waitText: cms.literalSpinner,
      done: tvContractedNotice(isTvBv, cms.literalAlertTitleOk, [
        cms.literalAlertMessageOk1,
        cms.literalAlertMessageOk2,
        cms.literalAlertMessageOk3,
        cms.literalAlertMessageOk4,
      ]),
      failed: (_code, failure) => {
        this.sales.lookAgain(sale);
        const texts = [cms.literalAlertMessageKo, cms.literalAlertMessageKo1];
        return withReason(tvRefusedNotice(isTvBv, cms.literalAlertTitleKo, texts), failure);
      },
    });
    if (isOrdered) await this.leaveWizard(isTvBv);
  }
}
