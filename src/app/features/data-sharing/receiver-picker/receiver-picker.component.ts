import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import { BlockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { ChangeDoubts } from '@app/shell/change/change-doubts';
import { FieldComponent } from '@app/shell/form/field.component';
import { isValidPhoneNumber } from '@app/shell/format/phones';
import { give } from '@app/shell/navigation/nav-param';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { TwoStepsComponent } from '@app/shell/steps/two-steps.component';
import { NoGivingLineComponent } from '../no-giving-line.component';
import { receiverParam, shareDoubtsParam } from '../transfers/data-transfer.model';
import { ShareGigasStep1CmsModel } from './share-gigas-step-1.cms-model';

/** The first step of both kinds of share: one of the customer's other lines, or any typed number. */
@Component({
  selector: 'receiver-picker',
  imports: [
    BlockFrameComponent,
    FieldComponent,
    LineRowComponent,
    ModuleTitleComponent,
    NoGivingLineComponent,
    TwoStepsComponent,
  ],
  templateUrl: './receiver-picker.component.html',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReceiverPickerComponent {
  readonly cms = input.required<ShareGigasStep1CmsModel>();
  /** Nothing without a line to give from. */
  readonly receivers = input.required<BlockData<string[]> | undefined>();
  readonly typedNumber = model('');
  /** Of each receiver: gigas for another line are no repetition. */
  private readonly doubts = new Map<string, ChangeDoubts>();
  private readonly openLink = injectOpenLink();
  private readonly alerts = inject(AlertProvider);

  /** Whether a valid number may receive data is for the backend to say. */
  protected async goToStep2(phoneNumber: string): Promise<void> {
    const { cmsLink, alertErrorTitle, alertErrorSubtitle } = this.cms();
    const doubts = this.doubts.get(phoneNumber) ?? new ChangeDoubts();
    this.doubts.set(phoneNumber, doubts);
    const params = [give(receiverParam, phoneNumber), give(shareDoubtsParam, doubts)];
    if (isValidPhoneNumber(phoneNumber)) await this.openLink(cmsLink, ...params);
    else await this.alerts.tell({ kind: 'error', title: alertErrorTitle, message: alertErrorSubtitle });
  }
}
