/*
 * Collects the contacts that are to receive the eSIM's data. The customer's details are loaded for
 * the line in the record, and two computed signals draw the known e-mail address and mobile from
 * them. Two linked signals start from those and take the customer's edits, so the original and the
 * current value can be compared. `goNextStep` saves holder and contacts in the flow, where the
 * summary finds them, and opens the summary.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { isLandLine } from '@app/shell/format/phones';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { ReplacementHeadComponent } from '../replacement/replacement-head.component';
import { SimHolderProvider } from '../replacement/sim-holder.provider';
import {
  REPLACEMENT_STEPS,
  SimManagementConstants,
  recordFor,
  simReplacementFlow,
} from '../replacement/sim-replacement';
import { injectSimNotice } from '../sim-notice';
import { ContactEditorComponent } from './contact-editor.component';
import { SmSelectedEsimFormatCmsModel } from './sm-selected-esim-format.cms-model';

/** The third step for an eSIM: the e-mail address and the mobile that receive its data. Neither is required. */
@Component({
  selector: 'sm-selected-esim-format',
  imports: [
    BlockFrameComponent,
    ContactEditorComponent,
    ReplacementHeadComponent,
    StepFrameComponent,
    StepLostComponent,
  ],
  templateUrl: './sm-selected-esim-format.component.html',
  styleUrl: '../sim.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SMSelectedEsimFormatComponent {
  protected readonly cms = injectCmsModule(new SmSelectedEsimFormatCmsModel());
  private readonly flow = injectFlow(simReplacementFlow);
  /**
   * Read once, for the eSIM format. The loading below depends on it.
   */
  protected readonly record = recordFor(SimManagementConstants.formatEsim, this.flow.record());
  private readonly holders = inject(SimHolderProvider);
  private readonly notify = injectSimNotice();
  private readonly openLink = injectOpenLink();

  protected readonly totalSteps = REPLACEMENT_STEPS;
  /**
   * Without a record the `&&` stops before the request and the value is undefined, so both
   * contacts fall back to empty texts.
   */
  protected readonly customer = blockData(async () => this.record && this.holders.forEsim(this.record.line));
  private readonly mailCustomer = computed(() => this.customer.value()?.personalData.email ?? '');
  /** A landline gets no SMS. */
  private readonly phoneNumberCustomer = computed(() => {
    const number = this.customer.value()?.personalData.phoneNumber ?? '';
    return isLandLine(number) ? '' : number;
  });
  /**
   * A linked signal can be written, yet starts again from its source when that changes. The field
   * is empty during loading and takes the customer's address when it arrives; an edit made later
   * stays as long as the source does.
   */
  protected readonly email = linkedSignal(this.mailCustomer);
  protected readonly phoneNumber = linkedSignal(this.phoneNumberCustomer);

  protected showMoreInfo(): void {
    const { literalAlertTitle, htmlBody, literalAlertOkButton } = this.cms;
    // No follow-up is passed, as this notice only informs.
    this.notify({ title: literalAlertTitle, message: htmlBody, button: literalAlertOkButton });
  }

  /**
   * Doesn't check the contacts: the editor puts a value into these signals when it has accepted
   * it, and an empty one is allowed.
   */
  protected goNextStep(): void {
    const [mail, phoneNumber] = [this.email(), this.phoneNumber()];
    // Compared with the filtered number and not the customer's raw one. A customer with a landline
    // starts with an empty mobile, so leaving it alone counts as unedited, while entering
    // 600100102 makes `isEdited` true.
    const isEdited = mail !== this.mailCustomer() || phoneNumber !== this.phoneNumberCustomer();
    // Has to come before the link opens, since the summary takes its record once, at construction.
    this.flow.update({ holder: this.customer.value()?.holder, contacts: { mail, phoneNumber, isEdited } });
    void this.openLink(this.cms.linkConfirmData);
  }
}
