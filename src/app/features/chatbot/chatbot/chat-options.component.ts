import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { SelectComponent } from '@app/shell/form/select.component';
import { OptionsRow } from '../conversation/chat-row';

/** The answers that a message offers. Once one is given, the row goes on showing which. */
@Component({
  selector: 'chat-options',
  imports: [SelectComponent],
  template: `
    @let chosen = row().chosen();
    @if (row().extractMode === 'select') {
      <app-select
        placeholder="Selecciona una opcion"
        [label]="label() || 'Tu respuesta'"
        [options]="listed()"
        [disabled]="!!chosen"
        [(value)]="picked"
      />
      @if (picked()) {
        <button type="button" [attr.aria-disabled]="!!chosen" (click)="answered.emit(picked())">Aceptar</button>
      }
    } @else {
      @for (option of row().options; track option) {
        <!-- A button that is really disabled would drop the focus. -->
        <button
          type="button"
          [class.button-selected]="option === chosen"
          [attr.aria-pressed]="option === chosen || null"
          [attr.aria-disabled]="!!chosen"
          (click)="answered.emit(option)"
        >
          {{ option }}
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: flex-end;
      gap: 6px;
      margin: var(--space-s) 0 var(--space-s) auto;
    }

    :host(:not(.respuestabotonh)) {
      width: min(100%, 280px);
      flex-flow: column;
    }

    button {
      min-height: var(--tap);
      padding: var(--space-xs) 18px;
      border: 1.5px solid var(--brand);
      border-radius: 22px;
      background: var(--card);
      color: var(--brand-deep);
      font: 600 var(--text-s) / 1.25 var(--ion-font-family);
      overflow-wrap: anywhere;
    }

    [aria-disabled='true'] {
      border-color: var(--line);
      color: var(--ink-soft);
      cursor: default;
    }

    .button-selected {
      border-color: var(--brand);
      background: var(--brand);
      color: #fff;
    }
  `,
  host: { '[class]': 'row().extractMode' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatOptionsComponent {
  readonly row = input.required<OptionsRow>();
  readonly label = input('');
  readonly answered = output<string>();

  /** Arrow keys change a list's value at each step, so a choice is sent only when it is confirmed. */
  protected readonly picked = signal('');
  protected readonly listed = computed(() => this.row().options.map((value) => ({ value, label: value })));
}
