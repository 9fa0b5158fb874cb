import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { BlockData } from '@app/cms/block/block-data';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { IconComponent } from '@app/shell/icon/icon.component';

/** Orders that wait for the customer. Most customers have none, so none and a failure both draw nothing. */
@Component({
  selector: 'sim-order-rows',
  imports: [IconComponent, PhoneNumberPipe],
  template: `
    @if (orders().state() === 'loading') {
      <span class="spinner" role="status" aria-label="Un momento…"></span>
    }
    @for (order of orders().value(); track $index) {
      <button class="card lead" type="button" (click)="chosen.emit(order)">
        <img [src]="icon()" alt="" />
        <div>
          <b>{{ heading() }}</b>
          <span>{{ order.phoneNumber | phoneNumber }}</span>
          @if (note()) {
            <span class="note">{{ note() }}</span>
          }
        </div>
        <app-icon src="assets/icon/siguiente.svg" />
      </button>
    }
  `,
  styleUrl: './sim.css',
  styles: `
    .spinner {
      margin-inline: auto;
    }

    button {
      width: 100%;
      text-align: start;
    }

    button + button {
      margin-top: var(--space-m);
    }

    button.lead > img {
      background: var(--sun);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SimOrderRowsComponent<Order extends { phoneNumber: string }> {
  readonly orders = input.required<BlockData<Order[]>>();
  readonly icon = input.required<string>();
  readonly heading = input.required<string>();
  readonly note = input('');
  readonly chosen = output<Order>();
}

/** Whether the rows draw nothing; their block then takes no room on its page. */
export const hasNoRows = (orders: BlockData<unknown[]>): boolean =>
  orders.state() !== 'loading' && !orders.value()?.length;
