import { ApplicationRef, DestroyRef, ElementRef, Signal, computed, inject, signal } from '@angular/core';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { within } from '@app/shell/within';
import { BlockPage } from './block';

type BlockState = 'loading' | 'ready' | 'empty' | 'error';

export interface BlockData<T> {
  readonly value: Signal<T | undefined>;
  readonly state: Signal<BlockState>;
  /** It is read again because of a change: a failure then says nothing of the change, nor invites to make it again. */
  readonly isAfterChange?: Signal<boolean>;
  /** Asks again. What is on screen stays there until the answer comes. */
  reload(): Promise<void>;
}

export interface RestartableData<T> extends BlockData<T> {
  /** Asks another question, such as a new search: what is on screen makes way for the spinner at once. */
  restart(): Promise<void>;
}

export interface BlockDataOptions<T> {
  /** Ask again each time that the customer comes back to the page, for figures that grow old, and after changes. */
  onEntry?: boolean;
  /**
   * For what customers' own changes alter, such as offers, orders and bills: ask again after one, on the way back or,
   * where the answer was lost, at once. What the change writes into the screen itself needs it only after lost answers.
   * Never for what the customer fills in or has chosen from: that would go with it. All three ask again when the customer
   * is back after hours, or others have changed something, without a spinner; for what no change alters, such as usage,
   * that is all.
   */
  rereadAfter?: 'changes' | 'lostAnswers' | 'absences';
  /** A notice, say, or the way out. Not after a read that the customer hasn't asked for, so `load` itself does neither. */
  onFailure?: (failure: unknown) => void;
  isEmpty?: (value: T) => boolean;
  /** It asks many questions, each with a time-out of its own, or waits for the customer, and may take minutes in all. */
  isLong?: boolean;
  /** What the session knows already: shown until the answer comes, so that no spinner flashes up for a moment. */
  known?: T;
}

/** After how long a request that says nothing, because it was cancelled, counts as failed. */
const GIVE_UP_AFTER = 45000;

/** The data that a block shows, which stays as it is. An answer that a later request has overtaken is dropped. */
export function blockData<T>(load: () => Promise<T>, options: BlockDataOptions<T> = {}): RestartableData<T> {
  const value = signal(options.known);
  const outcome = signal<'loading' | 'ready' | 'error'>(options.known === undefined ? 'loading' : 'ready');
  const changes = inject(ChangesUnderWay);
  const page = inject(BlockPage, { optional: true });
  const isAfterChange = signal(false);
  const rereadAfter = options.onEntry ? 'changes' : options.rereadAfter;
  const countChanges = () => {
    if (rereadAfter === 'absences') return 0;
    return rereadAfter === 'changes' ? changes.made : changes.lost;
  };
  let latest = 0;
  let isWaiting = false;
  /** How many changes there had been when the latest answer was asked for, and when the one on screen was. */
  let askedAfter = countChanges();
  let shownAfter = askedAfter;
  let isRenewed = false;
  /** Hours have passed since. It stays on screen until the new answer is there. */
  let isOld = false;
  inject(DestroyRef).onDestroy(() => latest++);

  const reload = () => ask();

  async function ask(isByItself = false): Promise<void> {
    const request = ++latest;
    isWaiting = true;
    const after = (askedAfter = countChanges());
    const { made } = changes;
    if (outcome() === 'error' && !isByItself) outcome.set('loading');
    const isQuiet = () => isByItself && isOld && outcome() === 'ready';
    // What a change or a page above has written into the screen meanwhile is newer than what nobody asked for.
    const isOvertaken = async () => {
      await changes.allClosed();
      return changes.made !== made || page?.isOnTop === false;
    };
    try {
      const loading = Promise.resolve().then(load);
      const answer = await (options.isLong ? loading : within(GIVE_UP_AFTER, loading));
      if ((isQuiet() && (await isOvertaken())) || request !== latest) return;
      shownAfter = after;
      isOld = false;
      value.set(answer);
      outcome.set('ready');
      isAfterChange.set(false);
    } catch (failure) {
      if ((isQuiet() && (!options.onEntry || (await isOvertaken()))) || request !== latest) return;
      // What was true before must not stand as current.
      value.set(undefined);
      outcome.set('error');
      if (!isByItself) options.onFailure?.(failure);
    } finally {
      if (request === latest) isWaiting = false;
    }
  }

  function makeWay(): void {
    value.set(undefined);
    outcome.set('loading');
  }

  function restart(): Promise<void> {
    makeWay();
    return reload();
  }

  /** What was read before a change makes way for the spinner. Tells whether it does. */
  function dropUntrue(): boolean {
    if (!rereadAfter || shownAfter === countChanges()) return false;
    makeWay();
    isAfterChange.set(true);
    if (!isWaiting || askedAfter < countChanges()) void ask(true);
    return true;
  }

  const state = computed<BlockState>(() => {
    const current = value();
    const isEmpty = outcome() === 'ready' && current !== undefined && options.isEmpty?.(current);
    return isEmpty ? 'empty' : outcome();
  });
  // A former customer's choice of account cancels all requests, and those who wait for them hear nothing.
  onBusEvent(AppEvents.refreshDashboardBaja, () => {
    if (isWaiting) void reload();
  });
  const lostAnswers = changes.answerLost.subscribe(() => page?.isOnTop && dropUntrue());
  inject(DestroyRef).onDestroy(() => lostAnswers.unsubscribe());
  // Blocks are created just before a picture is painted. An answer that was at hand would miss that one, and what
  // stands below the block would jump with the next.
  const app = inject(ApplicationRef);
  void reload().then(() => latest === 1 && app.tick());
  const listeners = [
    page?.on('entering', () => (isRenewed = dropUntrue())),
    page?.on('entered', () => {
      if ((options.onEntry || isOld) && !isWaiting && !isRenewed) void ask(true);
      isRenewed = false;
    }),
    page?.on('connected', () => options.onEntry && outcome() === 'error' && void ask(true)),
  ];
  inject(DestroyRef).onDestroy(() => listeners.forEach((stop) => stop?.()));
  onBusEvent(AppEvents.customerIsBack, (mayRead: boolean) => {
    isOld = !!rereadAfter;
    if (isOld && mayRead && page?.isOnTop) void ask(true);
  });
  // The page beneath a modal isn't entered when that closes.
  const host = inject<ElementRef<Node>>(ElementRef, { optional: true })?.nativeElement;
  onBusEvent(AppEvents.modalLeaving, (modal?: Node) => {
    if (page?.isOnTop && !modal?.contains(host ?? null)) dropUntrue();
  });
  return { value, state, isAfterChange: isAfterChange.asReadonly(), reload, restart };
}

/** The data about a line, a parameter or a flow's record. None where that is missing: the block is then a lost step. */
export function blockDataAbout<Subject, T>(
  subject: Subject | undefined,
  load: (subject: Subject) => Promise<T>,
  options?: BlockDataOptions<T>,
): RestartableData<T> | undefined {
  return subject === undefined ? undefined : blockData(() => load(subject), options);
}
