import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { weekDays } from './nodrevo-schedule';

/** The days of a rule, to look at or to choose. */
@Component({
  selector: 'schedule-days',
  template: `
    @for (day of weekDays; track $index) {
      @let isChosen = days().includes($index);
      @if (editable()) {
        <button
          type="button"
          [class.chosen]="isChosen"
          [attr.aria-label]="day.name"
          [attr.aria-pressed]="isChosen"
          (click)="flip($index)"
        >
          {{ day.letter }}
        </button>
      } @else {
        <span [class.chosen]="isChosen">{{ day.letter }}</span>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-xs);
    }

    span,
    button {
      display: grid;
      width: 28px;
      border-radius: 50%;
      aspect-ratio: 1;
      background: var(--paper);
      color: var(--ink-soft);
      font: 700 var(--text-xs) / 1 var(--ion-font-family);
      place-items: center;
    }

    button {
      min-height: var(--tap);
      flex: 1;
      border-radius: var(--radius-s);
      aspect-ratio: auto;
      font-size: var(--text-m);
    }

    .chosen {
      background: var(--ink);
      color: var(--card);
    }

    /* Seen where the system replaces all colours. */
    span.chosen {
      outline: 2px solid transparent;
    }
  `,
  host: { '[attr.role]': "editable() ? 'group' : 'img'", '[attr.aria-label]': "editable() ? 'Días' : names()" },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScheduleDaysComponent {
  readonly days = model.required<readonly number[]>();
  readonly editable = input(false);

  protected readonly weekDays = weekDays;
  protected readonly names = computed(() =>
    this.days()
      .map((day) => weekDays[day].name)
      .join(', '),
  );

  protected flip(day: number): void {
    this.days.update((days) => (days.includes(day) ? days.filter((other) => other !== day) : [...days, day].sort()));
  }
}
