import { signal } from '@angular/core';
import { ConsentValueModel } from '@app/domain/agreements/agreement-modify-consent.provider';
import { ConsentDraft } from '../consents/consent-draft';
import { CONSENT_WITH_FREE_OPTIONS, ConsentItemViewModel, ConsentOptionViewModel } from '../consents/consent-tree';

/** The consents as switches. An option that the customer can't see follows what it hangs under. */
export class PrivacyPolicyViewModel {
  readonly rows: readonly ConsentItemViewModel[];
  readonly draft: ConsentDraft;
  /** The options on screen of the one row in which they come and go. */
  private readonly freeOptions = signal<readonly ConsentOptionViewModel[]>([]);

  constructor(
    private readonly items: readonly ConsentItemViewModel[],
    readonly completionDate = '',
  ) {
    this.rows = items.filter(({ visible }) => visible);
    this.draft = new ConsentDraft(items, ({ isAccepted }) => isAccepted);
    const free = items.find(({ id }) => id === CONSENT_WITH_FREE_OPTIONS);
    if (free?.isAccepted) this.freeOptions.set(free.options.filter(({ visible }) => visible));
  }

  shownOptionsOf({ id, options }: ConsentItemViewModel): readonly ConsentOptionViewModel[] {
    return id === CONSENT_WITH_FREE_OPTIONS ? this.freeOptions() : options.filter(({ visible }) => visible);
  }

  switchItem(item: ConsentItemViewModel, isOn: boolean): void {
    this.draft.set([item], isOn);
    const hasFreeOptions = item.id === CONSENT_WITH_FREE_OPTIONS;
    if (hasFreeOptions)
      this.freeOptions.update((shown) => (isOn ? item.options : shown.filter(({ editable }) => !editable)));
    const hidden = this.hiddenOptionsOf(item);
    // Children first: a grandchild takes the value that its parent has after this change.
    for (const option of hidden.sort((one, other) => Number(one.isGrandchild) - Number(other.isGrandchild))) {
      const above = item.options.find(({ id }) => id === option.associatedAgreementId) ?? item;
      const isGiven = !(hasFreeOptions && option.editable) && this.draft.get(above);
      // Withdrawing a row gives nothing, also under an option that stays.
      if (isOn || !isGiven) this.draft.set([option], isGiven);
    }
  }

  /** What hangs unseen under a withdrawn option goes with it: the customer has no other way to withdraw it. */
  switchOption(item: ConsentItemViewModel, option: ConsentOptionViewModel, isOn: boolean): void {
    const unseen = this.hiddenOptionsOf(item).filter(
      ({ associatedAgreementId }) => associatedAgreementId === option.id,
    );
    this.draft.set(isOn ? [option] : [option, ...unseen], isOn);
  }

  /**
   * Only what the customer has chosen: a consent that was withdrawn elsewhere would be given again with the others. And
   * what holds until they object, has no answer yet, and stands there as off.
   */
  createConsentsArray(): ConsentValueModel[] {
    const unanswered = this.rows.filter((row) => row.isOptOut && row.isPending && !this.draft.get(row));
    const chosen = this.items.flatMap((item) => [item, ...item.options]).filter((one) => this.draft.isChosen(one));
    return this.draft.entriesOf([...chosen, ...unanswered]);
  }

  private hiddenOptionsOf(item: ConsentItemViewModel): ConsentOptionViewModel[] {
    const shown = this.shownOptionsOf(item);
    return item.options.filter((option) => !shown.includes(option));
  }
}
