import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

/** What binds the customer for a while, or what they have consented to. */
export class AgreementModel {
  readonly id: string;
  readonly status: string;
  /** "" for an agreement without an end. */
  readonly agreementPeriod: { readonly endDateTime: string };

  constructor(json?: Json) {
    const agreement = readRecord(json);
    this.id = readText(agreement['id']);
    this.status = readText(agreement['status']);
    this.agreementPeriod = { endDateTime: readText(readRecord(agreement['agreementPeriod'])['endDateTime']) };
  }
}

export class AgreementListModel {
  private readonly agreements: AgreementModel[];

  constructor(json?: Json) {
    this.agreements = readList(json, (agreement) => new AgreementModel(agreement));
  }

  getAllAgreements(): AgreementModel[] {
    return this.agreements;
  }
}

/** The form in which the backend answers about agreements of either kind. */
export class AgreementConsentRootModel {
  readonly Agreement: AgreementListModel;

  constructor(json?: Json) {
    this.Agreement = new AgreementListModel(readRecord(json)['Agreement']);
  }
}
