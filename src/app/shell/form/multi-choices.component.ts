import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { ChoiceList } from './choice-list';
import { ChoiceRowComponent } from './choice-row.component';

/** Any number of things to tick out of a few. In all else like `app-choices`. */
@Component({
  selector: 'app-multi-choices',
  imports: [ChoiceRowComponent, NgTemplateOutlet],
  templateUrl: './choice-list.html',
  styleUrl: './choice-list.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MultiChoicesComponent extends ChoiceList {
  /** In the order of the choices, not of the taps. */
  readonly values = model<readonly string[]>([]);

  protected readonly type = 'checkbox';

  protected isChosen(value: string): boolean {
    return this.values().includes(value);
  }

  protected choose(tapped: string, isTicked: boolean): void {
    const all = this.choices().map(({ value }) => value);
    this.values.update((ticked) => all.filter((value) => (value === tapped ? isTicked : ticked.includes(value))));
  }
}
