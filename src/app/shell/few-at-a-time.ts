import { isUnanswered } from './http/refusal';
import { pause } from './pause';

/** One less than the connections that a browser opens to the backend. */
const AT_ONCE = 5;

/**
 * Does the work for each item, a few at a time. Of hundreds of requests sent in one moment, the last would spend their
 * time-outs waiting for a connection. The results have the order of the items; `onProgress` hears how many there are.
 */
export async function fewAtATime<T, R>(
  items: readonly T[],
  work: (item: T) => Promise<R>,
  onProgress?: (done: number) => void,
): Promise<R[]> {
  const results: R[] = [];
  const waiting = items.entries();
  let done = 0;
  const takeTurns = async () => {
    for (const [index, item] of waiting) {
      results[index] = await work(item);
      onProgress?.(++done);
    }
  };
  await Promise.all(Array.from({ length: AT_ONCE }, takeTurns));
  return results;
}

/** After so many time-outs in a row the backend is taken for silent. */
const PATIENCE = 3;
/** Requests that were sent together run out of time together. */
const MOMENT = 200;

/** What became of the work for one item. */
export type Attempt<R> = { answer: R } | { failure: unknown } | 'not tried';

export const answerOf = <R>(attempt: Attempt<R>): R | undefined =>
  typeof attempt === 'object' && 'answer' in attempt ? attempt.answer : undefined;

/**
 * As `fewAtATime`, for work that may fail. When the backend is silent, the rest is not tried: hundreds of time-outs one
 * after the other would keep the customer for minutes, and tell them no more. Nor is it once `isOver` says so.
 */
export async function tryFewAtATime<T, R>(
  items: readonly T[],
  work: (item: T) => Promise<R>,
  onProgress?: (done: number) => void,
  isOver = () => false,
): Promise<Attempt<R>[]> {
  let answers = 0;
  let silences = 0;
  const attempt = async (item: T): Promise<Attempt<R>> => {
    if (silences && silences < PATIENCE) await pause(MOMENT);
    if (silences >= PATIENCE || isOver()) return 'not tried';
    const before = answers;
    let outcome: Attempt<R>;
    try {
      outcome = { answer: await work(item) };
    } catch (failure) {
      outcome = { failure };
      // One slow item among others that are answered is no silence.
      if (isUnanswered(failure)) {
        if (answers === before) silences++;
        return outcome;
      }
    }
    answers++;
    silences = 0;
    return outcome;
  };
  return fewAtATime(items, attempt, onProgress);
}
