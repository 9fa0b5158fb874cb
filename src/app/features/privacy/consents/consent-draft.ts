import { computed, signal } from '@angular/core';
import { ConsentValueModel } from '@app/domain/agreements/agreement-modify-consent.provider';
import { Consent, ConsentItemViewModel } from './consent-tree';

/** What the customer has chosen on a screen: one value for each consent, under however many rows it stands. */
export class ConsentDraft {
  private readonly values = signal<ReadonlyMap<string, boolean | undefined>>(new Map());
  private readonly saved = signal(this.values());
  /** Since the last save. All else may have changed elsewhere meanwhile. */
  private readonly chosen = new Set<string>();

  readonly hasChanges = computed(() => [...this.values()].some(([id, value]) => this.saved().get(id) !== value));

  /** Options start from their status. A row without a first value is unanswered. */
  constructor(
    items: readonly ConsentItemViewModel[],
    firstValueOf: (item: ConsentItemViewModel) => boolean | undefined,
  ) {
    for (const item of items) {
      this.set([item], firstValueOf(item));
      for (const option of item.options) this.set([option], option.isAccepted);
    }
    this.markSaved();
  }

  get({ id }: Consent): boolean | undefined {
    return this.values().get(id);
  }

  set(consents: readonly Consent[], value: boolean | undefined): void {
    this.values.update((values) => new Map([...values, ...consents.map(({ id }) => [id, value] as const)]));
    for (const { id } of consents) this.chosen.add(id);
  }

  isChosen({ id }: Consent): boolean {
    return this.chosen.has(id);
  }

  markSaved(): void {
    this.markSent();
    this.chosen.clear();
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
