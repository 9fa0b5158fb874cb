import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SafePipe } from '@app/shell/format/safe.pipe';
import { RateAppCardComponent, RateAppModalData } from '../rate-app-card/rate-app-card.component';

export interface RateAppKoData extends RateAppModalData {
  htmlBody2: string;
  sendComment: string;
  btnCall: string;
  responseSendComment: () => void;
  responseCall: () => void;
}

/** Asks a customer who does not like the app what is missing. */
@Component({
  selector: 'modal-rate-app-ko',
  imports: [RateAppCardComponent, SafePipe],
  template: `
    <rate-app-card #card [id]="id()" [data]="data()">
      <button type="button" class="button" (click)="card.choose(data().responseSendComment)">
        {{ data().sendComment }}
      </button>
      <div class="soft" [innerHTML]="data().htmlBody2 | safe: 'html'"></div>
      <button type="button" class="button secondary" (click)="card.choose(data().responseCall)">
        {{ data().btnCall }}
      </button>
    </rate-app-card>
  `,
  styles: `
    .soft {
      line-height: 1.5;
    }
  `,
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalRateAppKoComponent {
  readonly id = input.required<string>();
  readonly data = input.required<RateAppKoData>();
}
