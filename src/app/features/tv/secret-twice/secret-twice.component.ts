/*
 * Draws two password fields and a button, and tells the parent when to send. What is typed and
 * whether it is valid live in the SecretTwice that the parent hands in, so the parent can read or
 * empty it and the fields follow. The parent makes the last checks and sends.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { FieldComponent } from '@app/shell/form/field.component';
import { FormMessageComponent } from '@app/shell/form/form-message.component';
import { SecretTwice } from './secret-twice';

export interface SecretTwiceTexts {
  readonly label: string;
  readonly placeholder: string;
  readonly confirmLabel: string;
  readonly confirmPlaceholder: string;
  readonly noMatch: string;
  readonly button: string;
}

/**
 * Shared by all instances, so each gets an errorsId of its own. With a common id, a field could
 * point to the errors of another form.
 */
let count = 0;

/** The form for a secret that is typed twice. */
@Component({
  selector: 'app-secret-twice',
  imports: [FieldComponent, FormMessageComponent],
  template: `
    <form class="stack" novalidate (submit)="$event.preventDefault(); send.emit()">
      <app-field
        type="password"
        [autocomplete]="digits() ? 'off' : 'new-password'"
        [inputmode]="digits() ? 'numeric' : ''"
        [maxlength]="digits()"
        [label]="texts().label"
        [placeholder]="texts().placeholder"
        [errorId]="form().errors().length ? errorsId : ''"
        [value]="form().secret()"
        (valueChange)="form().secret.set($event)"
        (keydown.enter)="goOn($event, repetition)"
      />
      @if (form().errors().length) {
        <div class="errors" [id]="errorsId">
          @for (error of form().errors(); track $index) {
            <app-form-message [text]="error" />
          }
        </div>
      }
      <app-field
        #repetition
        type="password"
        [autocomplete]="digits() ? 'off' : 'new-password'"
        [inputmode]="digits() ? 'numeric' : ''"
        [maxlength]="digits()"
        [label]="texts().confirmLabel"
        [placeholder]="texts().confirmPlaceholder"
        [error]="form().showsNoMatch() ? texts().noMatch : ''"
        [value]="form().confirmation()"
        (valueChange)="form().confirmation.set($event)"
        (keydown.enter)="goOn($event, repetition)"
      />
      <button class="button" type="submit" [disabled]="!form().isValid() || locked()">{{ texts().button }}</button>
    </form>
  `,
  styles: `
    .errors {
      display: grid;
      gap: var(--space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecretTwiceComponent {
  readonly form = input.required<SecretTwice>();
  readonly texts = input.required<SecretTwiceTexts>();
  /** Makes it a PIN of that length. */
  readonly digits = input<number>();
  readonly locked = input(false);
  /** By the button, or by Enter once both fields are filled: then also while the form isn't valid. */
  readonly send = output();
  /**
   * The first field gets this id only while there are errors, because the element that bears it is
   * absent otherwise.
   */
  protected readonly errorsId = `secret-errors-${++count}`;

  protected goOn(event: Event, repetition: FieldComponent): void {
    // Enter on a field's eye shows the text.
    if (!(event.target instanceof HTMLInputElement)) return;
    // Enter in an input would also submit the form by itself. A valid form would then emit send
    // twice.
    event.preventDefault();
    // Both fields come here. After 1234 in the first, Enter moves on to the empty second one; once
    // that has a text, Enter in either field sends.
    if (this.form().confirmation()) this.send.emit();
    else repetition.focus();
  }
}
