import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ChannelStatus } from './contracted-tv-channel.model';

/** Marks a channel that is coming or going. An active one needs no mark. */
@Component({
  selector: 'app-channel-status',
  template: `<span class="tag" [class.bad]="status() === states.LEAVING">{{ isActive() ? '' : status() }}</span>`,
  host: { '[hidden]': 'isActive()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChannelStatusComponent {
  readonly status = input.required<ChannelStatus>();
  protected readonly states = ChannelStatus;
  protected readonly isActive = () => this.status() === ChannelStatus.ACTIVE;
}
