import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, TemplateRef, contentChild, input, model } from '@angular/core';
import { Choice, ChoiceRowComponent } from './choice-row.component';

let count = 0;

/** Any number of things to tick out of a few. In all else like `app-choices`. */
@Component({
  selector: 'app-multi-choices',
  imports: [ChoiceRowComponent, NgTemplateOutlet],
  template: `
    <fieldset [disabled]="disabled()">
      <legend [class.visually-hidden]="!showLegend()">{{ legend() }}</legend>
      @for (choice of choices(); track choice.value) {
        <app-choice-row
          type="checkbox"
          [name]="name"
          [choice]="choice"
          [html]="html()"
          [checked]="values().includes(choice.value)"
          (checkedChange)="tick(choice.value, $event)"
        >
          <ng-container *ngTemplateOutlet="more() ?? null; context: { $implicit: choice }" />
        </app-choice-row>
      }
    </fieldset>
  `,
  styleUrl: './choices.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MultiChoicesComponent {
  readonly legend = input.required<string>();
  readonly showLegend = input(false);
  readonly choices = input.required<readonly Choice[]>();
  /** In the order of the choices, not of the taps. */
  readonly values = model<readonly string[]>([]);
  readonly html = input(false);
  readonly disabled = input(false);

  protected readonly more = contentChild<TemplateRef<{ $implicit: Choice }>>('more', { descendants: false });
  protected readonly name = `multi-choices-${++count}`;

  protected tick(tapped: string, isTicked: boolean): void {
    const all = this.choices().map(({ value }) => value);
    this.values.update((ticked) => all.filter((value) => (value === tapped ? isTicked : ticked.includes(value))));
  }
}
