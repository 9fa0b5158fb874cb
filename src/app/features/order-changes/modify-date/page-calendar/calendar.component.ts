import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  inject,
  input,
  model,
  viewChild,
} from '@angular/core';
import type { DatetimeCustomEvent } from '@ionic/angular';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { DayRange } from '../../delivery-rules';

/** What the framework's calendar holds besides its inputs. */
interface PartsOfCalendar {
  workingParts?: { year?: number; month?: number; day?: number };
  showMonthAndYear?: boolean;
}

/** The framework names its controls in English, whatever the locale. */
const spanishNames: [english: string, spanish: string][] = [
  ['Previous month', 'Mes anterior'],
  ['Next month', 'Mes siguiente'],
  ['Show year picker', 'Elegir mes y año'],
  ['Hide year picker', 'Volver a los días'],
  ['Select a month', 'Mes'],
  ['Select a year', 'Año'],
  ['Today', 'Hoy'],
];

function nameInSpanish(calendar: ParentNode): void {
  for (const [english, spanish] of spanishNames)
    for (const control of calendar.querySelectorAll(`[aria-label^="${english}"]`))
      control.setAttribute('aria-label', control.getAttribute('aria-label')?.replace(english, spanish) ?? spanish);
  // The month on screen is the text of a button that has another name.
  calendar.querySelector('[part=month-year-button]')?.setAttribute('aria-describedby', 'toggle-wrapper');
  calendar.querySelector('#toggle-wrapper')?.setAttribute('aria-live', 'polite');
  // Without a name it is told by all its days.
  const days = calendar.querySelector('.calendar-body:not([aria-label])');
  days?.setAttribute('role', 'group');
  days?.setAttribute('aria-label', 'Días');
  // A button that is merely selected sounds like any other.
  for (const day of calendar.querySelectorAll('.calendar-day'))
    day.setAttribute('aria-pressed', day.getAttribute('aria-selected') ?? 'false');
}

/**
 * A month at a time, from which one day of a range is picked. To the framework it might be several: where there can only
 * be one, it would move that along to each month that is looked at.
 */
@Component({
  selector: 'page-calendar',
  imports: [IonDatetime],
  template: `
    <ion-datetime
      presentation="date"
      locale="es-ES"
      size="cover"
      [firstDayOfWeek]="1"
      [min]="days().min"
      [max]="days().max"
      [multiple]="true"
      [value]="day() ? [day()] : []"
      (ionChange)="selectDate($event)"
      (click)="chooseMonth($event)"
    />
  `,
  styles: `
    ion-datetime {
      --background: var(--card);

      max-width: 380px;
      margin-inline: auto;
    }

    ion-datetime::part(month-year-button) {
      padding-inline: var(--space-s) 0;
      font-size: var(--text-s);
      white-space: nowrap;
    }
    ion-datetime::part(calendar-day) {
      font-size: var(--text-m);
    }

    ion-datetime::part(calendar-day active) {
      background: var(--brand);
      color: var(--card);
      /* Seen where the system replaces all colours. */
      outline: 2px solid transparent;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarComponent {
  readonly days = input.required<DayRange>();
  /** "YYYY-MM-DD". */
  readonly day = model('');

  private readonly calendar = viewChild.required<IonDatetime, ElementRef<HTMLElement>>(IonDatetime, {
    read: ElementRef,
  });

  constructor() {
    const changes = new MutationObserver(([{ target }]) => {
      const calendar = target.getRootNode() as ParentNode;
      nameInSpanish(calendar);
      this.leaveClosedDay(calendar);
    });
    inject(DestroyRef).onDestroy(() => changes.disconnect());
    afterNextRender(() => {
      const { shadowRoot } = this.calendar().nativeElement;
      if (!shadowRoot) return;
      nameInSpanish(shadowRoot);
      changes.observe(shadowRoot, { subtree: true, childList: true, attributeFilter: ['aria-label', 'aria-selected'] });
    });
  }

  /**
   * The framework's wheels keep the day that was tapped last, and name the month of a "30 February" March. The keyboard
   * then starts from that day among the days, where it must be one that can be picked.
   */
  protected chooseMonth(tap: Event): void {
    if (!tap.composedPath().some((part) => part instanceof Element && part.matches('[part=month-year-button]'))) return;
    this.startAtFirstDay();
  }

  /** The arrows keep the day from month to month. */
  private leaveClosedDay(calendar: ParentNode): void {
    const { year, month, day } = (this.calendar().nativeElement as PartsOfCalendar).workingParts ?? {};
    const selector = `[data-year="${year}"][data-month="${month}"][data-day="${day}"]:disabled`;
    if (calendar.querySelector(selector)) this.startAtFirstDay();
  }

  private startAtFirstDay(): void {
    const calendar = this.calendar().nativeElement as HTMLElement & PartsOfCalendar;
    const { workingParts, showMonthAndYear } = calendar;
    const [year, month, day] = this.days().min.split('-').map(Number);
    const isFirstMonth = workingParts?.year === year && workingParts.month === month;
    calendar.workingParts = { ...workingParts, day: isFirstMonth && !showMonthAndYear ? day : 1 };
  }

  protected selectDate({ detail, target }: DatetimeCustomEvent): void {
    const picked = [detail.value].flat().at(-1);
    if (picked) this.day.set(picked.slice(0, 10));
    // A second tap has taken the mark away.
    else target.value = [this.day()];
  }
}
