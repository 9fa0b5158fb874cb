import { Directive, TemplateRef, contentChild, input } from '@angular/core';
import { Choice } from './choice-row.component';

let count = 0;

/** What `app-choices` and `app-multi-choices` share: they differ only in what a tap on a row does. */
@Directive()
export abstract class ChoiceList {
  /** What there is to choose: for screen readers, and with `showLegend` for all. */
  readonly legend = input.required<string>();
  readonly showLegend = input(false);
  readonly choices = input.required<readonly Choice[]>();
  /** Labels and second lines are the editors' HTML, shown as written. */
  readonly html = input(false);
  readonly disabled = input(false);

  protected readonly more = contentChild<TemplateRef<{ $implicit: Choice }>>('more', { descendants: false });
  protected readonly name = `choices-${++count}`;

  protected abstract readonly type: 'radio' | 'checkbox';
  protected abstract isChosen(value: string): boolean;
  protected abstract choose(value: string, isTicked: boolean): void;
}
