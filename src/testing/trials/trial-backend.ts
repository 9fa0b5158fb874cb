import { HttpBackend, HttpErrorResponse, HttpEvent, HttpRequest, HttpResponse } from '@angular/common/http';
import { environment } from '@env';
import { NEVER, Observable, concatMap, defer, from } from 'rxjs';
import { readRecord } from '@app/shell/json/read-json';
import { NativeBridgeHost } from '@app/shell/native/native-bridge';
import type { Answer } from '../../../sandbox/trials/messages';
import { MARKUP, plantMarkup } from './planted-markup';
import { askSandbox } from './sandbox-process';

export const badDays = ['fails', 'hangs', 'answers nonsense'] as const;
/** What a real backend leaves out keeps nobody from anything. */
export const sparseDays = ['answers hollow records', 'leaves out its values'] as const;
/** As for a customer who has none of it. */
export const EMPTY = 'has nothing to tell';
/** It comes as a success, and says no. */
export const REFUSED = 'is refused inside a 200';
/** Of a change: the backend makes it, and the app never hears of that. */
export const lostAnswers = ['loses its answer', 'is given up by a gateway'] as const;

export interface Fault {
  request: string;
  day:
    | (typeof badDays)[number]
    | (typeof lostAnswers)[number]
    | (typeof sparseDays)[number]
    | typeof EMPTY
    | typeof REFUSED
    | 'meets a second tap';
}

const error = { code: 500, message: `Fallo simulado${MARKUP}` };
const ownAnswers: Partial<Record<Fault['day'], Answer>> = {
  fails: { status: 500, body: JSON.stringify({ error }) },
  'answers nonsense': { status: 200, body: JSON.stringify(`<html>${MARKUP}</html>`) },
  [REFUSED]: { status: 200, body: JSON.stringify({ result: 'KO', error }) },
};

/** The editors' HTML is shown as written. */
const isEditors = ({ url }: HttpRequest<unknown>) =>
  ['assets/', environment.env.urlCms, environment.env.urlCmsPublic].some((start) => url.startsWith(start));

/** The same request for another line or day counts as the same. */
const nameOf = ({ method, urlWithParams }: HttpRequest<unknown>) =>
  `${method} ${urlWithParams.replace(/\d[\d:.T-]{3,}/g, '#')}`;

/** Ids are texts too, but longer. */
const isFigure = (part: unknown) => typeof part === 'number' || /^-?\d{1,4}([.,]\d+)?$/.test(String(part));
const isValue = (key: string, part: unknown) =>
  key !== 'code' && typeof part !== 'object' && (key === 'value' || isFigure(part));

const reviseParts = (value: unknown, revise: (key: string, part: unknown) => unknown) =>
  JSON.parse(JSON.stringify(value), revise) as unknown;

const spoilers: Partial<Record<Fault['day'], (value: unknown) => unknown>> = {
  'leaves out its values': (value) => reviseParts(value, (key, part) => (isValue(key, part) ? undefined : part)),
  'answers hollow records': (value) => {
    if (Array.isArray(value)) return [null, '?', {}];
    return typeof value === 'object' ? {} : [];
  },
  [EMPTY]: (value) => reviseParts(value, (_key, part) => (Array.isArray(part) ? [] : part)),
};

/** Some answers hold all that they have to say in the details of their error part. */
function spoilDetails(error: unknown, spoiler: (value: unknown) => unknown): unknown {
  const { details } = readRecord(error);
  return details ? { ...readRecord(error), details: spoiler(details) } : error;
}

/** The true answer with each of its parts spoilt. Its word of success stays, so that the app does read it. */
function spoil(body: string, spoiler: (value: unknown) => unknown): string {
  try {
    const answer: unknown = JSON.parse(body);
    if (Array.isArray(answer)) return JSON.stringify(spoiler(answer));
    const parts = Object.entries(answer as object).map(([key, part]) => [
      key,
      key === 'error' ? spoilDetails(part, spoiler) : spoiler(part),
    ]);
    return JSON.stringify(Object.fromEntries(parts));
  } catch {
    return '<html>?</html>';
  }
}

function responseTo({ url, responseType }: HttpRequest<unknown>, { status, body }: Answer): HttpResponse<unknown> {
  let content: unknown = responseType === 'blob' ? new Blob([body]) : body;
  try {
    if (responseType === 'json') content = body ? JSON.parse(body) : null;
  } catch {
    throw new HttpErrorResponse({ url, status, error: body });
  }
  if (status >= 400) throw new HttpErrorResponse({ url, status, error: content });
  return new HttpResponse({ url, status, body: content });
}

const ignore = () => undefined;
const ROUTER_PLUGIN = 'MiNodrevoPlugin';
const routerAnswers: Partial<Record<Fault['day'], string>> = {
  'answers nonsense': '?',
  'answers hollow records': JSON.stringify({ code: 200, data: '[null, {}]' }),
};

/** Passes the app's requests to the sandbox, but for the one that has its bad day. */
export class TrialBackend implements HttpBackend {
  /** What was sent since `watch`. */
  readonly requests: string[] = [];
  readonly underWay = new Set<Promise<unknown>>();
  /** Which texts of the backend's answers carry markup. */
  carriesMarkup?: (text: string) => boolean;
  /** Runs once, while the request that meets a second tap is on its way. */
  tapAgain?: () => void;
  private fault?: Fault;

  watch(fault?: Fault): void {
    this.requests.length = 0;
    this.fault = fault;
  }

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    return defer(() => {
      const day = request.url.startsWith('assets/') ? undefined : this.note(nameOf(request));
      if (day === 'hangs') return NEVER;
      const ownAnswer = day && ownAnswers[day];
      const answer = ownAnswer ? Promise.resolve(ownAnswer) : this.send(request);
      const spoiler = day && spoilers[day];
      if (day === 'loses its answer') return from(answer).pipe(concatMap(() => NEVER));
      return answer.then(({ status, body }) => {
        if (day === 'is given up by a gateway') throw new HttpErrorResponse({ url: request.url, status: 504 });
        if (this.carriesMarkup && !isEditors(request)) body = plantMarkup(body, this.carriesMarkup);
        return responseTo(request, { status, body: spoiler ? spoil(body, spoiler) : body });
      });
    });
  }

  /** The router at home is asked through the phone, and has its bad days too. Its refusals come as failures. */
  before(phone: NativeBridgeHost): NativeBridgeHost {
    return {
      exec: (success, failure, service, action, args) => {
        const method = action.startsWith('get') ? 'GET' : 'POST';
        const day = service === ROUTER_PLUGIN ? this.note(`${method} router/${action}`) : undefined;
        if (day === 'hangs') return;
        // No gateway stands before the router at home.
        if (day === 'loses its answer' || day === 'is given up by a gateway')
          return phone.exec(ignore, ignore, service, action, args);
        if (day && ownAnswers[day]) return failure(JSON.stringify({ code: 500 }));
        const spoilt = day && routerAnswers[day];
        phone.exec((answer) => success(spoilt ?? answer), failure, service, action, args);
      },
    };
  }

  /** Tells what day the request has, if it isn't a good one. */
  private note(request: string): Fault['day'] | undefined {
    this.requests.push(request);
    const day = request === this.fault?.request ? this.fault.day : undefined;
    if (day === 'meets a second tap') queueMicrotask(() => this.tapAgain?.());
    return day;
  }

  private send(request: HttpRequest<unknown>): Promise<Answer> {
    const body = request.serializeBody();
    const headers = Object.fromEntries(
      request.headers.keys().map((key) => [key.toLowerCase(), request.headers.get(key)]),
    );
    const answer = askSandbox('call', {
      method: request.method,
      url: new URL(request.urlWithParams, 'http://localhost/').href,
      headers: { 'content-type': request.detectContentTypeHeader() ?? 'text/plain', ...headers },
      body: typeof body === 'string' ? body : undefined,
    }).finally(() => this.underWay.delete(answer));
    this.underWay.add(answer);
    return answer;
  }
}
