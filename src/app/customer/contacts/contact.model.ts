import { Json, readRecord, readText } from '@app/shell/json/read-json';

/** A line's number with the name and picture under which the phone's address book has it. */
export class ContactModel {
  constructor(
    public msisdn = '',
    /** Address of the picture. */
    public img = '',
    public name = '',
  ) {}

  static read(json: Json): ContactModel {
    const contact = readRecord(json);
    return new ContactModel(readText(contact['msisdn']), readText(contact['img']), readText(contact['name']));
  }
}
