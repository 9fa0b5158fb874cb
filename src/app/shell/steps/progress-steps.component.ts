import { ChangeDetectionStrategy, Component, computed, input, numberAttribute } from '@angular/core';

/** The head of a wizard: where the customer stands and how much is left. */
@Component({
  selector: 'progress-steps',
  templateUrl: './progress-steps.component.html',
  styleUrl: './progress-steps.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProgressStepsComponent {
  /** Counted from 1. */
  readonly stepNumber = input(0, { transform: numberAttribute });
  readonly totalSteps = input(0, { transform: numberAttribute });
  /** The name of the current step. */
  readonly literalStep = input<string>();

  protected readonly steps = computed(() =>
    Array.from({ length: this.totalSteps() }, (_step, index) => {
      const number = index + 1;
      const distance = number - this.stepNumber();
      return { number, state: distance < 0 ? 'completed-step' : distance > 0 ? 'next-step' : 'active-step' };
    }),
  );
  protected readonly progress = computed(() => `${this.stepNumber() * (100 / (this.totalSteps() || 1))}%`);
}
