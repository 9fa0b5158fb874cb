import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, TemplateRef, contentChild, input, model } from '@angular/core';
import { Choice, ChoiceRowComponent } from './choice-row.component';

export type { Choice };

let count = 0;

/**
 * One thing to choose out of a few. A template named `more` adds to each row what doesn't choose it:
 *
 * ```html
 * <app-choices legend="Entrega" [choices]="deliveries()" [(value)]="delivery">
 *   <ng-template #more let-choice>
 *     @if (choice.value === 'shop') {
 *       <button class="text-link" type="button" (click)="findShop()">Elegir tienda</button>
 *     }
 *   </ng-template>
 * </app-choices>
 * ```
 */
@Component({
  selector: 'app-choices',
  imports: [ChoiceRowComponent, NgTemplateOutlet],
  template: `
    <fieldset [disabled]="disabled()">
      <legend [class.visually-hidden]="!showLegend()">{{ legend() }}</legend>
      @for (choice of choices(); track choice.value) {
        <app-choice-row
          type="radio"
          [name]="name"
          [choice]="choice"
          [html]="html()"
          [checked]="choice.value === value()"
          (checkedChange)="value.set(choice.value)"
        >
          <ng-container *ngTemplateOutlet="more() ?? null; context: { $implicit: choice }" />
        </app-choice-row>
      }
    </fieldset>
  `,
  styleUrl: './choices.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoicesComponent {
  /** What there is to choose: for screen readers, and with `showLegend` for all. */
  readonly legend = input.required<string>();
  readonly showLegend = input(false);
  readonly choices = input.required<readonly Choice[]>();
  readonly value = model('');
  /** Labels and second lines are the editors' HTML, shown as written. */
  readonly html = input(false);
  readonly disabled = input(false);

  protected readonly more = contentChild<TemplateRef<{ $implicit: Choice }>>('more', { descendants: false });
  protected readonly name = `choices-${++count}`;
}
