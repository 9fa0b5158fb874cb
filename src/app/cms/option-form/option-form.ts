import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

export interface OptionFormItem {
  /** What is sent for this option. */
  readonly key: string;
  /** Its label, as HTML. */
  readonly value: string;
  readonly urlIcon: string;
}

/** A question as editors describe it. It belongs to a cached page, so the picks are never kept in it. */
export interface OptionForm {
  /** "radio" for one pick, "check" for several. */
  readonly optionForm: string;
  /** HTML. */
  readonly titleForm: string;
  readonly listOptions: readonly OptionFormItem[];
}

/** One of the `configForms` in a module's `jsonField`. A missing one, or one of an unknown kind, has no options. */
export function readOptionForm(jsonField: Json, id: string): OptionForm {
  const form = readRecord(readRecord(readRecord(jsonField)['configForms'])[id]);
  const optionForm = readText(form['optionForm']);
  const options = ['radio', 'check'].includes(optionForm) ? readList(form['listOptions'], readRecord) : [];
  return {
    optionForm,
    titleForm: readText(form['titleForm']),
    listOptions: options.map((option) => ({
      key: readText(option['key']),
      value: readText(option['value']),
      urlIcon: readText(option['urlIcon']),
    })),
  };
}
