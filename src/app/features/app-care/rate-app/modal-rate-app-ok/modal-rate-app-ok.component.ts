import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RateAppCardComponent, RateAppModalData } from '../rate-app-card/rate-app-card.component';

export interface RateAppOkData extends RateAppModalData {
  imageCenter: string;
  btnLiteralNot: string;
  btnLiteralRate: string;
  responseRateAppMarketEvent: () => void;
}

/** Asks a customer who likes the app to say so in the store. */
@Component({
  selector: 'modal-rate-app-ok',
  imports: [RateAppCardComponent],
  template: `
    <rate-app-card #card [id]="id()" [data]="data()">
      <img [src]="data().imageCenter" alt="" />
      <div class="buttons">
        <button type="button" class="button secondary" (click)="card.closeModal()">{{ data().btnLiteralNot }}</button>
        <button type="button" class="button" (click)="card.choose(data().responseRateAppMarketEvent)">
          {{ data().btnLiteralRate }}
        </button>
      </div>
    </rate-app-card>
  `,
  styles: `
    img {
      align-self: center;
    }

    .buttons {
      display: flex;
      gap: var(--space-s);
    }

    .button {
      padding: 0 var(--space-m);
    }
  `,
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalRateAppOkComponent {
  readonly id = input.required<string>();
  readonly data = input.required<RateAppOkData>();
}
