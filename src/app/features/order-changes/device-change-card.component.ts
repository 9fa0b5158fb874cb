import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BlockData } from '@app/cms/block/block-data';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { DeviceChangeCmsModel } from './device-change.cms-model';
import { OrderFrameComponent } from './order-frame.component';

/** One of the things that can be done about a device's delivery, folded under its title. */
@Component({
  selector: 'device-change-card',
  imports: [FoldingCardComponent, OrderFrameComponent],
  template: `
    <order-frame [data]="data()">
      <app-folding-card
        [heading]="cms().moduleTitle"
        [detail]="detail()"
        [open]="open()"
        [foldImage]="cms().minusImg.url"
        [unfoldImage]="cms().moreImg.url"
      >
        <div class="stack"><ng-content /></div>
      </app-folding-card>
    </order-frame>
  `,
  styles: `
    .stack {
      padding-top: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceChangeCardComponent {
  readonly data = input.required<BlockData<unknown> | undefined>();
  readonly cms = input.required<DeviceChangeCmsModel>();
  readonly detail = input('');
  readonly open = input(false);
}
