import { computed, signal } from '@angular/core';
import { ConsentValueModel } from '@app/domain/agreements/agreement-modify-consent.provider';
import { Consent, ConsentItemViewModel } from './consent-tree';

/** The backend may take a while to tell what was saved. */
const TOLD_WITHIN = 5 * 60_000;

/** What the customer has chosen on a screen: one value for each consent, under however many rows it stands. */
export class ConsentDraft {
  private readonly values = signal<ReadonlyMap<string, boolean | undefined>>(new Map());
  private readonly saved = signal(this.values());
  private steps: { readonly run: () => void; readonly at: number }[] = [];
  private savedAt = 0;

  readonly hasChanges = computed(() => [...this.values()].some(([id, value]) => this.saved().get(id) !== value));

  /** Options start from their status. A row without a first value is unanswered. */
  constructor(
    items: readonly ConsentItemViewModel[],
    private readonly firstValueOf: (item: ConsentItemViewModel) => boolean | undefined,
  ) {
    this.renew(items);
  }

  /** Does what the customer chooses, and does it again whenever the consents are renewed. */
  do(step: () => void): void {
    this.steps.push({ run: step, at: Date.now() });
    step();
  }

  /** The consents as they are now, which may have changed elsewhere, with what the customer has chosen upon them. */
  renew(items: readonly ConsentItemViewModel[]): void {
    this.values.set(this.saved());
    for (const item of items) {
      const isOpen = this.saved().get(item.id) === undefined;
      this.set([item], isOpen ? this.firstValueOf(item) : item.isAccepted);
      for (const option of item.options) this.set([option], option.isAccepted);
    }
    this.saved.set(this.values());
    this.steps = this.steps.filter(({ at }) => at > this.savedAt || Date.now() - at < TOLD_WITHIN);
    for (const { run } of this.steps) run();
  }

  get({ id }: Consent): boolean | undefined {
    return this.values().get(id);
  }

  set(consents: readonly Consent[], value: boolean | undefined): void {
    this.values.update((values) => new Map([...values, ...consents.map(({ id }) => [id, value] as const)]));
  }

  markSaved(): void {
    this.markSent();
    this.savedAt = Date.now();
  }

  /** Without an answer it may be saved: nobody is kept from leaving, and the next save sends it again. */
  markSent(): void {
    this.saved.set(this.values());
  }

  /** One entry for each of these consents, where it first appears. */
  entriesOf(consents: readonly Consent[]): ConsentValueModel[] {
    return [...new Set(consents.map(({ id }) => id))].map((id) => ({ id, value: this.values().get(id) === true }));
  }
}
