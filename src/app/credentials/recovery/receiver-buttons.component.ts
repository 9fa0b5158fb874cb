import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReceiverCmsModel } from './receiver.cms-model';
import { injectSendVerifyUrl } from './send-verify-url';

/** The two ways on from a contact: to the page where the code is typed, if the editors offer it, or only to send it. */
@Component({
  selector: 'receiver-buttons',
  template: `
    @let toCode = cms().urlLinkTokenPassword.title;
    @if (toCode) {
      <button class="button" type="button" (click)="sending().goToCode(receiver(), eventLabel())">{{ toCode }}</button>
    }
    <button
      class="button"
      type="button"
      [class.secondary]="toCode"
      [disabled]="sending().isSending()"
      (click)="sending().sendUrl(receiver())"
    >
      {{ cms().literalButtonContinue }}
    </button>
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
