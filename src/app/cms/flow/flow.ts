import { DestroyRef, Injectable, Signal, WritableSignal, computed, inject, signal } from '@angular/core';
import { ChangeDoubts } from '@app/shell/change/change-doubts';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { BrowserHistory } from '@app/shell/navigation/browser-history';
import { LineOnScreen, SessionState, isSameLine } from '@app/shell/session/session-state';
import { injectPage, onPageEntered } from '../block/block';
import { PageBound, PageExit, injectPlace } from '../navigation/page-exit';

/** A wizard, and the type of the one record that its steps share. */
export class FlowKind<R extends object> {
  declare private readonly record: R;

  /**
   * `anyLine` for a flow that isn't about the active line, or that changes it on its way. `about` then names what it is
   * about: an order for something else is no repetition.
   */
  constructor(readonly options: { anyLine?: boolean; about?(record: R): readonly string[] } = {}) {}
}

interface Running<R> {
  record: WritableSignal<R>;
  line: LineOnScreen;
  start?: PageBound;
  doubts: ChangeDoubts;
}

/** The flows that have begun. Blocks use `injectFlow`; a test may begin one here. */
@Injectable({ providedIn: 'root' })
export class Flows {
  private readonly session = inject(SessionState);
  private readonly running = new Map<object, Running<object>>();
  /** They outlive the flow: customers leave it after a lost answer, and begin again. */
  private doubts: { kind: object; about: Set<string>; doubts: ChangeDoubts }[] = [];

  constructor() {
    onBusEvent(AppEvents.changeSideMenuMode, (isSignedIn: boolean) => {
      if (!isSignedIn) this.doubts = [];
    });
  }

  begin<R extends object>(kind: FlowKind<R>, record: R, start?: PageBound): Running<R> {
    const line = this.session.activeLine();
    const flow = { record: signal(record), line, start, doubts: this.doubtsOf(kind, record, line) };
    this.running.set(kind, flow);
    return flow;
  }

  /** Nothing when a link or a message has led to another line since. */
  find<R extends object>(kind: FlowKind<R>): Running<R> | undefined {
    const flow = this.running.get(kind) as Running<R> | undefined;
    return flow && (kind.options.anyLine || isSameLine(flow.line, this.session.activeLine())) ? flow : undefined;
  }

  get any(): boolean {
    return this.running.size > 0;
  }

  haveBegunOn(page?: HTMLElement): boolean {
    return [...this.running.values()].some(({ start }) => start && page?.contains(start.element));
  }

  end<R extends object>(kind: FlowKind<R>, flow?: Running<R>): void {
    if (this.running.get(kind) === flow) this.running.delete(kind);
  }

  /** Those of an earlier flow of the kind that was about the same, in part at least, or else new ones. */
  private doubtsOf<R extends object>(kind: FlowKind<R>, record: R, line: LineOnScreen): ChangeDoubts {
    const ofLine = kind.options.anyLine ? '' : [line.profile, line.phoneNumber, line.service?.id].join();
    const about = kind.options.about?.(record) ?? [ofLine];
    const alike = this.doubts.filter((one) => one.kind === kind && about.some((it) => one.about.has(it)));
    let flow = alike.find(({ doubts }) => doubts.any) ?? alike[0];
    if (!flow) this.doubts.push((flow = { kind, about: new Set(), doubts: new ChangeDoubts() }));
    // Nothing was ordered for what had only been looked at.
    if (!flow.doubts.any) flow.about.clear();
    for (const it of about) flow.about.add(it);
    return flow.doubts;
  }
}

interface FlowStep<R> {
  /** Nothing on a step that was not reached through the flow: it then shows `app-step-lost` and no button. */
  readonly record: Signal<R | undefined>;
  /** This page is the first step. The record ends when the customer leaves it backwards. */
  begin(record: R): void;
  /** This page only leads into the flow, and stays. The record ends when the customer is back on it. */
  beginAbove(record: R): void;
  update(change: Partial<R>): void;
  /** Ends the record and takes the flow's pages off the stack, up to this one; a page that shows the result stays. */
  finish(options?: { keepThisPage?: boolean }): Promise<void>;
}

/**
 * A step's hold on its flow, taken once, when the step is created. Pages end with the session, and so do records. Who
 * steps back may choose anew: the browser's way forward doesn't lead to a step that was about the former choice.
 */
export function injectFlow<R extends object>(kind: FlowKind<R>): FlowStep<R> {
  const flows = inject(Flows);
  const exit = inject(PageExit);
  const history = inject(BrowserHistory);
  const place = injectPlace();
  const flow = signal(flows.find(kind));
  const isLaterStep = !!flow();
  if (isLaterStep) injectPage().isStep.set(true);
  const doubts = flow()?.doubts;
  if (doubts) inject(ChangeDoubts, { optional: true })?.shareWith(doubts);
  let begunHere: Running<R> | undefined;

  function begin(record: R, stays: boolean): void {
    begunHere = flows.begin(kind, record, { ...place, stays });
    flow.set(begunHere);
  }

  inject(DestroyRef).onDestroy(() => {
    if (begunHere) flows.end(kind, begunHere);
    if (isLaterStep) void history.closeWayForward();
  });
  onPageEntered(() => begunHere?.start?.stays && flows.end(kind, begunHere));

  return {
    record: computed(() => flow()?.record()),
    begin: (record) => begin(record, false),
    beginAbove: (record) => begin(record, true),
    update: (change) => flow()?.record.update((record) => ({ ...record, ...change })),
    finish: ({ keepThisPage } = {}) => {
      flows.end(kind, flow());
      return exit.remove(flow()?.start ?? place, { ...place, stays: keepThisPage });
    },
  };
}
