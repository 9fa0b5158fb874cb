import { environment } from '@env';
import { Json, readRecord, readText } from '@app/shell/json/read-json';
import { CmsProfile } from '@app/shell/session/line-profile';

/** Only these lines are people's, and so may stand in an address book. */
export const mayHaveContact = (profile: CmsProfile): boolean =>
  profile === CmsProfile.MOBILE || profile === CmsProfile.LANDLINE;

/** A line's number with the name and picture under which the phone's address book has it. */
export class ContactModel {
  constructor(
    public msisdn = '',
    /** Address of the picture. */
    public img = '',
    public name = '',
  ) {}

  /** The picture is one that the CMS has for lines without a contact: it is nobody's photo. */
  get hasCmsPicture(): boolean {
    const { urlCmsImages } = environment.env;
    return !!urlCmsImages && this.img.includes(urlCmsImages);
  }

  static read(json: Json): ContactModel {
    const contact = readRecord(json);
    return new ContactModel(readText(contact['msisdn']), readText(contact['img']), readText(contact['name']));
  }
}
