import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

/** The parts of an address that the backend takes, in its order. */
const sentFields = [
  'streetNr',
  'id',
  'type',
  'city',
  'stateOrProvince',
  'streetType',
  'streetName',
  'floorNumber',
  'staircaseNumber',
  'apartmentNumber',
  'wzqIDsource',
] as const;

/** A postal address, as the backend keeps it and as forms build it. */
export class PostalContactModel {
  id = '';
  /** Id of the address in the address system. */
  wzqIDsource = '';
  type = '';
  city = '';
  country = '';
  postCode = '';
  stateOrProvince = '';
  streetType = '';
  streetName = '';
  streetNr = '';
  staircaseNumber = '';
  floorNumber = '';
  apartmentNumber = '';
  wzqAdditionalInfo = '';

  constructor(json?: Json) {
    const contact = readRecord(json);
    for (const field of Object.keys(this) as (keyof PostalContactModel & string)[]) {
      Object.assign(this, { [field]: readText(contact[field]) });
    }
  }

  /** The post code goes under two names, since some services read the one and some the other. */
  toJson(): Record<string, string> {
    const fields = [
      ['postCode', this.postCode],
      ['postcode', this.postCode],
      ...sentFields.map((field) => [field, this[field]]),
    ];
    return Object.fromEntries(fields.filter(([, value]) => value)) as Record<string, string>;
  }

  /** The address on one line. */
  getStringAddress(): string {
    // An address of the form has its portal here, or the door that was chosen in its place; others have their kind.
    const door = this.type.startsWith('Puerta ') ? this.type : '';
    const parts: [before: string, value: string, after: string][] = [
      ['', this.streetType, ' '],
      ['', this.streetName, ' '],
      ['Nº ', this.streetNr, ', '],
      ['', this.apartmentNumber || door, ', '],
      ['ESC ', this.staircaseNumber, ', '],
      ['PLANTA ', this.floorNumber, ', '],
      ['', this.wzqAdditionalInfo, ', '],
      ['', this.postCode, ' '],
      ['', this.city, ' '],
      ['(', this.country, ')'],
    ];
    return parts.map(([before, value, after]) => (value ? before + value + after : '')).join('');
  }
}

export class PostalContactListModel {
  private readonly contacts: PostalContactModel[];

  constructor(json?: Json) {
    this.contacts = readList(json, (contact) => new PostalContactModel(contact));
  }

  getAllPostalContacts(): PostalContactModel[] {
    return this.contacts;
  }

  getFirstPostalContact(): PostalContactModel {
    return this.contacts[0] ?? new PostalContactModel();
  }

  /** The contact that belongs to the party with this id. */
  getMainPostalContact(id: string): PostalContactModel {
    return this.contacts.find((contact) => contact.id === id) ?? new PostalContactModel();
  }
}
