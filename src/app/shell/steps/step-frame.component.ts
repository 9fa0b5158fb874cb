import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { Price, PriceComponent } from '../price/price.component';
import { ProgressStepsComponent } from './progress-steps.component';

/**
 * One step of a flow: where the customer stands, the step's own content, and a foot that stays in sight with the
 * total so far and the button that leads on. Elements marked `slot="foot"` stand above that button.
 */
@Component({
  selector: 'app-step-frame',
  imports: [PriceComponent, ProgressStepsComponent],
  template: `
    @if (totalSteps()) {
      <progress-steps [stepNumber]="stepNumber()" [totalSteps]="totalSteps()" [literalStep]="stepName()" />
    }
    <ng-content />
    <div class="foot card">
      @if (total(); as price) {
        <p aria-live="polite" aria-atomic="true">
          <span>{{ totalLabel() }}</span>
          <app-price
            [amount]="price.amount"
            [promotion]="price.promotion"
            [unit]="price.unit ?? '€'"
            [asWritten]="price.asWritten"
          />
        </p>
      }
      <ng-content select="[slot=foot]" />
      <div class="buttons">
        @if (backText()) {
          <button class="button secondary" type="button" (click)="back.emit()">{{ backText() }}</button>
        }
        <button class="button" type="button" [disabled]="disabled()" (click)="next.emit()">{{ buttonText() }}</button>
      </div>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-m);
    }

    .foot {
      z-index: 1;
      display: grid;
      gap: 10px;
      padding-block: var(--space-m);
      /* Its buttons stay at hand while something above holds back the rest. */
      animation: none;
    }

    /* Not where it would cover the form: on a phone held sideways, above the keyboard, or with large letters. */
    @media (min-height: 37.5em) {
      .foot {
        position: sticky;
        bottom: calc(var(--space-s) + var(--ion-safe-area-bottom, 0px));
        box-shadow: 0 0 24px rgb(36 35 71 / 20%);
      }

      /* What the keyboard reaches must not lie beneath the foot. */
      :host > ::ng-deep :not(.foot) :is(a, button, input, select, summary, textarea) {
        scroll-margin-bottom: 11rem;
      }
    }

    p {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      justify-content: space-between;
      gap: 0 12px;
      margin: 0;
      font-weight: 600;
    }

    .buttons {
      display: flex;
      flex-wrap: wrap;
      gap: 10px;
    }

    .buttons > .button {
      width: auto;
      flex: 1 1 0;
      overflow-wrap: break-word;
    }

    @media (width >= 768px) {
      .foot {
        display: flex;
        flex-wrap: wrap;
        align-items: center;
        gap: 10px var(--space-l);
      }

      .buttons {
        margin-left: auto;
      }

      /* Without a total beside them the buttons fill the foot, a step's own second one included. */
      .buttons:only-child,
      .foot > ::ng-deep .button,
      .foot > ::ng-deep .button + .buttons {
        flex: 1;
      }

      .button {
        min-width: 16rem;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StepFrameComponent {
  /** Counted from 1. */
  readonly stepNumber = input(1);
  /** Without it the step has no head. */
  readonly totalSteps = input(0);
  readonly stepName = input('');
  readonly total = input<Omit<Price, 'note'>>();
  readonly totalLabel = input('Total');
  readonly buttonText = input.required<string>();
  readonly disabled = input(false);
  /** Only for steps that share a page: elsewhere the page's own arrow leads back. */
  readonly backText = input('');
  readonly next = output<void>();
  readonly back = output<void>();
}
