import { AddressField, AddressOptionModel } from '../address-field';
import { StreetAddress } from '../address/address.model';

const { PROVINCE, LOCALITY, STREET, NUMBER, POSTAL_CODE } = AddressField;

/** Each of these means something only within the one before it. */
const narrowing = [PROVINCE, LOCALITY, STREET, NUMBER, POSTAL_CODE];

const nothing: AddressOptionModel = { id: '', value: '' };

/** What an address form holds at one moment. A change gives a new one. */
export class AddressValues {
  constructor(private readonly options: Partial<Record<AddressField, AddressOptionModel>> = {}) {}

  /** As the customer reads it: "Planta 3". A street's name comes without its type. */
  text(field: AddressField): string {
    const text = this.option(field).value.trim();
    // The register has the houses without a number under 0.
    return field === NUMBER && /^s\W*n\W*$/i.test(text) ? '0' : text;
  }

  /** As the backend names it: "003". Typed fields have none. */
  id(field: AddressField): string {
    return this.option(field).id;
  }

  option(field: AddressField): AddressOptionModel {
    return this.options[field] ?? nothing;
  }

  get streetType(): string {
    return this.option(STREET).streetType ?? '';
  }

  get streetAddress(): Required<StreetAddress> {
    return {
      province: this.text(PROVINCE),
      locality: this.text(LOCALITY),
      street: this.text(STREET),
      streetType: this.streetType,
      number: this.text(NUMBER),
      postCode: this.text(POSTAL_CODE),
    };
  }

  /** Empties whatever depended on the field's former content, so that no address mixes two choices. */
  with(field: AddressField, option = nothing): AddressValues {
    const former = this.option(field);
    if (former.id === option.id && former.value === option.value) return this;
    const options = { ...this.options, [field]: option };
    if (narrowing.includes(field))
      for (const dependent of narrowing.slice(narrowing.indexOf(field) + 1)) delete options[dependent];
    return new AddressValues(options);
  }
}
