import { ElementRef, Signal, inject, signal } from '@angular/core';
import { take } from 'rxjs';
import { HttpPendingRequestProvider } from '../http/http-pending-request.provider';
import { formatPhoneNumber } from '../format/phones';
import { errorCodeOf, isRefusal, isUnanswered } from '../http/refusal';
import { ResourceClient } from '../http/resource-client';
import { Notice, Question } from '../overlays/alert-content';
import { AlertProvider } from '../overlays/alert.provider';
import { LoadingProvider } from '../overlays/loading.provider';
import { LineOnScreen, SessionState, isSameLine, tvNameOf } from '../session/session-state';
import { ChangeDoubts } from './change-doubts';
import { ChangesUnderWay } from './changes-under-way';
import { withReason } from './refusal-reason';
import { ProtectedOperation, SECOND_FACTOR, SECOND_FACTOR_CODE } from './second-factor';

/** Something that the customer asks the backend to do. */
export interface Change<T> {
  /** Asked first; anything but yes sends nothing. */
  ask?: Question;
  /**
   * Fails by rejecting, or by resolving with an answer that holds a refusal. A row of requests ends when the session
   * has, which `isCutOff` tells.
   */
  send: (isCutOff: () => boolean) => Promise<T>;
  waitText?: string;
  /** For a change that the backend may want confirmed by a code; `send` then runs a second time. */
  secondFactor?: ProtectedOperation;
  /** Runs at the answer, before any notice: drop what is stale here. */
  onDone?: (answer: T) => unknown;
  /** Without a notice the screen itself shows what has changed. */
  done?: Notice | ((answer: T) => Notice | undefined);
  /** For a refusal. Has a default. A function that gives no notice has told the customer in its own way. */
  failed?: Notice | ((code: number | undefined, failure: unknown) => Notice | undefined);
  /** For when no answer comes. Has a default, which asks the customer to look whether it was done. */
  lost?: Notice;
  /** Whether the same got no answer before, for a block that knows. Its page only knows that some change did not. */
  sentBefore?: boolean;
  /** It only prepares something: what the app has read is as true as before. */
  altersNothing?: boolean;
  /** The customer didn't ask for it, and reads nothing of how it ends. */
  silent?: boolean;
  /** For when the session expires before the answer. Has a default. */
  cutOff?: Notice;
}

interface ChangeRoad {
  /** Bind the control's `disabled` to it. */
  readonly locked: Signal<boolean>;
  /** Tells whether the change was made, once its last notice is gone however it closed. Never rejects. */
  run<T>(change: Change<T>): Promise<boolean>;
}

type Outcome<T> = { answer: T } | { failure: unknown } | 'dropped';

const FAILED_TITLE = 'No hemos podido hacerlo';
const FAILED_MESSAGE = 'Inténtalo de nuevo en unos minutos.';
export const UNCONFIRMED = 'No nos ha llegado la confirmación. Antes de repetirlo, comprueba si ya está hecho.';
const SENT_BEFORE =
  'No nos llegó la confirmación de tu petición anterior. Si la envías otra vez, podría hacerse dos veces.';
const UNCONFIRMED_TITLE = 'No hemos podido confirmarlo';
const CUT_OFF: Notice = {
  kind: 'warning',
  title: UNCONFIRMED_TITLE,
  message: 'Tu sesión ha caducado mientras lo enviábamos. Antes de repetirlo, comprueba si ya está hecho.',
};

/** Until then the backend has done nothing. */
const NOT_CONFIRMED: Notice = {
  kind: 'warning',
  title: 'No hemos hecho el cambio',
  message: 'Tu sesión ha caducado antes de confirmarlo con el código, y todo sigue como estaba.',
};

/** Takes the place of the change's own question, whose words it holds. */
const askAgain = ({ title = '', message = '' }: Question = {}): Question => ({
  title: 'Puede que ya esté hecho',
  message: `<p>${SENT_BEFORE}</p>${title && `<p><strong>${title}</strong></p>`}${message}`,
  yes: 'Enviar otra vez',
  no: 'Dejarlo',
});

/** Whether the backend wants the change confirmed by a code. */
export const hasMsTwoFactor = (failure: unknown): boolean => errorCodeOf(failure) === SECOND_FACTOR_CODE;

/** Nobody may read that it wasn't done, nor that they should try again. */
const withDoubt = (notice: Notice = {}): Notice => ({
  ...notice,
  kind: 'warning',
  title: UNCONFIRMED_TITLE,
  message: `${notice.message ? `<div>${notice.message}</div>` : ''}<p>${UNCONFIRMED}</p>`,
});

/** For when a message has led to another line meanwhile. */
const withLine = (notice: Notice, line: LineOnScreen): Notice => ({
  ...notice,
  message: `<p>${tvNameOf(line) || `Línea ${formatPhoneNumber(line.phoneNumber)}`}</p>${notice.message ?? ''}`,
});

/**
 * The one road of everything that costs money or alters a contract: question, spinner, second factor, notice, one
 * change at a time. With `once`, for what must not be made twice, it stays locked after a success, and asks before it
 * sends again what got no answer.
 */
export function injectChange({ once = false } = {}): ChangeRoad {
  const alerts = inject(AlertProvider);
  const loading = inject(LoadingProvider);
  const requests = inject(HttpPendingRequestProvider);
  const resources = inject(ResourceClient);
  const underWay = inject(ChangesUnderWay);
  const session = inject(SessionState);
  const secondFactor = inject(SECOND_FACTOR, { optional: true });
  const block = inject<ElementRef<Element>>(ElementRef, { optional: true })?.nativeElement.localName ?? '';
  const inDoubt = inject(ChangeDoubts, { optional: true }) ?? new ChangeDoubts();
  const locked = signal(false);
  /** What the latest change is about. */
  let line = session.activeLine();

  async function attempt<T>({ send, waitText, cutOff = CUT_OFF }: Change<T>): Promise<Outcome<T>> {
    let isCutOff = false;
    const outcome = new Promise<Outcome<T>>((resolve) => {
      // The session has ended: the request says nothing more, and the way to the sign-in tells the customer.
      const cancelled = requests.allCancelled.pipe(take(1)).subscribe(() => {
        isCutOff = true;
        resolve('dropped');
      });
      void new Promise<T>((sent) => sent(send(() => isCutOff)))
        .then(
          (answer) => resolve(isRefusal(answer) ? { failure: answer } : { answer }),
          (failure: unknown) => resolve({ failure }),
        )
        .finally(() => cancelled.unsubscribe());
    });
    return loading.during(underWay.during(outcome, cutOff), waitText);
  }

  async function attemptWithCode<T>(change: Change<T>): Promise<Outcome<T>> {
    const outcome = await attempt(change);
    const needsCode = outcome !== 'dropped' && 'failure' in outcome && hasMsTwoFactor(outcome.failure);
    // Where another window has signed out meanwhile, no code can be sent any more.
    if (!needsCode || !change.secondFactor || !session.signedIn()) return outcome;
    const step = await secondFactor?.().catch(() => undefined);
    if (!step) return outcome;
    const isConfirmed = await underWay.whileOpen(change.cutOff ?? NOT_CONFIRMED, step.confirm(change.secondFactor));
    return isConfirmed ? attemptWithCode(change) : 'dropped';
  }

  function noticeOfFailure<T>({ failed = {} }: Change<T>, failure: unknown, isInDoubt: boolean): Notice | undefined {
    const notice = typeof failed === 'function' ? failed(errorCodeOf(failure), failure) : withReason(failed, failure);
    // Its words are for a refusal.
    if (!notice || isUnanswered(failure)) return undefined;
    if (notice.title || notice.message) return { kind: 'error', ...notice };
    return isInDoubt ? undefined : { kind: 'error', ...notice, title: FAILED_TITLE, message: FAILED_MESSAGE };
  }

  async function tell<T>({ silent, lost }: Change<T>, notice: Notice | undefined, isInDoubt: boolean): Promise<void> {
    if (silent) return;
    const whole = isInDoubt && !notice?.tellsOfDoubt ? (lost ?? withDoubt(notice)) : notice;
    if (!whole) return;
    const isElsewhere = line.profile && !isSameLine(line, session.activeLine());
    const clear = isElsewhere ? withLine(whole, line) : whole;
    await underWay.whileOpen(clear, alerts.tell(clear));
  }

  /** What the app has read before may be untrue: blocks that show what changes alter read it again. */
  function forgetWhatWasTrue(isInDoubt: boolean): void {
    underWay.made++;
    if (!isInDoubt) return;
    resources.forgetAnswers();
    underWay.lost++;
    underWay.answerLost.next();
  }

  async function run<T>(change: Change<T>): Promise<boolean> {
    if (locked()) return false;
    locked.set(true);
    line = session.activeLine();
    let isDone = false;
    try {
      const mayRepeat = change.altersNothing || change.silent || !(change.sentBefore ?? inDoubt.has(block));
      const question = mayRepeat ? change.ask : askAgain(change.ask);
      if (question && !(await alerts.ask(question))) return false;
      const lostBefore = requests.lostWrites;
      const outcome = await attemptWithCode(change);
      if (outcome === 'dropped') return false;
      const hasFailed = 'failure' in outcome;
      const isInDoubt = requests.lostWrites > lostBefore || (hasFailed && isUnanswered(outcome.failure));
      if (!change.altersNothing && (isInDoubt || !hasFailed)) forgetWhatWasTrue(isInDoubt);
      if (once && isInDoubt && !change.altersNothing) inDoubt.add(block);
      if (hasFailed) {
        await tell(change, noticeOfFailure(change, outcome.failure, isInDoubt), isInDoubt);
        return false;
      }
      isDone = true;
      if (!isInDoubt) inDoubt.settle(block);
      change.onDone?.(outcome.answer);
      const notice = typeof change.done === 'function' ? change.done(outcome.answer) : change.done;
      // Other kinds know what they say: of a payment, that it must not be repeated.
      await tell(change, notice && { kind: 'success', ...notice }, isInDoubt && notice?.kind === 'error');
      return true;
    } finally {
      locked.set(once && isDone && !change.altersNothing);
    }
  }

  return { locked: locked.asReadonly(), run: (change) => underWay.whileAt(run(change)) };
}
