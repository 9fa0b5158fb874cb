import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SafePipe } from '../format/safe.pipe';
import { IconComponent } from '../icon/icon.component';
import { Price, PriceComponent } from '../price/price.component';

export interface Choice {
  value: string;
  label: string;
  /** A second line. */
  detail?: string;
  price?: Price;
  /** Address of a picture. */
  image?: string;
  /** Address of a small picture after the label, such as "5G". Unlike `image`, it keeps the row in line with the others. */
  badge?: string;
  /** Path of one of the app's own icons. */
  icon?: string;
  disabled?: boolean;
}

/** One row of `app-choices` and `app-multi-choices`. What stands between its tags is in the row, but doesn't choose it. */
@Component({
  selector: 'app-choice-row',
  imports: [IconComponent, PriceComponent, SafePipe],
  templateUrl: './choice-row.component.html',
  styleUrl: './choice-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoiceRowComponent {
  readonly choice = input.required<Choice>();
  readonly type = input.required<'radio' | 'checkbox'>();
  readonly name = input.required<string>();
  readonly checked = input(false);
  readonly html = input(false);
  readonly checkedChange = output<boolean>();
}
