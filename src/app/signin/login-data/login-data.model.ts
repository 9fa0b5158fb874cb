import { Json, readFlag, readNumber, readRecord, readText } from '@app/shell/json/read-json';
import { LoginIdType } from '@app/shell/session/login-id-type';

/** Who is signed in, and with what. */
export class LoginDataModel {
  createdAt = new Date();
  /** The line that was chosen as the active one at sign-in. */
  loginPhoneNumber = '';

  constructor(
    /** A document or a phone number. */
    public userId = '',
    public loginType = LoginIdType.MSISDN,
    /** In base64, as the identity request takes it. */
    public password = '',
    /** The customer wants to be signed in without being asked next time. */
    public autologin = false,
    /** The device-risk session that went with the sign-in. */
    public idSession = '',
  ) {}

  /** Reads the record that the phone keeps. */
  deserializeFromJson(json: Json): this {
    if (!json) return this;
    const record = readRecord(json);
    const loginType = readNumber(record['_loginType'], LoginIdType.MSISDN);
    this.userId = readText(record['_userId']);
    this.password = readText(record['_password']);
    this.autologin = readFlag(record['_autologin']);
    this.loginType = loginType in LoginIdType ? loginType : LoginIdType.MSISDN;
    this.loginPhoneNumber = readText(record['_loginPhoneNumber']);
    this.idSession = readText(record['_idSession']);
    const createdAt = new Date(record['_createdAt'] ?? NaN);
    if (!Number.isNaN(createdAt.getTime())) this.createdAt = createdAt;
    return this;
  }
}
