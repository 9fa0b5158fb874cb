import { ChangeDetectionStrategy, Component, effect, inject, untracked } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { injectTurn } from '@app/cms/block/turn';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ProductOfferingRateCategory } from '@app/domain/products/rates/product-offering-rates.provider';
import { escapeHtml } from '@app/shell/format/texts';
import { imageAlert } from '@app/shell/overlays/alert-images';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { RateChoice, changeRateFlow } from '../change-rate-refactor/destination-rate.model';
import { injectRateOrder } from '../rate-confirmation/order-rate';
import { RateConfirmationComponent, RateInformation } from '../rate-confirmation/rate-confirmation.component';
import { ContractChangeRateCmsModel } from './contract-change-rate.cms-model';
import { ContractChangeProvider } from './contract-change.provider';
import { cartOf, newPlanOf } from './rate-change';

/** Confirms the new rate of a pack's first mobile or of an extra one, or a landline's new speed. */
@Component({
  selector: 'contract-change-rate',
  imports: [RateConfirmationComponent, StepLostComponent],
  templateUrl: '../rate-confirmation/confirmation-step.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractChangeRateComponent {
  private readonly provider = inject(ContractChangeProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly inTurn = injectTurn();
  protected readonly cms = injectCmsModule(new ContractChangeRateCmsModel());
  protected readonly order = injectRateOrder(changeRateFlow, this.cms);
  protected readonly change = this.order.choice && this.prepare(this.order.choice);

  constructor() {
    effect(() => {
      const warnings = this.change?.warnings.value();
      if (warnings?.length) untracked(() => void this.inTurn(() => this.showWarnings(warnings)));
    });
  }

  private prepare(choice: RateChoice) {
    return {
      plan: newPlanOf(choice, this.cms.literalUnlimitedCalls),
      contents: { phoneNumber: choice.phoneNumber, cart: cartOf(choice) },
      warnings: blockData(() => this.provider.getWarnings(choice, this.cms)),
      information: this.informationOf(choice),
    };
  }

  private informationOf(choice: RateChoice): RateInformation {
    const { cms } = this;
    const [before, after, paragraph] =
      choice.category === ProductOfferingRateCategory.CAMBIO_CAUDAL
        ? [cms.informationTextPart2, cms.informationTextPart4, cms.paragraph1landLine]
        : [cms.informationTextPart1, cms.informationTextPart3, cms.paragraph1lmobileline];
    return {
      heading: cms.literalFeatureList,
      points: [`${before} <b>${escapeHtml(choice.destination.capacity)}</b> ${after}`, paragraph],
      sheets: [{ text: cms.literalMoreInfo, productId: this.provider.getSheetId(choice) }],
    };
  }

  /** Each of its controls only closes it: the warnings stay on the page, where the customer decides. */
  private showWarnings(warnings: string[]): void {
    this.alerts.presentAlert(
      imageAlert({
        title: this.cms.titleModalWarnings,
        message: warnings.join('<br />'),
        closeHandler: () => undefined,
        firstText: this.cms.buttonCancelModalWarnings,
        secondText: this.cms.buttonContinueModalWarnings,
        enableBackdropDismiss: true,
        cssClass: 'clean-alert',
      }),
    );
  }
}
