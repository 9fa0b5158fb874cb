import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { TelephoneNumberListModel } from './contact-media.model';
import { readDate } from '@app/shell/json/read-date';

/** From when to when something holds. A missing end or start counts as now. */
class ValidForModel {
  readonly startDateTime: Date;
  readonly endDateTime: Date;

  constructor(json?: Json) {
    const period = readRecord(json);
    this.startDateTime = readDate(period['startDateTime']);
    this.endDateTime = readDate(period['endDateTime']);
  }
}

/** Somebody who has to do with the customer or with a product. */
class RelatedPartyRefModel {
  readonly id: string;
  readonly href: string;
  readonly role: string;
  readonly name: string;
  readonly validFor: ValidForModel;
  readonly referredType: { readonly telephoneNumber: TelephoneNumberListModel };

  constructor(json?: Json) {
    const party = readRecord(json);
    this.id = readText(party['id']);
    this.href = readText(party['href']);
    this.role = readText(party['role']);
    this.name = readText(party['name']);
    this.validFor = new ValidForModel(party['validFor']);
    this.referredType = {
      telephoneNumber: new TelephoneNumberListModel(readRecord(party['referredType'])['telephoneNumber']),
    };
  }

  isMainRelatedPartyRef(): boolean {
    return this.role.includes('PRINCIPAL') || this.role.includes('principal');
  }
}

export class RelatedPartyListModel {
  private readonly parties: RelatedPartyRefModel[];

  constructor(json?: Json) {
    this.parties = readList(json, (party) => new RelatedPartyRefModel(party));
  }

  getAllRelatedPartys(): RelatedPartyRefModel[] {
    return this.parties;
  }

  getMainRelatedParty(): RelatedPartyRefModel {
    return this.parties.find((party) => party.isMainRelatedPartyRef()) ?? new RelatedPartyRefModel();
  }
}
