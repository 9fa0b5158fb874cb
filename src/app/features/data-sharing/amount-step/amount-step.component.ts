/*
 * Lays out the amount step from two inputs that its parent supplies: the CMS texts and the share
 * with its limits. The component sends nothing itself in this class; it only derives the warning
 * text, which follows both inputs.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { DecimalCommaPipe } from '@app/shell/format/decimal-comma.pipe';
import { replaceCmsParams } from '@app/shell/format/texts';
import { IconComponent } from '@app/shell/icon/icon.component';
import { RingComponent } from '@app/shell/ring/ring.component';
import { TwoStepsComponent } from '@app/shell/steps/two-steps.component';
import { ShareAmount } from './share-amount';
import { ShareGigasStep2CmsModel } from './share-gigas-step-2.cms-model';

/** The second step of both kinds of share: how much, and the button that sends it. */
@Component({
  selector: 'amount-step',
  imports: [
    AlertWarningNewComponent,
    BlockFrameComponent,
    DecimalCommaPipe,
    IconComponent,
    LineRowComponent,
    ModuleTitleComponent,
    RingComponent,
    StepLostComponent,
    TwoStepsComponent,
  ],
  templateUrl: './amount-step.component.html',
  styleUrl: './amount-step.component.css',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmountStepComponent {
  readonly cms = input.required<ShareGigasStep2CmsModel>();
  /**
   * The parent must bind it, but may bind undefined when there is no share to work on.
   */
  readonly share = input.required<ShareAmount | undefined>();

  /**
   * Puts the maximum in place of $1: with 4.5 left to give, "Hasta $1." becomes "Hasta 4.5.".
   * Without a share the figure is 0, and it is computed again when maxValue changes.
   */
  protected readonly warning = computed(() =>
    replaceCmsParams(this.cms().gigasTitleImportant, [this.share()?.maxValue() ?? 0]),
  );
}
