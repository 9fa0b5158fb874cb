import {
  HttpContextToken,
  HttpErrorResponse,
  HttpEvent,
  HttpHandler,
  HttpInterceptor,
  HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { AppEvents } from '../events/app-events';
import { EventBus } from '../events/event-bus';
import { LogsProvider } from '../logs/logs.provider';
import { DoubtedAddresses } from './doubted-addresses';
import { usesLocalHeaders } from './header-templates';
import { HttpInFlightObservablesProvider } from './http-in-flight-observables.provider';
import { LOGADO_UNICO_API, MICROSERVICES_BRAND } from './resource-paths';
import { expiryOf } from './session-expiry';

/** Under which key a request is registered, so that an expired answer can spare itself. */
export const REQUEST_KEY = new HttpContextToken<string | undefined>(() => undefined);

/** The app asks by itself: a customer whose session has ended finds out when they go on, and keeps what they look at. */
export const BY_ITSELF = new HttpContextToken(() => false);

type Answer = HttpResponse<unknown> | HttpErrorResponse;

const singleLoginPath = LOGADO_UNICO_API.replace('$1', () => MICROSERVICES_BRAND);

/**
 * Where a service doesn't say how long its answer holds, browsers decide it, and would give one customer's answer to the
 * next. A condition that no answer meets makes them ask each time. Another site would have to allow the header.
 */
function askAnew(request: HttpRequest<unknown>): HttpRequest<unknown> {
  const isOwnSite = new URL(request.url, document.baseURI).origin === location.origin;
  return request.method === 'GET' && isOwnSite ? request.clone({ setHeaders: { 'If-None-Match': '"-"' } }) : request;
}

/** Sends the session's cookie with every request and notices when the session has ended. */
@Injectable()
export class HttpInterceptorProvider implements HttpInterceptor {
  private readonly bus = inject(EventBus);
  private readonly logs = inject(LogsProvider);
  private readonly inFlight = inject(HttpInFlightObservablesProvider);
  private readonly doubted = new DoubtedAddresses();

  intercept(asked: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const request = askAnew(asked);
    if (request.url.includes(singleLoginPath)) return next.handle(request);
    const isByItself = request.context.get(BY_ITSELF);
    const { session } = this.inFlight;
    const [address] = request.url.split('?');
    const watch = (answer: Answer) => {
      if (!this.checkIdentityFailedResponse(answer)) {
        if (answer.ok) this.doubted.remove(address);
      } else if (isByItself || this.doubted.has(address)) {
        // Read as a success, it would say that there is nothing.
        if (answer.ok) throw new HttpErrorResponse({ status: 401, url: request.url, error: answer.body });
      } else if (session === this.inFlight.session) {
        this.doubted.add(address);
        this.onIdentityCredentialsExpired(request.context.get(REQUEST_KEY));
      }
    };
    return next.handle(request.clone({ withCredentials: true })).pipe(
      tap({
        next: (event) => event instanceof HttpResponse && watch(event),
        error: (error: unknown) => error instanceof HttpErrorResponse && watch(error),
      }),
    );
  }

  checkIdentityFailedResponse(answer: Answer): boolean {
    return !usesLocalHeaders() && this.checkIdentityFailed(answer);
  }

  checkIdentityFailed(answer: Answer): boolean {
    const shape = expiryOf(answer instanceof HttpResponse ? answer.body : answer.error);
    return shape === 'microservice' || (shape === 'identity' && !this.isGetUser(answer.url ?? ''));
  }

  /** The login hub asks who the user is before anybody has signed in: its refusal ends no session. */
  isGetUser(url: string): boolean {
    const isLookup = url.toLowerCase().includes('getuser');
    if (isLookup) this.bus.publish(AppEvents.expiredGetUser, true);
    return isLookup;
  }

  onIdentityCredentialsExpired(answeredKey?: string): void {
    this.logs.infoLog('HttpInterceptorProvider', 'onIdentityCredentialsExpired');
    this.inFlight.cancelAllPendingHttpSubscriptions(answeredKey);
    this.inFlight.clean();
    this.bus.publish(AppEvents.loginCredentialsExpired, true);
  }
}
