import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { DayRange } from '../../delivery-rules';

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
      (ionChange)="selectDate($event.detail.value)"
    />
  `,
  styles: `
    ion-datetime {
      --background: var(--card);

      max-width: 380px;
      margin-inline: auto;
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
  readonly dateSelected = output<string>();

  protected selectDate(value: unknown): void {
    if (typeof value === 'string') this.dateSelected.emit(value.slice(0, 10));
  }
}
