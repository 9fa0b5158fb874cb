import { TelephoneNumberListModel } from '@app/customer/customer-view/contact-media.model';
import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { isRefusal } from '@app/shell/http/refusal';
import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

/** A contact between the customer and the operator, or a record that the operator keeps about the customer. */
export interface InteractionModel {
  readonly id: string;
  readonly status: string;
  readonly reason: string;
  /** The kind of a massive incidence: a number, written as a text. */
  readonly wzqTipoInteraccion: string;
  /** A day, such as 25-02-2024. */
  readonly wzqModifyDate: string;
  /** A day, shown as it comes. */
  readonly endDate: string;
  readonly telephoneNumber: TelephoneNumberListModel;
}

const STATUS_OPEN = '0';

function readInteraction(json: Json): InteractionModel {
  const interaction = readRecord(json);
  return {
    id: readText(interaction['id']),
    status: readText(interaction['status']),
    reason: readText(interaction['reason']),
    wzqTipoInteraccion: readText(interaction['wzqTipoInteraccion']),
    wzqModifyDate: readText(interaction['wzqModifyDate']),
    endDate: readText(interaction['endDate']),
    telephoneNumber: new TelephoneNumberListModel(interaction['telephoneNumber']),
  };
}

/** The answer of every query and post. */
export class InteractionResponseModel {
  /** "OK", "KO", or empty when the answer doesn't say. */
  readonly result: string;
  readonly interactions: readonly InteractionModel[];
  /** Has no code when the answer has no error part. */
  readonly error: ApiErrorResponseModel;

  constructor(json?: Json) {
    const answer = readRecord(json);
    this.result = readText(answer['result']);
    this.interactions = readList(answer['interactions'], readInteraction);
    this.error = new ApiErrorResponseModel().deserialize(answer['error']);
  }

  /** Queries also tell by codes of their own that there is no record. */
  get isRefused(): boolean {
    return isRefusal(this);
  }

  /** The id of the interaction that a post created; empty when it created none. */
  get createdId(): string {
    return this.error.code === 0 && !this.isRefused ? this.error.description : '';
  }

  getInteractionByReason(reason: string): InteractionModel[] {
    return this.interactions.filter((interaction) => interaction.reason === reason);
  }

  /** The records that are still open. */
  getInteractionsByStatus(): InteractionModel[] {
    return this.interactions.filter(({ status }) => status === STATUS_OPEN);
  }

  /** The most pressing kind among the open records, which is the first in text order. */
  getInteractionTypeByPriority(): string | null {
    const kinds = this.getInteractionsByStatus().map(({ wzqTipoInteraccion }) => String(Number(wzqTipoInteraccion)));
    return kinds.sort()[0] ?? null;
  }
}
