import { ConsentValueModel } from '@app/domain/agreements/agreement-modify-consent.provider';
import { ConsentDraft } from '../consents/consent-draft';
import {
  CONSENT_WITH_FREE_OPTIONS,
  Consent,
  ConsentItemViewModel,
  ConsentOptionViewModel,
} from '../consents/consent-tree';

/** The first answers to the consents. Nothing is answered for the customer but what holds already. */
export class PrivacyReviewViewModel {
  readonly rows: readonly ConsentItemViewModel[];
  readonly draft: ConsentDraft;

  constructor(private readonly items: readonly ConsentItemViewModel[]) {
    this.rows = items.filter(({ visible }) => visible);
    this.draft = new ConsentDraft(items, ({ visible, isOptOut, isPending, isAccepted }) =>
      !isPending && (isOptOut || !visible) ? isAccepted : undefined,
    );
  }

  hasAnswer(): boolean {
    return this.rows.some((row) => this.draft.get(row) !== undefined);
  }

  answer(item: ConsentItemViewModel, isYes: boolean): void {
    this.draft.set([item], isYes);
    if (!isYes || item.id !== CONSENT_WITH_FREE_OPTIONS) this.draft.set(item.options, isYes);
  }

  /** What depends on the option has to be chosen anew, and the row's answer follows options that all agree. */
  tick(item: ConsentItemViewModel, option: ConsentOptionViewModel, isTicked: boolean): void {
    const dependants = item.options.filter(({ associatedAgreementId }) => associatedAgreementId === option.id);
    this.draft.set([option], isTicked);
    this.draft.set(dependants, false);
    const allAgree = item.options.every((each) => this.draft.get(each) === isTicked);
    if (allAgree && item.id !== CONSENT_WITH_FREE_OPTIONS) this.draft.set([item], isTicked);
  }

  createConsentArray(): ConsentValueModel[] {
    return this.draft.entriesOf(this.items.flatMap((item) => this.toSend(item)));
  }

  /** A row that isn't drawn goes with its status; "pending" is neither yes nor no, and stays by being left out. */
  private toSend(item: ConsentItemViewModel): Consent[] {
    const consents = [item, ...item.options];
    if (!item.visible) return consents.filter(({ isPending }) => !isPending);
    return this.draft.get(item) === undefined ? [] : consents;
  }
}
