import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

/** A contact between the customer and the operator. */
export interface InteractionModel {
  /** A day, such as 25-02-2024. */
  wzqModifyDate: string;
}

export class InteractionResponseModel {
  readonly interactions: readonly InteractionModel[];
  readonly error: ApiErrorResponseModel;

  constructor(json?: Json) {
    const answer = readRecord(json);
    this.interactions = readList(answer['interactions'], (interaction) => ({
      wzqModifyDate: readText(readRecord(interaction)['wzqModifyDate']),
    }));
    this.error = new ApiErrorResponseModel().deserialize(answer['error']);
  }
}
