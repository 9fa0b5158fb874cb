import { AddressField } from '../address-field';
import { AddressFormCmsModel } from './address-form.cms-model';

const { PROVINCE, LOCALITY, STREET, NUMBER, FLOOR, POSTAL_CODE } = AddressField;
const { BLOCK, NUMBER_BLOCK, PORTAL, STATE_TYPE, STAIR, LETTER_NUMBER } = AddressField;

/** The address of a bill or a coverage test, of an installation, of a delivery, of a move to fibre. */
export type AddressFormVariant = 'customer' | 'order' | 'tracking' | 'migracion';

const dwelling = [PROVINCE, LOCALITY, STREET, NUMBER, FLOOR, POSTAL_CODE];

/** The editors' lists name no fields: an entry's position, required ones first, says which it is about. */
const layouts: Record<AddressFormVariant, { required: AddressField[]; optional: AddressField[] }> = {
  customer: { required: dwelling, optional: [PORTAL, STAIR, LETTER_NUMBER] },
  order: { required: dwelling, optional: [BLOCK, NUMBER_BLOCK, PORTAL, STATE_TYPE, STAIR, LETTER_NUMBER] },
  tracking: { required: [PROVINCE, LOCALITY, STREET, NUMBER, POSTAL_CODE], optional: [FLOOR, LETTER_NUMBER, STAIR] },
  migracion: { required: dwelling, optional: [LETTER_NUMBER, BLOCK, PORTAL, STAIR] },
};

const typedFields = [NUMBER, NUMBER_BLOCK, POSTAL_CODE, LETTER_NUMBER];

export interface AddressFormField {
  readonly fieldType: AddressField;
  readonly title: string;
  readonly placeHolder: string;
  /** The title of the picker's page. */
  readonly pageTitle: string;
  /** Chosen on the picker's page, not typed. */
  readonly isPicked: boolean;
  readonly isRequired: boolean;
}

export const requiredFieldsOf = (variant: AddressFormVariant): readonly AddressField[] => layouts[variant].required;

/** The fields to which the editors gave a label; for a required one, its placeholder will do. */
export function createFields(cms: AddressFormCmsModel, variant: AddressFormVariant): AddressFormField[] {
  const { required, optional } = layouts[variant];
  const hasOptional = variant !== 'customer' || !!cms.optionalPlaceHolders;
  const join = (first: string, rest: string) =>
    (hasOptional ? `${first},${rest}` : first).split(',').map((entry) => entry.trim());
  const titles = join(cms.requiredFieldTexts, cms.optionalFieldTexts);
  const placeHolders = join(cms.requiredPlaceHolders, cms.optionalPlaceHolders);
  const pageTitles = join(cms.requiredPageTitles, cms.optionalPageTitles);
  return [...required, ...optional]
    .map((fieldType, position) => ({
      fieldType,
      title: titles[position] || (position < required.length && placeHolders[position]) || '',
      placeHolder: placeHolders[position] ?? '',
      pageTitle: pageTitles[position] ?? '',
      isPicked: !typedFields.includes(fieldType),
      isRequired: position < required.length,
    }))
    .filter(({ title }) => title);
}
