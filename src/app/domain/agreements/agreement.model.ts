import { CvCharacteristicListModel } from '@app/customer/customer-view/characteristics.model';
import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { readOptionalDate } from '@app/shell/json/read-date';
import { Json, readList, readRecord, readText, readTexts } from '@app/shell/json/read-json';

export enum AgreementStatus {
  ACCEPTED = 'accepted',
  NON_ACCEPTED = 'non accepted',
  PENDING = 'pending',
}

/** What binds the customer for a while, or what they have consented to. */
export class AgreementModel {
  readonly id: string;
  readonly status: string;
  readonly name: string;
  /** The backend's HTML. */
  readonly description: string;
  readonly type: string;
  /** When the customer last answered; "" for never. */
  readonly completionDate: string;
  /** The consents that this one hangs under. */
  readonly associatedAgreementIds: string[];
  /** The id of the instalment sale that it binds, if any. */
  readonly href: string;
  readonly characteristic: CvCharacteristicListModel;
  /** "" for an agreement without a start or an end. */
  readonly agreementPeriod: { readonly startDateTime: string; readonly endDateTime: string };

  constructor(json?: Json) {
    const agreement = readRecord(json);
    this.id = readText(agreement['id']);
    this.status = readText(agreement['status']);
    this.name = readText(agreement['name']);
    this.description = readText(agreement['description']);
    this.type = readText(agreement['type']);
    this.completionDate = readText(agreement['completionDate']);
    this.associatedAgreementIds = readList(agreement['associatedAgreement'], (other) => readText(other['id']));
    this.href = readText(agreement['href']);
    this.characteristic = new CvCharacteristicListModel(agreement['characteristic']);
    this.agreementPeriod = readTexts(agreement['agreementPeriod'], ['startDateTime', 'endDateTime']);
  }

  get isAccepted(): boolean {
    return this.status === AgreementStatus.ACCEPTED;
  }

  get isPending(): boolean {
    return this.status === AgreementStatus.PENDING;
  }

  getAgrementPeriodStartDate(): string {
    return this.agreementPeriod.startDateTime;
  }

  /** What breaking it costs, in euros with a point before the cents; "" where it doesn't say. */
  get penaltyAmount(): string {
    return this.characteristic.getCharacteristicByName('IMPORTE REAL')?.value ?? '';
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

  findAgreementById(id: string): AgreementModel | undefined {
    return this.agreements.find((agreement) => agreement.id === id);
  }

  getAllNameByAgreementArray(): string[] {
    return this.agreements.map(({ name }) => name);
  }

  /** When those end that have an end. */
  getAllAgreementDates(): Date[] {
    return this.agreements.flatMap(({ agreementPeriod }) => readOptionalDate(agreementPeriod.endDateTime) ?? []);
  }

  /** When the last of them ends. */
  getDeadlineDateFromAgreement(): Date | undefined {
    return this.getAllAgreementDates()
      .sort((one, other) => Number(one) - Number(other))
      .at(-1);
  }

  /** The first consent bears the date for all; "" while the customer has never completed them. */
  getCompletionDate(): string {
    return this.agreements.at(0)?.completionDate ?? '';
  }
}

/** The form in which the backend answers about agreements of either kind. */
export class AgreementConsentRootModel {
  readonly Agreement: AgreementListModel;
  readonly hasList: boolean;
  readonly error: ApiErrorResponseModel;
  /**
   * It has an error record whose code is the number 0, or missing, and no list that can't be read. `error.code` reads
   * any unknown text as 0 too.
   */
  readonly reportsSuccess: boolean;

  constructor(json?: Json) {
    const { error, Agreement } = readRecord(json);
    this.Agreement = new AgreementListModel(Agreement);
    this.hasList = Array.isArray(Agreement);
    this.error = new ApiErrorResponseModel().deserialize(error);
    const isTold = !!error && typeof error === 'object' && (readRecord(error)['code'] ?? 0) === 0;
    this.reportsSuccess = isTold && Array.isArray(Agreement ?? []);
  }
}
