import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AmountPipe } from '@app/shell/format/amount.pipe';

/** What has become of a bill's payment, in the editor's words. */
export interface BillStateLabel {
  text: string;
  tone: 'good' | 'warn' | 'bad';
  icon: string;
}

/** One bill in a list, as a button or not. Its content, such as an arrow, stands at the end. */
@Component({
  selector: 'button[bill-row], div[bill-row]',
  imports: [AmountPipe],
  template: `
    @if (state()?.icon; as icon) {
      <img [src]="icon" alt="" width="24" height="24" />
    }
    <span class="texts">
      <strong>{{ heading() }}</strong>&ngsp;
      <span class="detail">
        @if (state()?.text; as text) {
          <span class="tag" [class]="state()?.tone">{{ text }}</span>&ngsp;
        }
        <span class="soft">({{ period() }})</span>
      </span> </span
    >&ngsp;
    <strong class="amount">{{ amount() | amount }}&nbsp;€</strong>
    <ng-content />
  `,
  styleUrl: './bill-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BillRowComponent {
  readonly heading = input.required<string>();
  readonly period = input.required<string>();
  readonly amount = input.required<number>();
  readonly state = input<BillStateLabel>();
}
