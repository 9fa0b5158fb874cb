/*
 * Draws one pack as a choice row, a radio button if it is a plan of a group and a checkbox
 * otherwise. The row keeps no selection of its own: it emits the ticks and the wish to read more,
 * and the parent hands the new state back through `checked`. Plans of one group share the input
 * name made from the group's id, so the browser treats them as alternatives.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { Choice, ChoiceRowComponent } from '@app/shell/form/choice-row.component';
import { escapeHtml } from '@app/shell/format/texts';
import { TvPackItemModel } from '../contract-state/tv-pack-item.model';
import { TvPackPriceComponent } from './tv-pack-price.component';

/** A pack to tick, with its price and a way to read more; what stands between its tags follows them. */
@Component({
  selector: 'tv-pack-row',
  imports: [ChoiceRowComponent, TvPackPriceComponent],
  template: `
    <app-choice-row
      [type]="planOf() ? 'radio' : 'checkbox'"
      [name]="'tv-pack-' + (planOf() || pack().id)"
      [choice]="choice()"
      [html]="true"
      [checked]="checked()"
      (checkedChange)="checkedChange.emit($event)"
    >
      @if (!isGroup()) {
        <div class="terms" [class.beside-image]="image()">
          <tv-pack-price [pack]="pack()" [unit]="texts().literalCurrency" [struck]="struck()" />
          @if (texts().literalMoreInfo; as label) {
            <button class="text-link" type="button" [attr.aria-label]="label + ': ' + name()" (click)="moreInfo.emit()">
              {{ label }}
            </button>
          }
        </div>
      }
      <ng-content />
    </app-choice-row>
  `,
  styles: `
    :host {
      display: block;
    }

    .terms {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 0 var(--space-s);
    }

    /* In line with the pack's name. */
    .beside-image {
      margin-inline-start: 52px;
    }

    .terms button.text-link {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvPackRowComponent {
  readonly pack = input.required<TvPackItemModel>();
  readonly texts = input.required<{ literalCurrency: string; literalMoreInfo: string }>();
  /**
   * Without an image the price line is not indented.
   */
  readonly image = input('');
  readonly checked = input(false);
  readonly disabled = input(false);
  readonly struck = input(false);
  /** Its plans have the prices. */
  readonly isGroup = input(false);
  /** The id of the group, for a row that is one of its plans. */
  readonly planOf = input('');
  readonly checkedChange = output<boolean>();
  readonly moreInfo = output<void>();

  /**
   * A plan's own name wins over the catalogue title; an empty one falls back to the title.
   */
  protected readonly name = computed(() => this.pack().planName || this.pack().title);
  /**
   * The row renders its label as HTML, so the name is escaped here. A plan gets no subtitle.
   */
  protected readonly choice = computed<Choice>(() => ({
    value: this.pack().id,
    label: escapeHtml(this.name()),
    detail: this.planOf() ? '' : this.pack().subtitle,
    image: this.image(),
    disabled: this.disabled(),
  }));
}
