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
  /** Asks again. What is on screen stays there until the answer comes. */
  reload(): Promise<void>;
}

export interface RestartableData<T> extends BlockData<T> {
  /** Asks another question, such as a new search: what is on screen makes way for the spinner at once. */
  restart(): Promise<void>;
}

interface BlockDataOptions<T> {
  /** Ask again each time that the customer comes back to the page, for figures that grow old. */
  onEntry?: boolean;
  /** Whoever changes it also writes the change into the value, which then needs no new answer. */
  isKeptCurrent?: boolean;
  isEmpty?: (value: T) => boolean;
  /** It asks many questions a few at a time, each with a time-out of its own, and may take minutes in all. */
  isLong?: boolean;
  /** What the session knows already: shown until the answer comes, so that no spinner flashes up for a moment. */
  known?: T;
}

/** After how long a request that says nothing, because it was cancelled, counts as failed. */
const GIVE_UP_AFTER = 45000;
/** The line that lost a change's answer is mostly back by the time that the customer has read of it. */
const BACK_IN_REACH_AFTER = 5000;

/**
 * The data that a block shows. An answer that a later request has overtaken is dropped. What was read before a change
 * may be untrue, and makes way for the spinner when the customer comes back to the page.
 */
export function blockData<T>(load: () => Promise<T>, options: BlockDataOptions<T> = {}): RestartableData<T> {
  const value = signal(options.known);
  const outcome = signal<'loading' | 'ready' | 'error'>(options.known === undefined ? 'loading' : 'ready');
  const changes = inject(ChangesUnderWay);
  const page = inject(BlockPage, { optional: true });
  let latest = 0;
  let isWaiting = false;
  /** How many changes had been made when the latest answer was asked for, and when the one on screen was. */
  let askedAfter = changes.made;
  let shownAfter = changes.made;
  let isRenewed = false;
  let isInDoubt = false;
  inject(DestroyRef).onDestroy(() => latest++);

  async function reload(): Promise<void> {
    const request = ++latest;
    isWaiting = true;
    const after = (askedAfter = changes.made);
    if (outcome() === 'error') outcome.set('loading');
    try {
      const loading = Promise.resolve().then(load);
      const answer = await (options.isLong ? loading : within(GIVE_UP_AFTER, loading));
      if (request !== latest) return;
      shownAfter = after;
      value.set(answer);
      outcome.set('ready');
      isInDoubt = false;
    } catch {
      if (request !== latest) return;
      // What was true before must not stand as current.
      if (!isInDoubt) value.set(undefined);
      outcome.set('error');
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

  /** The block comes into sight again. Tells whether it waits for what is true now. */
  function dropUntrue(): boolean {
    if (options.isKeptCurrent || shownAfter === changes.made) return false;
    makeWay();
    if (!isWaiting || askedAfter < changes.made) void reload();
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
  // After a lost answer the data in sight waits unseen for its confirmation, and with it what the customer has typed.
  const doubt = changes.doubt.subscribe(async () => {
    if (!page?.isOnTop && !options.isKeptCurrent) return;
    isInDoubt = true;
    outcome.set('loading');
    await reload();
    const request = latest;
    if (outcome() === 'error') setTimeout(() => request === latest && void reload(), BACK_IN_REACH_AFTER);
  });
  inject(DestroyRef).onDestroy(() => doubt.unsubscribe());
  // Blocks are created just before a picture is painted. An answer that was at hand would miss that one, and what
  // stands below the block would jump with the next.
  const app = inject(ApplicationRef);
  void reload().then(() => latest === 1 && app.tick());
  const listeners = [
    page?.on('entering', () => (isRenewed = dropUntrue())),
    page?.on('entered', () => {
      if (options.onEntry && !isWaiting && !isRenewed) void reload();
      isRenewed = false;
    }),
  ];
  inject(DestroyRef).onDestroy(() => listeners.forEach((stop) => stop?.()));
  // The page beneath a modal isn't entered when that closes.
  const host = inject<ElementRef<Node>>(ElementRef, { optional: true })?.nativeElement;
  onBusEvent(AppEvents.modalLeaving, (modal?: Node) => {
    if (page?.isOnTop && !modal?.contains(host ?? null)) dropUntrue();
  });
  return { value, state, reload, restart };
}

/** The data about a line, a parameter or a flow's record. None where that is missing: the block is then a lost step. */
export function blockDataAbout<Subject, T>(
  subject: Subject | undefined,
  load: (subject: Subject) => Promise<T>,
  options?: BlockDataOptions<T>,
): RestartableData<T> | undefined {
  return subject === undefined ? undefined : blockData(() => load(subject), options);
}
