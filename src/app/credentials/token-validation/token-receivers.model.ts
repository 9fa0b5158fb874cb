import { Json, readList, readRecord, readText, readTextList } from '@app/shell/json/read-json';

const EMAIL = 'EMAIL';

/** The contacts to which a code may be sent: one, or several mobile lines to choose from. */
export class TokenReceiversModel {
  readonly onlyTokenReceiver: {
    readonly type: string;
    readonly value: string;
    /** When the contact last changed; empty when it never did. */
    readonly lastModificationDate: string;
  };
  readonly multipleTokenReceivers: { readonly value: readonly string[] };

  constructor(json?: Json) {
    const answer = readRecord(json);
    const only = readRecord(answer['onlyTokenReceiver']);
    this.onlyTokenReceiver = {
      type: readText(only['type']),
      value: readText(only['value']),
      lastModificationDate: readText(only['lastModificationDate']),
    };
    const multiple = readRecord(answer['multipleTokenReceivers']);
    this.multipleTokenReceivers = { value: readTextList(multiple['value']) };
  }

  isEmail(): boolean {
    return this.onlyTokenReceiver.type === EMAIL;
  }
}

/** Contacts by their kind in lower case, such as "msisdn", in the order of the answer. */
export type EsimTokenReceivers = Map<string, string[]>;

export function readEsimTokenReceivers(json: Json): EsimTokenReceivers {
  const answer = readRecord(json);
  const found: Json = answer['onlyTokenReceiver'] ?? answer['multipleTokenReceivers'];
  const receivers: [string, string[]][] = readList(Array.isArray(found) ? found : [found], (one: Json) => {
    const { type, value } = readRecord(one);
    const values = Array.isArray(value) ? value : [value];
    return [readText(type).toLowerCase() || 'others', readTextList(values)];
  });
  return new Map(receivers);
}

/** Whether an answer names any contact. */
export function hasTokenReceivers(json: Json): boolean {
  const answer = readRecord(json);
  return (answer['onlyTokenReceiver'] ?? answer['multipleTokenReceivers'] ?? null) !== null;
}
