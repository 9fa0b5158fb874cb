import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** The head of a flow of two steps, with the names of both. */
@Component({
  selector: 'two-steps',
  template: `
    <div class="markers" aria-hidden="true">
      <span class="first-step-number" [class]="state()">1</span>
      <span class="second-step-number" [class]="state()">2</span>
    </div>
    <div class="progress-outer"><div class="progress-inner" [class]="state()" [style.width]="progress()"></div></div>
    <ol role="list">
      @for (literal of literals(); track $index) {
        <li [class]="state()" [attr.aria-current]="$index === (firstStep() ? 0 : 1) ? 'step' : null">{{ literal }}</li>
      }
    </ol>
  `,
  styleUrl: './two-steps.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TwoStepsComponent {
  readonly literals = input.required<readonly string[]>();
  readonly firstStep = input(true);

  protected readonly state = computed(() => (this.firstStep() ? 'first-step' : 'second-step'));
  /** The share of the steps that is done. */
  protected readonly progress = computed(() => (this.firstStep() ? '0%' : '50%'));
}
