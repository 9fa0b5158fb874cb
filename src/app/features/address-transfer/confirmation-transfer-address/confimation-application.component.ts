/*
 * Collects the day, the remarks, the contact phone and the consent, and sends them with the record
 * of the move as one request. The entries live in signals, from which the checks and finally the
 * permission to send are computed. Sending goes through the shared change, which shows the
 * outcome, and only a success finishes the flow. After a refusal the entries stay for another try.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { AcceptConditionsComponent } from '@app/cms/conditions/accept-conditions.component';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { InteractionProvider } from '@app/domain/interactions/interaction.provider';
import { injectChange } from '@app/shell/change/change';
import { FieldComponent } from '@app/shell/form/field.component';
import { TextAreaComponent } from '@app/shell/form/text-area.component';
import { formatDate } from '@app/shell/format/dates';
import { isValidPhoneNumber, readPhoneNumber } from '@app/shell/format/phones';
import { IconComponent } from '@app/shell/icon/icon.component';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { CardAddressTransferComponent } from '../card-address-transfer/card-address-transfer.component';
import { TRANSFER_STEPS, TransferOfAddressModel, transferFlow } from '../transfer-of-address.model';
import { ConfirmationAddressCmsModel } from './confirmation-address.cms-model';
import { transferRequest } from './transfer-request';

/** The last step of the move: when, whom to call, the conditions, and the request itself. */
@Component({
  selector: 'confirmation-transfer-address',
  imports: [
    AcceptConditionsComponent,
    AlertWarningNewComponent,
    CardAddressTransferComponent,
    FieldComponent,
    IconComponent,
    ModuleTitleComponent,
    StepFrameComponent,
    StepLostComponent,
    TextAreaComponent,
  ],
  templateUrl: './confimation-application.component.html',
  styles: `
    ul {
      display: grid;
      gap: 6px;
      margin: 0;
      padding-left: 1.2em;
      font-size: var(--text-s);
      line-height: 1.45;
    }

    app-icon {
      margin-inline: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfimationApplicationComponent {
  protected readonly cms = injectCmsModule(new ConfirmationAddressCmsModel());
  protected readonly flow = injectFlow(transferFlow);
  protected readonly change = injectChange({ once: true });
  private readonly customer = inject(CustomerViewProvider);
  private readonly interactions = inject(InteractionProvider);

  protected readonly steps = TRANSFER_STEPS;
  /**
   * Texts the module leaves empty are dropped, so the list gets no blank points.
   */
  protected readonly points = [
    this.cms.textChange,
    this.cms.changeText,
    this.cms.changeSubText,
    this.cms.information,
  ].filter(Boolean);
  /**
   * In this form the order of the text is the order of the dates, so days can be compared as plain
   * strings. It is taken once, when the block is created.
   */
  protected readonly today = formatDate(new Date(), 'YYYY-MM-DD');
  /** Empty for as soon as possible. */
  protected readonly day = signal('');
  protected readonly observations = signal('');
  /**
   * Starts with the customer's own number, which can be changed.
   */
  protected readonly phoneContact = signal(readPhoneNumber(this.customer.getCustomerPersonalData().phoneNumber));
  /** The conditions can be accepted once one of their links was followed. */
  protected readonly read = signal(false);
  protected readonly checkboxValue = signal(false);

  protected readonly isValidTelephoneNumber = computed(() => isValidPhoneNumber(this.phoneContact()));
  /**
   * Undefined until the view has been drawn, so it is read with `?.`.
   */
  private readonly date = viewChild<FieldComponent>('date');
  /**
   * An unfinished date counts as invalid, for an empty `day` would otherwise pass as "as soon as
   * possible". Today itself is allowed; '2020-01-01' sorts before it and is not.
   */
  protected readonly isValidDate = computed(
    () => !this.date()?.isUnfinished() && (!this.day() || this.day() >= this.today),
  );
  /**
   * Reads `locked` too, so the button closes while the change does not allow another request.
   */
  protected readonly maySend = computed(
    () => this.checkboxValue() && this.isValidTelephoneNumber() && this.isValidDate() && !this.change.locked(),
  );

  protected async formSendData(move: TransferOfAddressModel): Promise<void> {
    const { cms } = this;
    // The entries are read once, before sending, so later typing cannot alter the request.
    const entries = {
      documentId: this.customer.getDocId(),
      customerId: this.customer.getCustomerId(),
      day: this.day(),
      observations: this.observations(),
      contactPhone: this.phoneContact(),
    };
    const isDone = await this.change.run({
      send: () => this.interactions.postInteraction('fixed', transferRequest(move, entries, cms)),
      done: { title: cms.textModalOk, message: cms.subTextModalOk },
      failed: { title: cms.textModalKo, message: cms.subTextModalKo },
    });
    // Finishing earlier would end the flow although the request was refused, and the customer
    // could not try again.
    if (isDone) await this.flow.finish();
  }
}
