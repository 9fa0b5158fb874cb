/*
 * Chooses between two views by its one input: undefined stands for a page that was given no order,
 * and anything else goes to the block frame, which holds the texts for a failed load and for an
 * order no longer in progress.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BlockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';

/** Shows its content, and with it any button, only once the order to change is known. */
@Component({
  selector: 'order-frame',
  imports: [BlockFrameComponent, StepLostComponent],
  template: `
    @if (data(); as order) {
      <app-block-frame
        [data]="order"
        errorText="No hemos podido cargar tu pedido."
        emptyText="Este pedido ya no está en marcha."
      >
        <ng-content />
      </app-block-frame>
    } @else {
      <app-step-lost />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderFrameComponent {
  /**
   * Required, yet undefined is a valid value, so a parent has to bind it explicitly.
   */
  readonly data = input.required<BlockData<unknown> | undefined>();
}
