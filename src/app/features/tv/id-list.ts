import { Json, readList, readText } from '@app/shell/json/read-json';

/** The ids that an editor has written into one text. */
export const splitIds = (text: Json): string[] =>
  readText(text)
    .split(/[\s,]+/)
    .filter(Boolean);

/** The ids of a list in a module's JSON field, where editors write them with and without quotes. */
export const readIds = (list: Json): string[] => readList(list, (id) => readText(id));
