import { findCode } from '@app/shell/format/codes';

export const CODE_FIELD_ID = 'idSms';
/** Marks the alert's button that waits for the whole code. */
export const WAITING_BUTTON = 'disabledBtnOtp';

/** The field of an alert that takes the code. It takes digits only, and the button waits until they are all there. */
export class CodeEntry {
  private readonly button: HTMLButtonElement | null;

  constructor(
    alert: HTMLElement,
    private readonly field: HTMLInputElement,
    private readonly length: number,
  ) {
    this.button = alert.querySelector<HTMLButtonElement>(`.${WAITING_BUTTON}`);
    field.addEventListener('input', () => this.check());
    field.addEventListener('keydown', ({ key }) => {
      if (key === 'Enter') this.button?.click();
    });
    // The screen reader Orca misses the field's focus if the window before closes with the focus still in it, or while
    // it reads out an alert. It would then take the first digits for commands of its own.
    const frame = alert.querySelector<HTMLElement>('.alert-wrapper');
    frame?.setAttribute('role', 'dialog');
    alert.addEventListener('ionAlertWillPresent', () => queueMicrotask(() => frame?.focus()));
    this.check();
  }

  static in(alert: HTMLElement, length: number): CodeEntry | undefined {
    const field = alert.querySelector<HTMLInputElement>(`#${CODE_FIELD_ID}`);
    return field ? new CodeEntry(alert, field, length) : undefined;
  }

  get code(): string {
    return this.field.value;
  }

  focus(): void {
    this.field.focus();
  }

  /** Fills in what came by SMS, as if it had been typed. */
  fill(code: string): void {
    this.field.value = code;
    this.field.dispatchEvent(new Event('input', { bubbles: true }));
  }

  private check(): void {
    // Not by `maxlength`: it would cut a code that is pasted with blanks before they are taken out.
    const typed = this.field.value;
    const digits = findCode(typed, this.length) ?? typed.replace(/\D/g, '').slice(0, this.length);
    if (digits !== typed) this.field.value = digits;
    if (this.button) this.button.disabled = digits.length !== this.length;
  }
}
