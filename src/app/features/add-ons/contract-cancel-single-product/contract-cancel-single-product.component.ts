import { ChangeDetectionStrategy, Component, inject, linkedSignal, signal } from '@angular/core';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { BlockLine } from '@app/customer/active-line/block-line';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { injectChange } from '@app/shell/change/change';
import { AddOnCardComponent } from '../contracting/add-on-card.component';
import { AddOnContract, ContractProductInfo } from '../contracting/add-on-contract';
import { fillSummaryMarks } from '../contracting/summary-marks';
import { WithdrawalTickComponent } from '../contracting/withdrawal-tick.component';

const HAS_IT = 'Esta línea ya lo tenía contratado, y no lo hemos vuelto a pedir.';

/** Contracts one add-on for the line, or cancels it where the line has it. */
@Component({
  selector: 'contract-cancel-single-product',
  imports: [
    AddOnCardComponent,
    BlockFrameComponent,
    LineRowComponent,
    ModuleImageComponent,
    StepLostComponent,
    WithdrawalTickComponent,
  ],
  templateUrl: './contract-cancel-single-product.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractCancelSingleProductComponent {
  /** Within the block for several lines it takes over that block's add-on, line and texts. */
  private readonly outerAddOn = inject(AddOnContract, { optional: true });
  protected readonly addOn = this.outerAddOn ?? new AddOnContract();
  protected readonly cms = this.addOn.cms;
  protected readonly change = injectChange({ once: true });

  protected readonly status = linkedSignal(() => !!this.addOn.product.value()?.status);
  protected readonly checked = signal(false);

  protected contract(product: ContractProductInfo, line: BlockLine): void {
    const { cms } = this;
    const title = cms.literalContractTitle;
    const outcomes = this.outcomes(title, cms.literalOKContractSubtitle, cms.literalKOContractSubtitle);
    void this.change.run({
      ...outcomes,
      send: async (isCutOff) => {
        await this.addOn.hearWhoHasIt(isCutOff);
        return this.addOn.contract(product, line);
      },
      sentBefore: this.addOn.isInDoubt('ALTA', line),
      done: (isOrdered) => (isOrdered ? outcomes.done : { kind: 'info', title, message: HAS_IT }),
    });
  }

  protected cancel(product: ContractProductInfo, line: BlockLine): void {
    const { cms } = this;
    void this.change.run({
      ask: {
        title: cms.literalConfirmDeactivateTitle,
        message: cms.literalConfirmDeactivateSubtitle,
        yes: cms.literalAceptButton,
        no: cms.literalCancelButton,
      },
      send: () => this.addOn.cancel(product, line),
      sentBefore: this.addOn.isInDoubt('BAJA', line),
      ...this.outcomes(cms.literalCancelTitle, cms.literalOKCancelSubtitle, cms.literalKOCancelSubtitle),
    });
  }

  private outcomes(title: string, okText: string, koText: string) {
    const plain = (text: string) => (this.outerAddOn ? fillSummaryMarks(text, '') : text);
    return {
      waitText: this.cms.literalSpinnerCancel,
      onDone: () => this.status.update((status) => !status),
      done: { title, message: plain(okText) },
      failed: (code?: number) => ({ title, message: this.cms.getMessageError(code) || plain(koText) }),
    };
  }
}
