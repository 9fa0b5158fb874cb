import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { withoutEmpty } from '@app/shell/json/without-empty';

/** A phone number at which the customer can be reached; forms fill new ones and send them. */
export class TelephoneNumberModel {
  number: string;
  type: string;

  constructor(json?: Json) {
    const telephone = readRecord(json);
    this.number = readText(telephone['number']);
    this.type = readText(telephone['type']);
  }

  toJson(): Record<string, string> {
    return withoutEmpty({ number: this.number, type: this.type });
  }
}

export class TelephoneNumberListModel {
  private readonly telephoneNumbers: TelephoneNumberModel[];

  constructor(json?: Json) {
    this.telephoneNumbers = readList(json, (telephone) => new TelephoneNumberModel(telephone));
  }

  getAllTelephoneNumbers(): TelephoneNumberModel[] {
    return this.telephoneNumbers;
  }

  /** The number to reach the customer at: the first that there is. */
  getPreferredNumber(): string {
    return this.telephoneNumbers.find((telephone) => telephone.number)?.number ?? '';
  }
}

/** An e-mail address of the customer view, also sent with entries to a contest. */
export class EmailContactModel {
  id: string;
  eMailAddress: string;

  constructor(json?: Json) {
    const email = readRecord(json);
    this.id = readText(email['id']);
    this.eMailAddress = readText(email['eMailAddress']);
  }

  /** The services that take an address spell its name with one "d" less than those that give it. */
  toJson(): Record<string, string> {
    return withoutEmpty({ eMailAdress: this.eMailAddress });
  }
}

export class EmailContactListModel {
  private readonly emails: EmailContactModel[];

  constructor(json?: Json) {
    this.emails = readList(json, (email) => new EmailContactModel(email));
  }

  getFirstEmail(): EmailContactModel {
    return this.emails[0] ?? new EmailContactModel();
  }

  /** The address that belongs to the party with this id. */
  getMainEmail(id: string): EmailContactModel {
    return this.emails.find((email) => email.id === id) ?? new EmailContactModel();
  }
}
