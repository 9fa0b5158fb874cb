/*
 * Asks why the card is to be replaced and, for two of the three reasons, begins the flow that the
 * later steps read. The choice lives in a signal, from which `reason` finds the full entry.
 * `goNextStep` then branches: theft shows a notice before going on, a fault shows one that leads
 * out of the page, and another format goes on at once. The flow is not touched until the customer
 * really goes on.
 */
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { Choice, ChoicesComponent } from '@app/shell/form/choices.component';
import { CmsProfile } from '@app/shell/session/line-profile';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { ReplacementHeadComponent } from '../replacement/replacement-head.component';
import { REPLACEMENT_STEPS, SimManagementConstants, simReplacementFlow } from '../replacement/sim-replacement';
import { injectSimNotice } from '../sim-notice';
import { SmReplacementReasonCmsModel } from './sm-replacement-reason.cms-model';

/**
 * The same constants are the values of the choices and the cases of `goNextStep`, so the two can't
 * drift apart.
 */
const { replacementReasonStole, replacementReasonFault, replacementReasonOther } = SimManagementConstants;

/** The first step of a replacement: why. A faulty card is not replaced here, and ends at its notice. */
@Component({
  selector: 'sm-replacement-reason',
  imports: [ChoicesComponent, ReplacementHeadComponent, StepFrameComponent, StepLostComponent],
  template: `
    @if (line) {
      <app-step-frame
        stepName="Motivo"
        [stepNumber]="1"
        [totalSteps]="totalSteps"
        [buttonText]="cms.literalButton"
        [disabled]="!reason()"
        (next)="goNextStep(line)"
      >
        <section class="card stack">
          <sm-replacement-head [cms]="cms" [subtitle]="cms.literalSubtitle" [phoneNumber]="line.phoneNumber" />
          <app-choices [legend]="cms.literalTitle" [choices]="reasons" [(value)]="selectedReason" />
        </section>
      </app-step-frame>
    } @else {
      <app-step-lost [text]="cms.literalErrorAlertMessage" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SMSelectReasonComponent {
  protected readonly cms = injectCmsModule(new SmReplacementReasonCmsModel());
  /**
   * Asked for with the mobile and broadband profiles. When there is no line, the template shows
   * the lost step with its error text instead of the choices.
   */
  protected readonly line = injectLine(CmsProfile.MOBILE, CmsProfile.BROADBAND);
  private readonly flow = injectFlow(simReplacementFlow);
  private readonly notify = injectSimNotice();
  private readonly openLink = injectOpenLink();
  private readonly closePage = injectClosePage();

  protected readonly totalSteps = REPLACEMENT_STEPS;
  /**
   * The value goes into the flow as `state` and the label as `replacementReason`, which the next
   * step shows to the customer. The labels are read from `cms` once, so this field must stay below
   * it.
   */
  protected readonly reasons: Choice[] = [
    { value: replacementReasonStole, label: this.cms.literalStole, icon: 'assets/icon/shield.svg' },
    { value: replacementReasonFault, label: this.cms.literalFault, icon: 'assets/icon/warning.svg' },
    { value: replacementReasonOther, label: this.cms.literalOtherFormats, icon: 'assets/icon/swap.svg' },
  ];
  protected readonly selectedReason = signal('');
  /**
   * Undefined until the selected value matches an entry, which keeps the button of the step
   * disabled.
   */
  protected readonly reason = computed(() => this.reasons.find(({ value }) => value === this.selectedReason()));

  protected goNextStep(line: BlockLine): void {
    const { cms } = this;
    const reason = this.reason();
    if (!reason) return;
    const button = cms.literalAlertButton;
    // The flow has to begin before the link opens, as the format step takes its record from there
    // and shows the lost step without one.
    const goOn = () => {
      this.flow.begin({ line, state: reason.value, replacementReason: reason.label });
      void this.openLink(cms.linkSelectSimFormat);
    };
    // The notice gets `closePage` as its follow-up in place of `goOn`, so a fault never begins a
    // replacement.
    if (reason.value === replacementReasonFault) {
      this.notify({ title: cms.literalFaultAlertTitle, message: cms.literalFaultAlertMessage, button }, this.closePage);
    } else if (reason.value === replacementReasonStole) {
      // `goOn` is handed over, not called: for a theft, the flow begins when the notice runs it.
      this.notify({ title: cms.literalStoleAlertTitle, message: cms.literalStoleAlertMessage, button }, goOn);
    } else {
      goOn();
    }
  }
}
