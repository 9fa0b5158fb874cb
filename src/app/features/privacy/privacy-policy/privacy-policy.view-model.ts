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
    this.alignFreeOptions();
  }

  /** Takes over what has changed elsewhere. What was chosen unseen goes with the option that it hangs under. */
  renew(items: readonly ConsentItemViewModel[]): void {
    this.draft.renew(items);
    this.alignFreeOptions();
    for (const item of this.items)
      for (const option of item.options.filter((each) => !this.draft.get(each)))
        this.draft.set(
          this.unseenUnder(item, option).filter((unseen) => this.draft.isChosen(unseen)),
          false,
        );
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
    this.draft.set(isOn ? [option] : [option, ...this.unseenUnder(item, option)], isOn);
  }

  createConsentsArray(): ConsentValueModel[] {
    return this.draft.entriesOf(this.items.flatMap((item) => [item, ...item.options]));
  }

  /** Where their row was withdrawn elsewhere, those stay in sight that still hold or can't be changed. */
  private alignFreeOptions(): void {
    const free = this.items.find(({ id }) => id === CONSENT_WITH_FREE_OPTIONS);
    const isGiven = !!free && this.draft.get(free);
    this.freeOptions.update((shown) =>
      isGiven
        ? free.options.filter((option) => option.visible || shown.includes(option))
        : shown.filter((option) => !option.editable || this.draft.get(option)),
    );
  }

  private unseenUnder(item: ConsentItemViewModel, { id }: ConsentOptionViewModel): ConsentOptionViewModel[] {
    return this.hiddenOptionsOf(item).filter(({ associatedAgreementId }) => associatedAgreementId === id);
  }

  private hiddenOptionsOf(item: ConsentItemViewModel): ConsentOptionViewModel[] {
    const shown = this.shownOptionsOf(item);
    return item.options.filter((option) => !shown.includes(option));
  }
}
