import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RateAppCardComponent, RateAppModalData } from '../rate-app-card/rate-app-card.component';

export interface RateAppSendCommentData extends RateAppModalData {
  imageCenter: string;
  btnSend: string;
  responseOpenMailSendCommentEvent: () => void;
}

/** Prepares the customer for the e-mail that they are about to write. */
@Component({
  selector: 'modal-rate-app-send-comment',
  imports: [RateAppCardComponent],
  template: `
    <rate-app-card #card [id]="id()" [data]="data()">
      <img [src]="data().imageCenter" alt="" />
      <button type="button" class="button" (click)="card.choose(data().responseOpenMailSendCommentEvent)">
        {{ data().btnSend }}
      </button>
    </rate-app-card>
  `,
  styles: `
    img {
      align-self: center;
    }
  `,
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalRateAppSendCommentComponent {
  readonly id = input.required<string>();
  readonly data = input.required<RateAppSendCommentData>();
}
