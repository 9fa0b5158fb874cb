import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IconComponent } from '../icon/icon.component';

export type ResultKind = 'success' | 'warning' | 'failure';

const signs: Record<ResultKind, { icon: string; label: string }> = {
  success: { icon: 'assets/icon/tick.svg', label: 'Correcto' },
  warning: { icon: 'assets/icon/warning.svg', label: 'Aviso' },
  failure: { icon: 'assets/icon/ico_aspa.svg', label: 'Error' },
};

/** How a test, an order or a flow has ended. Its text stands between the tags, and its buttons with `slot="actions"`. */
@Component({
  selector: 'app-result-panel',
  imports: [IconComponent],
  template: `
    <div class="outcome" [attr.role]="kind() === 'failure' ? 'alert' : 'status'">
      @if (image()) {
        <img [src]="image()" [alt]="sign().label" />
      } @else {
        <span class="sign" [class]="kind()"><app-icon [src]="sign().icon" [label]="sign().label" /></span>
      }
      @if (heading()) {
        <h2 class="card-title">{{ heading() }}</h2>
      }
      <div class="text"><ng-content /></div>
    </div>
    <div class="actions"><ng-content select="[slot=actions]" /></div>
  `,
  styleUrl: './result-panel.component.css',
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResultPanelComponent {
  readonly kind = input.required<ResultKind>();
  readonly heading = input('');
  /** Address of the editors' picture, in place of the sign of its kind. */
  readonly image = input('');

  protected readonly sign = computed(() => signs[this.kind()]);
}
