import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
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
  imports: [ModuleBodyHtmlComponent, RateAppCardComponent],
  template: `
    <rate-app-card #card [id]="id()" [data]="data()">
      <button type="button" class="button" (click)="card.choose(data().responseSendComment)">
        {{ data().sendComment }}
      </button>
      <module-body-html class="soft" [htmlBody]="data().htmlBody2" />
      <button type="button" class="button secondary" (click)="card.choose(data().responseCall)">
        {{ data().btnCall }}
      </button>
    </rate-app-card>
  `,
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalRateAppKoComponent {
  readonly id = input.required<string>();
  readonly data = input.required<RateAppKoData>();
}
