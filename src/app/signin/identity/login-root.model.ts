import { readNumber, readRecord, readText } from '@app/shell/json/read-json';

/** Why the identity service turned a customer away; callers treat any other code as a failure of the service. */
export enum LoginErrorCode {
  INVALID_CREDENTIALS = 108,
  BLOCKED_CUSTOMER = 116,
  WEAK_PASSWORD = 138,
}

class LoginValidationModel {
  redirection = '';
  retryNumber = '';
  /** Stands for the session on the brand's other sites. */
  validation = '';
  validationCode = '';
  validationMessage = '';
}

export class LoginErrorModel {
  code = 0;
  message = '';
  description = '';
  infoUrl = '';
}

/** What the identity service answers. A sign-in that fails for any other reason rejects with an empty one. */
export class LoginRootModel {
  loginValidation = new LoginValidationModel();
  loginError = new LoginErrorModel();

  /** The identity service's refusal, or an empty one for any other failure. */
  static of(failure: unknown): LoginRootModel {
    return failure instanceof LoginRootModel ? failure : new LoginRootModel();
  }

  deserialize(json: unknown): this {
    if (!json) return this;
    const { loginValidation, error } = readRecord(json);
    const validation = readRecord(loginValidation);
    for (const key of Object.keys(this.loginValidation) as (keyof LoginValidationModel)[])
      this.loginValidation[key] = readText(validation[key]);
    const failure = readRecord(error);
    this.loginError.code = readNumber(failure['code']);
    this.loginError.message = readText(failure['message']);
    this.loginError.description = readText(failure['description']);
    this.loginError.infoUrl = readText(failure['infoURL']);
    return this;
  }
}
