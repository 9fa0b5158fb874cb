import type { Json } from '../src/app/shell/json/read-json';
import { createSandbox } from './app';
import { bases } from './http';
import { State } from './state';
import { SAMPLE_PASSWORD } from './world/customers';

type Answer = { status: number; body: Json };

/** A browser that keeps its cookies. */
export function open(state = new State()) {
  const app = createSandbox(state);
  let cookie = '';
  async function send(method: string, address: string, body?: object | URLSearchParams): Promise<Answer> {
    const form = body instanceof URLSearchParams;
    const response = await app.request(address, {
      method,
      headers: { cookie, 'content-type': form ? 'application/x-www-form-urlencoded' : 'application/json' },
      body: form ? body.toString() : body && JSON.stringify(body),
    });
    cookie = response.headers.getSetCookie().find((each) => each.startsWith('sesion=')) ?? cookie;
    const text = await response.text();
    return { status: response.status, body: text && JSON.parse(text) };
  }
  const signIn = (document: string, password = SAMPLE_PASSWORD) =>
    send('POST', bases.urlHupaAuth, new URLSearchParams({ 'wt-docid': document, 'wt-pwd': password }));
  return { state, send, signIn };
}
