import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { Json } from '@app/shell/json/read-json';

/** The error part of the catalogue's and the inventory's answers. They leave it out when all is well. */
export class CatalogErrorModel extends ApiErrorResponseModel {
  constructor(json?: Json) {
    super(0);
    this.deserialize(json);
  }
}
