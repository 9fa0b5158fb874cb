import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReceiverCmsModel } from './receiver.cms-model';
import { injectSendVerifyUrl } from './send-verify-url';

/** The way on from a contact: to the page that sends the code and takes it. Without such a page it is only sent. */
@Component({
  selector: 'receiver-buttons',
  template: `
    @let toCode = cms().urlLinkTokenPassword.title;
    @if (toCode) {
      <button class="button" type="button" (click)="sending().goToCode(receiver(), eventLabel())">{{ toCode }}</button>
    } @else {
      <button class="button" type="button" [disabled]="sending().isSending()" (click)="sending().sendUrl(receiver())">
        {{ cms().literalButtonContinue }}
      </button>
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReceiverButtonsComponent {
  readonly cms = input.required<ReceiverCmsModel>();
  readonly sending = input.required<ReturnType<typeof injectSendVerifyUrl>>();
  /** A mobile number or an e-mail address. */
  readonly receiver = input.required<string>();
  readonly eventLabel = input.required<string>();
}
