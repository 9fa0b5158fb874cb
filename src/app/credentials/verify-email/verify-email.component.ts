/*
 * Loads the customer's contacts and offers to send the code by e-mail. The CMS texts come first,
 * because the shared sender is built with them, and the contacts are then read through that
 * sender. Loading and sending thus use one object.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { FieldComponent } from '@app/shell/form/field.component';
import { IconComponent } from '@app/shell/icon/icon.component';
import { ReceiverButtonsComponent } from '../recovery/receiver-buttons.component';
import { RecoveryScreenComponent } from '../recovery/recovery-screen.component';
import { injectSendVerifyUrl } from '../recovery/send-verify-url';
import { VerifyEmailCmsModel } from './verify-email.cms-model';

/** For customers without a mobile line: the code goes to their e-mail address. */
@Component({
  selector: 'verify-email',
  imports: [
    BlockFrameComponent,
    FieldComponent,
    IconComponent,
    ModuleBodyHtmlComponent,
    ReceiverButtonsComponent,
    RecoveryScreenComponent,
  ],
  templateUrl: './verify-email.component.html',
  styleUrl: '../recovery/recovery-form.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VerifyEmailComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new VerifyEmailCmsModel());
  /**
   * Has to follow cms, since fields are initialised in order and this one takes it as an argument.
   */
  protected readonly sending = injectSendVerifyUrl(this.cms);
  /**
   * The contacts are kept whole here, unlike in the mobile step, which reduces them to a list of
   * lines.
   */
  protected readonly contacts = blockData(() => this.sending.getContacts());
}
