import { ChangeDetectionStrategy, Component, Injector, afterNextRender, inject, input, output } from '@angular/core';
import { DomiqaOption } from '../client/records';

/** A drop-down whose first choice is empty. It shows `value`, whatever was picked, so its owner may refuse a choice. */
@Component({
  selector: 'domq-select',
  template: `
    <div class="frame" [class.readonly]="disabled() || isLoading()">
      <div class="text">
        <select
          #control
          [id]="idSelect()"
          [disabled]="disabled()"
          [attr.aria-disabled]="isLoading() || null"
          (change)="report(control)"
        >
          <option value="" [selected]="!value()"></option>
          @for (option of options(); track option.value) {
            <option [value]="option.value" [selected]="option.value === value()">{{ option.name }}</option>
          }
        </select>
        <label [for]="idSelect()">{{ label() }}</label>
      </div>
    </div>
  `,
  styleUrl: '../../../shell/form/field.component.css',
  styles: `
    .text select {
      padding-right: 32px;
      appearance: none;
      text-overflow: ellipsis;
    }

    .text::after {
      position: absolute;
      top: calc(50% - 7px);
      right: 12px;
      width: 9px;
      height: 9px;
      border: solid currentcolor;
      border-width: 0 2px 2px 0;
      content: '';
      pointer-events: none;
      rotate: 45deg;
    }

    .readonly select {
      pointer-events: none;
    }

    .readonly .text::after {
      opacity: 0.35;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DomqSelectComponent {
  readonly idSelect = input.required<string>();
  readonly label = input.required<string>();
  readonly options = input.required<readonly DomiqaOption[]>();
  readonly value = input('');
  readonly disabled = input(false);
  /** Its options are on their way. It is closed, but takes the focus, or the keyboard would go past it. */
  readonly isLoading = input(false);
  readonly eventOnChange = output<string>();
  private readonly injector = inject(Injector);

  protected report(control: HTMLSelectElement): void {
    this.eventOnChange.emit(control.value);
    // Not before the options are drawn: Firefox would tell screen readers of the first one.
    afterNextRender({ write: () => (control.value = this.value()) }, { injector: this.injector });
  }
}
