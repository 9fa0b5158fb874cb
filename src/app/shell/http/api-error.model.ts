import { readList, readNumber, readRecord, readText } from '../json/read-json';

/** The backend writes success in two ways; a few resources take only the 0, or have a code of their own. */
export const isSuccessCode = (code?: number): boolean => code === 0 || code === 200;

/**
 * The error part of a backend answer. It has no code until one is read, so that an answer without an
 * error part doesn't pass for one that reports success.
 */
class ApiErrorModel {
  code?: number;
  message = '';
  description = '';
  infoUrl = '';

  get isOk(): boolean {
    return isSuccessCode(this.code);
  }
}

export class ApiErrorResponseModel extends ApiErrorModel {
  /** Some answers count as code 200 rather than 0 when they name none. */
  constructor(private readonly codeIfMissing?: number) {
    super();
    this.code = codeIfMissing;
  }

  deserialize(json: unknown): this {
    if (!json) return this;
    const error = readRecord(json);
    this.code = readNumber(error['code'], this.codeIfMissing);
    this.message = readText(error['message']);
    this.description = readText(error['description']);
    this.infoUrl = readText(error['infoUrl'] ?? error['infoURL']);
    return this;
  }
}

export class ApiErrorDetailModel {
  code = 0;
  message = '';
  description = '';
  infoURL = '';

  deserialize(json: unknown): this {
    if (!json) return this;
    const error = readRecord(json);
    this.code = readNumber(error['code']);
    this.message = readText(error['message']);
    this.description = readText(error['description']);
    this.infoURL = readText(error['infoURL']);
    return this;
  }
}

/** The error part of answers that report on several items, one detail for each. */
export class ApiErrorDetailsModel extends ApiErrorDetailModel {
  details: ApiErrorDetailModel[] = [];

  override deserialize(json: unknown): this {
    super.deserialize(json);
    this.details.push(
      ...readList(readRecord(json)['details'], (detail) => new ApiErrorDetailModel().deserialize(detail)),
    );
    return this;
  }
}
