import { HttpBackend, HttpErrorResponse, HttpEvent, HttpRequest, HttpResponse } from '@angular/common/http';
import { NEVER, Observable, defer } from 'rxjs';
import type { Answer } from '../../../sandbox/trials/messages';
import { askSandbox } from './sandbox-process';

export const badDays = ['fails', 'hangs', 'answers nonsense', 'answers hollow records'] as const;

export interface Fault {
  request: string;
  day: (typeof badDays)[number];
}

const failure = { status: 500, body: JSON.stringify({ error: { code: 500, message: 'Fallo simulado' } }) };

/** The same request for another line or day counts as the same. */
const nameOf = ({ method, urlWithParams }: HttpRequest<unknown>) =>
  `${method} ${urlWithParams.replace(/\d[\d:.T-]{3,}/g, '#')}`;

const spoilers: Partial<Record<Fault['day'], (value: unknown) => unknown>> = {
  'answers nonsense': (value) => (typeof value === 'object' ? '?' : []),
  'answers hollow records': (value) => (Array.isArray(value) ? [null, {}] : typeof value === 'object' ? {} : value),
};

/** The true answer with each of its parts spoilt. Its word of success stays, so that the app does read it. */
function spoil(body: string, spoiler: (value: unknown) => unknown): string {
  try {
    const answer: unknown = JSON.parse(body);
    if (Array.isArray(answer)) return JSON.stringify(spoiler(answer));
    const parts = Object.entries(answer as object).map(([key, part]) => [key, key === 'error' ? part : spoiler(part)]);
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

/** Passes the app's requests to the sandbox, but for the one that has its bad day. */
export class TrialBackend implements HttpBackend {
  /** What was sent since `watch`. */
  readonly requests = new Set<string>();
  readonly underWay = new Set<Promise<unknown>>();
  private fault?: Fault;

  watch(fault?: Fault): void {
    this.requests.clear();
    this.fault = fault;
  }

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    return defer(() => {
      const name = nameOf(request);
      if (!request.url.startsWith('assets/')) this.requests.add(name);
      const day = name === this.fault?.request ? this.fault.day : undefined;
      if (day === 'hangs') return NEVER;
      const answer = day === 'fails' ? Promise.resolve(failure) : this.send(request);
      const spoiler = day && spoilers[day];
      return answer.then(({ status, body }) =>
        responseTo(request, { status, body: spoiler ? spoil(body, spoiler) : body }),
      );
    });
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
