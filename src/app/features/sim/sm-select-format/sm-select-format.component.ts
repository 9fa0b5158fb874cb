/*
 * Lets the customer choose between a card and an eSIM, and saves the choice in the replacement
 * flow. `formatsOf` keeps together all that belongs to a format: its texts, the question to
 * confirm it and the link to its own third step. `goNextStep` therefore needs no branches: it asks
 * the question of the chosen entry, updates the flow and opens that entry's link. Without a record
 * in the flow, the lost step is shown.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { ChoicesComponent } from '@app/shell/form/choices.component';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { ReplacementHeadComponent } from '../replacement/replacement-head.component';
import { REPLACEMENT_STEPS, SimManagementConstants, simReplacementFlow } from '../replacement/sim-replacement';
import { SmSelectFormatCmsModel } from './sm-select-format.cms-model';

/**
 * An entry serves twice: `app-choices` displays it, and `goNextStep` takes its `question` and
 * `link`. A new format needs an entry here and a third step that accepts its value.
 */
const formatsOf = (cms: SmSelectFormatCmsModel) => [
  {
    value: SimManagementConstants.formatPhysicalSim,
    label: cms.literalSIM,
    detail: cms.literalSubtitleSim,
    icon: 'assets/icon/sim.svg',
    link: cms.linkSelectedFormatSIM,
    question: {
      title: cms.literalAlertTitleSIM,
      message: cms.literalAlertSIM,
      yes: cms.literalAlertOkSIMButton,
      no: cms.literalAlertKoSIMButton,
    },
  },
  {
    value: SimManagementConstants.formatEsim,
    label: cms.literalESIM,
    detail: cms.literalSubtitleEsim,
    icon: 'assets/icon/qr.svg',
    link: cms.linkSelectedFormatESIM,
    question: {
      title: cms.literalAlertTitleESIM,
      message: cms.literalAlertESIM,
      yes: cms.literalAlertOkESIMButton,
      no: cms.literalAlertKoESIMButton,
    },
  },
];

/** The second step of a replacement: a card or an eSIM. */
@Component({
  selector: 'sm-select-format',
  imports: [ChoicesComponent, ReplacementHeadComponent, StepFrameComponent, StepLostComponent],
  template: `
    @if (flow.record(); as record) {
      <app-step-frame
        stepName="Formato"
        [stepNumber]="2"
        [totalSteps]="totalSteps"
        [buttonText]="cms.literalButton"
        [disabled]="!format()"
        (next)="goNextStep()"
      >
        <section class="card stack">
          <sm-replacement-head
            [cms]="cms"
            [subtitle]="cms.literalSubtitle"
            [phoneNumber]="record.line.phoneNumber"
            [chosen]="[cms.literalHaveSelected + ' ' + record.replacementReason]"
          />
          <app-choices [legend]="cms.literalTitle" [choices]="formats" [(value)]="selectedFormat" />
        </section>
      </app-step-frame>
    } @else {
      <app-step-lost />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SMSelectFormatComponent {
  protected readonly cms = injectCmsModule(new SmSelectFormatCmsModel());
  /**
   * Not private, because the template reads `flow.record()` for the phone number and the reason
   * chosen in the first step.
   */
  protected readonly flow = injectFlow(simReplacementFlow);
  private readonly alerts = inject(AlertProvider);
  private readonly openLink = injectOpenLink();

  protected readonly totalSteps = REPLACEMENT_STEPS;
  /**
   * Built once from `cms`, which therefore has to be declared above it.
   */
  protected readonly formats = formatsOf(this.cms);
  protected readonly selectedFormat = signal('');
  /**
   * Gives the whole entry and not just its value, so question, label and link are at hand without
   * a second search. It is undefined while nothing is selected, and the button stays disabled.
   */
  protected readonly format = computed(() => this.formats.find(({ value }) => value === this.selectedFormat()));

  /**
   * Saves `type` for the code, which tells the formats apart by it, and `format` as the label to
   * show. Going from an eSIM back to a card, for example, clears the contacts typed for the eSIM.
   */
  protected async goNextStep(): Promise<void> {
    const format = this.format();
    // The order of the two checks matters: without a format there is no question to ask. If the
    // customer declines, nothing is saved or cleared and the step stays open.
    if (!format || !(await this.alerts.ask(format.question))) return;
    // What the third step left for the other format must not reach the order.
    this.flow.update({
      type: format.value,
      format: format.label,
      holder: undefined,
      delivery: undefined,
      contacts: undefined,
    });
    // Opened after the update, because the third step asks the flow for a record of its own
    // format.
    await this.openLink(format.link);
  }
}
