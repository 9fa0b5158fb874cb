import { REASON } from '@app/shell/change/refusal-reason';
import { ApiErrorDetailModel, ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { errorRecordOf } from '@app/shell/http/backend-error';
import { Json, readList, readRecord } from '@app/shell/json/read-json';

export enum OrderErrorCode {
  NO_ORDERS = 303,
  /** An order is in progress, and the customer has a debt. */
  DEBT = 515,
  IN_PROGRESS = 518,
  OTHER_IN_PROGRESS = 519,
}

const IN_PROGRESS_CODES = [OrderErrorCode.DEBT, OrderErrorCode.IN_PROGRESS, OrderErrorCode.OTHER_IN_PROGRESS];

const IN_PROGRESS_REASON = 'Ya hay otro pedido en marcha. Cuando termine, podrás hacer este.';
/** Of no use to try again "in a few minutes". */
const reasons: Partial<Record<number, string>> = {
  [OrderErrorCode.DEBT]: 'Tienes una factura sin pagar. En cuanto la pagues, podrás hacer este pedido.',
  [OrderErrorCode.IN_PROGRESS]: IN_PROGRESS_REASON,
  [OrderErrorCode.OTHER_IN_PROGRESS]: IN_PROGRESS_REASON,
};

/**
 * The error part of the ordering services, and what their requests reject with. It has code 200 where none was
 * named, as after a time-out: go by the rejection, never by its `isOk`.
 */
export class ProductOrderErrorModel extends ApiErrorResponseModel {
  declare code: number;
  /** In answers about several lines, one for each: its state in `code`, its number in `infoURL`. */
  readonly details: ApiErrorDetailModel[];

  constructor(
    json?: Json,
    readonly cause?: unknown,
  ) {
    super(200);
    this.deserialize(json);
    this.details = readList(readRecord(json)['details'], (detail) => new ApiErrorDetailModel().deserialize(detail));
  }

  static of(failure: unknown): ProductOrderErrorModel {
    if (failure instanceof ProductOrderErrorModel) return failure;
    return new ProductOrderErrorModel(errorRecordOf(failure), failure);
  }

  get [REASON](): string | undefined {
    return reasons[this.code];
  }

  get isOrderInProgressError(): boolean {
    return IN_PROGRESS_CODES.includes(this.code);
  }

  getDetailsByCode(code: number): ApiErrorDetailModel[] {
    return this.details.filter((detail) => detail.code === code);
  }
}
