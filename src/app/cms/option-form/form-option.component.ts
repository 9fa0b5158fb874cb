import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { TextAreaComponent } from '@app/shell/form/text-area.component';
import { FormDynamicOptionsComponent } from './form-dynamic-options.component';
import { OptionForm, OptionFormItem } from './option-form';

interface FormOptionSelection {
  readonly options: readonly OptionFormItem[];
  /** Empty unless the last option is picked. */
  readonly dateTextArea: string;
}

interface FormOptionTexts {
  maxCharacters: string;
  literalCharacters: string;
  placeHolderAnswer: string;
}

export const NO_SELECTION: FormOptionSelection = { options: [], dateTextArea: '' };

/** A question whose last option, such as "another reason", opens a box for the customer's own words. */
@Component({
  selector: 'form-option',
  imports: [FormDynamicOptionsComponent, TextAreaComponent],
  template: `
    <form-dynamic-options [dateForm]="dateForm()" [picked]="selected().options" (pickedChange)="pick($event)" />
    @if (showTextArea()) {
      <app-text-area
        label="Tu respuesta"
        [rows]="5"
        [placeholder]="cms().placeHolderAnswer"
        [maxlength]="cms().maxCharacters"
        [counterUnit]="cms().literalCharacters"
        [value]="selected().dateTextArea"
        (valueChange)="selected.set({ options: selected().options, dateTextArea: $event })"
      />
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormOptionComponent {
  readonly dateForm = input.required<OptionForm>();
  readonly cms = input.required<FormOptionTexts>();
  readonly selected = model(NO_SELECTION);

  protected readonly showTextArea = computed(() => this.holdsLast(this.selected().options));

  protected pick(options: readonly OptionFormItem[]): void {
    this.selected.update(({ dateTextArea }) => ({
      options,
      dateTextArea: this.holdsLast(options) ? dateTextArea : '',
    }));
  }

  private holdsLast(options: readonly OptionFormItem[]): boolean {
    return options.some((option) => option === this.dateForm().listOptions.at(-1));
  }
}
