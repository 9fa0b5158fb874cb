import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { Json, JsonRecord } from '@app/shell/json/read-json';

/** The error part of the catalogue's and the inventory's answers. They leave it out when all is well. */
export class CatalogErrorModel extends ApiErrorResponseModel {
  constructor(json?: Json) {
    super(0);
    this.deserialize(json);
  }
}

/** Whether an answer has this list, or reports that all is well. Without either, "none" would be a guess. */
export const tellsList = (answer: JsonRecord, name: string): boolean =>
  Array.isArray(answer[name] ?? (answer['error'] ? [] : undefined));
