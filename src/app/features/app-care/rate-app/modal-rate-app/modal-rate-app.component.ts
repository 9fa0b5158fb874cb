import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RateAppCardComponent, RateAppModalData } from '../rate-app-card/rate-app-card.component';

export interface RateAppData extends RateAppModalData {
  imageOk: string;
  imageKo: string;
  responseLater: string;
  responseNotAsk: string;
  rateAppOk: () => void;
  rateAppKo: () => void;
  responseLaterEvent: () => void;
  responseNotAskEvent: () => void;
}

/** Asks whether the customer likes the app. */
@Component({
  selector: 'modal-rate-app',
  imports: [RateAppCardComponent],
  template: `
    <rate-app-card #card [id]="id()" [data]="data()">
      <div class="opinions">
        <button type="button" aria-label="No me gusta" (click)="card.choose(data().rateAppKo)">
          <img [src]="data().imageKo" alt="" />
        </button>
        <button type="button" aria-label="Me gusta" (click)="card.choose(data().rateAppOk)">
          <img [src]="data().imageOk" alt="" />
        </button>
      </div>
      <button type="button" class="button secondary" (click)="card.choose(data().responseLaterEvent)">
        {{ data().responseLater }}
      </button>
      <button type="button" class="text-link" (click)="card.choose(data().responseNotAskEvent)">
        {{ data().responseNotAsk }}
      </button>
    </rate-app-card>
  `,
  styles: `
    .opinions {
      display: flex;
      justify-content: center;
      gap: var(--space-xl);
      padding: var(--space-s) 0 var(--space-m);
    }

    .opinions button {
      border-radius: 50%;
    }

    img {
      display: block;
      width: 88px;
      height: 88px;
    }

    .text-link {
      align-self: center;
    }
  `,
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalRateAppComponent {
  readonly id = input.required<string>();
  readonly data = input.required<RateAppData>();
}
