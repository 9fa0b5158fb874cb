/*
 * Fixed answers for sending and checking tokens, changing passwords and signing on, keyed by the
 * name under which each is stored as a JSON file. The keys join a service id with a suffix for the
 * call, so two calls to one service need different suffixes. Contact data comes from the shared
 * sample customer, which keeps the receivers in line with the other samples.
 */
import * as id from '../../src/app/shell/http/resource-paths';
import { Samples, email, mobile, mobiles, sent } from '../sample-ground';

/**
 * Fills both the description and the message of the refused sign-in, so the two stay equal.
 */
const WRONG_LOGIN = 'El acceso no es correcto. Comprueba tu usuario y tu contraseña.';

/**
 * One group of places a token can go to. The value is a list even for a single receiver, as in
 * receivers('EMAIL', [email]).
 */
const receivers = (type: string, value: unknown[]) => ({ type, value, clientType: 'RESIDENCIAL' });

/**
 * Where there is a choice of receivers, the single one is null. The first sample has one group as
 * an object, the eSIM one has a list of three groups.
 */
export const samples: Samples = {
  [`${id.CREDENTIAL_ID}getTokenReceivers`]: {
    onlyTokenReceiver: null,
    multipleTokenReceivers: receivers('MSISDN', [mobile]),
  },
  [`${id.CREDENTIAL_ID}tokenManager`]: { code: 0 },
  [`${id.CREDENTIAL_ID}tokenValidate`]: { code: 5 },
  [`${id.CREDENTIAL_ID}changePWD`]: {},
  [`${id.CREDENTIAL_ID}altaSilenciosa`]: {},
  [`${id.MICCREDENTIAL_ID}changePwdTvPrivate`]: {},
  [id.QMX_TOKEN_VALIDATION_ID]: sent,
  [id.QMX_TOKEN_VALIDATION_ESIM_ID]: sent,
  [`${id.QMX_TOKEN_VALIDATION_ESIM_ID}getTokenReceivers`]: {
    onlyTokenReceiver: null,
    multipleTokenReceivers: [
      receivers('MSISDN', mobiles),
      receivers('PHONEPORTABLE', ['600100109']),
      receivers('EMAIL', [email]),
    ],
    credentialsTokenReceivers: null,
  },
  [`${id.VRM_LOGIN_HUB_ID}PostSend`]: sent,
  [`${id.VRM_LOGIN_HUB_ID}PostValidate`]: sent,
  [`${id.TOKEN_MANAGEMENT_ID}Post`]: {
    id: '',
    eventType: '2FAQREsimAuthorization',
    token: '12345678',
    channel: { name: 'nombreCanal' },
    relatedParty: [
      {
        '@referredType': 'Individual',
        id: '',
        role: 'Client Credentials',
        contactMedium: [
          { id: '', mediumType: 'PhoneNumber', characteristic: { phoneNumber: mobile } },
          { id: '', mediumType: 'E-mail', characteristic: { emailAddress: email } },
        ],
      },
    ],
  },
  [id.QMX_JWT_TOKEN_ID]: { 'Token-JWT': 'Bearer muestra' },
  [id.SSO_ID]: { chain: 'muestra', error: { code: 200 } },
  [`${id.LOGADO_UNICO_ID}Post`]: { token: 'muestra', error: { code: 200 } },

  // The sign-in has no sample mode: this only shows what the identity service answers.
  signInRefusal: {
    loginValidation: {},
    error: { code: 138, description: WRONG_LOGIN, message: WRONG_LOGIN, details: [], infoURL: null },
  },
};
