import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { Choice, ChoicesComponent } from '@app/shell/form/choices.component';
import { MultiChoicesComponent } from '@app/shell/form/multi-choices.component';
import { ModuleBodyHtmlComponent } from '../modules/module-body-html/module-body-html.component';
import { OptionForm, OptionFormItem } from './option-form';

/** An editors' question with its options, of which the customer picks one or several. */
@Component({
  selector: 'form-dynamic-options',
  imports: [ChoicesComponent, ModuleBodyHtmlComponent, MultiChoicesComponent],
  template: `
    @if (dateForm().titleForm; as title) {
      <!-- Screen readers have it as the legend. -->
      <module-body-html aria-hidden="true" [htmlBody]="title" />
    }
    @if (dateForm().optionForm === 'radio') {
      <app-choices
        [legend]="legend()"
        [html]="true"
        [choices]="choices()"
        [value]="positions().at(0) ?? ''"
        (valueChange)="pick([$event])"
      />
    } @else {
      <app-multi-choices
        [legend]="legend()"
        [html]="true"
        [choices]="choices()"
        [values]="positions()"
        (valuesChange)="pick($event)"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    module-body-html {
      margin-bottom: 10px;
      font-weight: 700;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormDynamicOptionsComponent {
  readonly dateForm = input.required<OptionForm>();
  /** In the order of the list. */
  readonly picked = model<readonly OptionFormItem[]>([]);

  protected readonly legend = computed(
    () => new DOMParser().parseFromString(this.dateForm().titleForm, 'text/html').body.textContent || 'Opciones',
  );
  /** Options go by their position: editors needn't give them keys. */
  protected readonly choices = computed(() =>
    this.dateForm().listOptions.map(({ value, urlIcon }, position): Choice => ({
      value: String(position),
      label: value,
      image: urlIcon,
    })),
  );
  protected readonly positions = computed(() =>
    this.picked().map((option) => String(this.dateForm().listOptions.indexOf(option))),
  );

  protected pick(positions: readonly string[]): void {
    this.picked.set(positions.map((position) => this.dateForm().listOptions[Number(position)]));
  }
}
