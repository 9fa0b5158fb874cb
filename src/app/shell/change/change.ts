import { Signal, inject, signal } from '@angular/core';
import { take } from 'rxjs';
import { HttpPendingRequestProvider } from '../http/http-pending-request.provider';
import { errorCodeOf, isRefusal, isUnanswered } from '../http/refusal';
import { Notice, Question } from '../overlays/alert-content';
import { AlertProvider } from '../overlays/alert.provider';
import { LoadingProvider } from '../overlays/loading.provider';
import { ChangesUnderWay } from './changes-under-way';
import { ProtectedOperation, SECOND_FACTOR, SECOND_FACTOR_CODE } from './second-factor';

/** Something that the customer asks the backend to do. */
export interface Change<T> {
  /** Asked first; anything but yes sends nothing. */
  ask?: Question;
  /** Fails by rejecting, or by resolving with an answer that holds a refusal. */
  send: () => Promise<T>;
  waitText?: string;
  /** For a change that the backend may want confirmed by a code; `send` then runs a second time. */
  secondFactor?: ProtectedOperation;
  /** Runs at the answer, before any notice: drop what is stale here. */
  onDone?: (answer: T) => unknown;
  /** Without a notice the screen itself shows what has changed. */
  done?: Notice | ((answer: T) => Notice | undefined);
  /** Has a default. A function that gives no notice has told the customer in its own way. */
  failed?: Notice | ((code: number | undefined, failure: unknown) => Notice | undefined);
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
const MAY_BE_DONE = '<p>No nos ha llegado la confirmación. Antes de repetirlo, comprueba si ya está hecho.</p>';
const CUT_OFF: Notice = {
  kind: 'warning',
  title: 'No hemos podido confirmarlo',
  message: 'Tu sesión ha caducado mientras lo enviábamos. Antes de repetirlo, comprueba si ya está hecho.',
};

/**
 * The one road of everything that costs money or alters a contract: question, spinner, second factor, notice, one
 * change at a time. With `once` it stays locked after a success, for what must not be ordered again.
 */
export function injectChange({ once = false } = {}): ChangeRoad {
  const alerts = inject(AlertProvider);
  const loading = inject(LoadingProvider);
  const requests = inject(HttpPendingRequestProvider);
  const underWay = inject(ChangesUnderWay);
  const secondFactor = inject(SECOND_FACTOR, { optional: true });
  const locked = signal(false);

  async function attempt<T>({ send, waitText, cutOff = CUT_OFF }: Change<T>): Promise<Outcome<T>> {
    const outcome = new Promise<Outcome<T>>((resolve) => {
      // The session has ended: the request says nothing more, and the way to the sign-in tells the customer.
      const cancelled = requests.allCancelled.pipe(take(1)).subscribe(() => resolve('dropped'));
      void new Promise<T>((sent) => sent(send()))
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
    const needsCode =
      outcome !== 'dropped' && 'failure' in outcome && errorCodeOf(outcome.failure) === SECOND_FACTOR_CODE;
    if (!needsCode || !change.secondFactor) return outcome;
    const step = await secondFactor?.().catch(() => undefined);
    if (!step) return outcome;
    return (await step.confirm(change.secondFactor)) ? attempt(change) : 'dropped';
  }

  async function tellFailure<T>({ failed = {} }: Change<T>, failure: unknown): Promise<void> {
    const notice = typeof failed === 'function' ? failed(errorCodeOf(failure), failure) : failed;
    if (!notice) return;
    const texts = notice.title || notice.message ? notice : { ...notice, title: FAILED_TITLE, message: FAILED_MESSAGE };
    const message = isUnanswered(failure) ? (texts.message ?? '') + MAY_BE_DONE : texts.message;
    await alerts.tell({ kind: 'error', ...texts, message });
  }

  async function run<T>(change: Change<T>): Promise<boolean> {
    if (locked()) return false;
    locked.set(true);
    let isDone = false;
    try {
      if (change.ask && !(await alerts.ask(change.ask))) return false;
      const outcome = await attemptWithCode(change);
      if (outcome === 'dropped') return false;
      if ('failure' in outcome) {
        await tellFailure(change, outcome.failure);
        return false;
      }
      isDone = true;
      change.onDone?.(outcome.answer);
      const notice = typeof change.done === 'function' ? change.done(outcome.answer) : change.done;
      if (notice) await alerts.tell({ kind: 'success', ...notice });
      return true;
    } finally {
      locked.set(once && isDone);
    }
  }

  return { locked: locked.asReadonly(), run };
}
