import { withoutEmpty } from '@app/shell/json/without-empty';

/** Someone whom the body of a request names: the customer, or who asks in their name. */
export class RelatedPartyRequestModel {
  constructor(
    readonly id = '',
    readonly role = '',
    readonly name = '',
  ) {}

  toJson(): Record<string, string> {
    return withoutEmpty({ id: this.id, role: this.role, name: this.name });
  }
}
