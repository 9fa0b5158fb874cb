import { computed, signal } from '@angular/core';
import { ConsentValueModel } from '@app/domain/agreements/agreement-modify-consent.provider';
import { Consent, ConsentItemViewModel } from './consent-tree';

type ConsentValues = ReadonlyMap<string, boolean | undefined>;

/** The backend may take a while to tell what was saved. */
const TOLD_WITHIN = 5 * 60_000;
const NOT_YET = Infinity;

/** What the customer has chosen on a screen: one value for each consent, under however many rows it stands. */
export class ConsentDraft {
  private readonly values = signal<ConsentValues>(new Map());
  private readonly saved = signal<ConsentValues>(new Map());
  private told: ConsentValues = new Map();
  /** When each consent that the customer has chosen was saved. */
  private readonly savedAt = new Map<string, number>();

  readonly hasChanges = computed(() => [...this.values()].some(([id, value]) => this.saved().get(id) !== value));

  /** Options start from their status. A row without a first value is unanswered. */
  constructor(
    items: readonly ConsentItemViewModel[],
    private readonly firstValueOf: (item: ConsentItemViewModel) => boolean | undefined,
  ) {
    this.renew(items);
  }

  /** Takes over what has changed elsewhere. What the customer has chosen here stays. */
  renew(items: readonly ConsentItemViewModel[]): void {
    const [values, saved] = [new Map(this.values()), new Map(this.saved())];
    const valueOf = (item: ConsentItemViewModel) =>
      saved.get(item.id) === undefined ? this.firstValueOf(item) : item.isAccepted;
    this.told = new Map(
      items.flatMap((item) => [
        [item.id, valueOf(item)] as const,
        ...item.options.map(({ id, isAccepted }) => [id, isAccepted] as const),
      ]),
    );
    for (const [id, value] of this.told) {
      const savedAt = this.savedAt.get(id) ?? 0;
      const isOld = Date.now() - savedAt > TOLD_WITHIN;
      if (isOld) values.set(id, value);
      if (isOld || savedAt === NOT_YET) saved.set(id, value);
    }
    this.values.set(values);
    this.saved.set(saved);
  }

  get({ id }: Consent): boolean | undefined {
    return this.values().get(id);
  }

  set(consents: readonly Consent[], value: boolean | undefined): void {
    this.values.update((values) => new Map([...values, ...consents.map(({ id }) => [id, value] as const)]));
    for (const { id } of consents) this.savedAt.set(id, NOT_YET);
  }

  /** Whether the next save changes it because of what the customer has chosen. */
  isChosen({ id }: Consent): boolean {
    return this.savedAt.get(id) === NOT_YET;
  }

  markSaved(): void {
    this.markSent();
    for (const [id, at] of this.savedAt) if (at === NOT_YET) this.savedAt.set(id, Date.now());
  }

  /** Without an answer it may be saved: nobody is kept from leaving, and the next save sends it again. */
  markSent(): void {
    this.saved.set(this.values());
  }

  /**
   * One entry for each of these consents, where it first appears. What wasn't chosen since the last save goes only as
   * the backend tells it too: anything else may have been withdrawn elsewhere, and stays as it is by being left out.
   */
  entriesOf(consents: readonly Consent[]): ConsentValueModel[] {
    const values = this.values();
    return [...new Map(consents.map((consent) => [consent.id, consent])).values()]
      .filter((consent) => this.isChosen(consent) || this.told.get(consent.id) === values.get(consent.id))
      .map(({ id }) => ({ id, value: values.get(id) === true }));
  }
}
