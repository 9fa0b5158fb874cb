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
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { DayRange } from '../../delivery-rules';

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
}

/** A month at a time, from which one day of a range is picked. */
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
      [value]="day()"
      (ionChange)="selectDate($event.detail.value)"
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
    const changes = new MutationObserver(([{ target }]) => nameInSpanish(target.getRootNode() as ParentNode));
    inject(DestroyRef).onDestroy(() => changes.disconnect());
    afterNextRender(() => {
      const { shadowRoot } = this.calendar().nativeElement;
      if (!shadowRoot) return;
      nameInSpanish(shadowRoot);
      changes.observe(shadowRoot, { subtree: true, childList: true, attributeFilter: ['aria-label'] });
    });
  }

  protected selectDate(value: unknown): void {
    if (typeof value === 'string') this.day.set(value.slice(0, 10));
  }
}
