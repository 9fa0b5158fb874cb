import { computed, signal } from '@angular/core';

/** A new password or PIN and its repetition. All that is said about them follows from the two. */
export class SecretTwice {
  readonly secret = signal('');
  readonly confirmation = signal('');
  private readonly brokenRules = computed(() => this.rules.filter(({ isBroken }) => isBroken(this.secret())));
  private readonly isEqual = computed(() => this.secret() === this.confirmation());

  /** Nothing is wrong with a form that hasn't been begun. */
  readonly errors = computed(() => (this.secret() ? this.brokenRules().map(({ message }) => message) : []));
  readonly showsNoMatch = computed(() => !this.isEqual() && (!!this.confirmation() || !this.brokenRules().length));
  readonly isValid = computed(() => this.isEqual() && !this.brokenRules().length);

  constructor(private readonly rules: readonly SecretRule[]) {}

  clear(): void {
    this.secret.set('');
    this.confirmation.set('');
  }
}

/** A rule, with the text that the customer reads while it is broken. */
interface SecretRule extends ValidationMessageModel {
  isBroken(secret: string): boolean;
}

interface ValidationMessageModel {
  readonly message: string;
}
