/*
 * Turns the customer's mobile numbers into a list of choices and keeps track of the chosen one.
 * The numbers come from the sender shared with the e-mail step, and the selection is derived from
 * the loaded list, so it needs no setup of its own.
 */
import { ChangeDetectionStrategy, Component, linkedSignal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ChoicesComponent } from '@app/shell/form/choices.component';
import { formatPhoneNumber } from '@app/shell/format/phones';
import { ReceiverButtonsComponent } from '../recovery/receiver-buttons.component';
import { ReceiverCmsModel } from '../recovery/receiver.cms-model';
import { RecoveryScreenComponent } from '../recovery/recovery-screen.component';
import { injectSendVerifyUrl } from '../recovery/send-verify-url';

/** The code goes to one of the customer's mobile lines: which one? */
@Component({
  selector: 'verify-mobile',
  imports: [
    BlockFrameComponent,
    ChoicesComponent,
    ModuleBodyHtmlComponent,
    ReceiverButtonsComponent,
    RecoveryScreenComponent,
  ],
  templateUrl: './verify-mobile.component.html',
  styleUrl: '../recovery/recovery-form.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VerifyMobileComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new ReceiverCmsModel());
  protected readonly sending = injectSendVerifyUrl(this.cms);
  protected readonly lines = blockData(
    async () => {
      const { msisdns } = await this.sending.getContacts();
      // The bare number stays the value, and only the label is formatted for reading.
      return msisdns.map((number) => ({ value: number, label: formatPhoneNumber(number) }));
    },
    { isEmpty: (lines) => !lines.length },
  );
  /**
   * Starts with the first line, or "" while nothing is loaded. The customer's choice overwrites it
   * until the list changes, which selects the first line again.
   */
  protected readonly msisdn = linkedSignal(() => this.lines.value()?.[0]?.value ?? '');
}
