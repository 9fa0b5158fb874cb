import { Injectable } from '@angular/core';
import { readRecord } from '../json/read-json';

/** A browser that has no entry to go back to never answers. A slow one does, and its late answer would close a modal. */
const STEP_TIMEOUT = 5000;

/** Hears the browser's answer to the step back that is under way. */
let onAnswer: ((event?: PopStateEvent) => void) | undefined;

// Added while the app loads, so that it comes before every other listener and can keep an answer from them.
window.addEventListener('popstate', (event) => onAnswer?.(event));

const placeOf = (state: unknown): number | undefined => readRecord(state)['place'];

/**
 * Where the first page stands. After a reload the entries of before lie beneath. So they do in a tab that was restored or
 * copied, but a step back to one of those would load the app anew, and end the session.
 */
function findFirst(): number {
  const [start] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return readRecord(history.state)[start?.type === 'reload' ? 'first' : 'place'] ?? 0;
}

/**
 * The browser's history entries of the app: one for each page above the first and for each open modal. The
 * browser goes back some time after it is asked, and swallows a second request made meanwhile: changes are
 * made one after the other.
 */
@Injectable({ providedIn: 'root' })
export class BrowserHistory {
  /** How many entries of the app lie beneath the current one. The entries know it too, for after a reload. */
  place = placeOf(history.state) ?? 0;
  /** Those beneath this place are of an earlier start, and their pages are gone. */
  private first = findFirst();
  private address = '';
  private changes: Promise<void> = Promise.resolve();
  private waiting = 0;
  /** The places whose entries are those of pages that were closed for good. */
  private closed: { from: number; until: number }[] = [];
  /** The frames of pages, by the place of the page's entry. */
  private readonly frames = new Map<number, HTMLIFrameElement>();

  constructor() {
    this.replace(location.href);
  }

  /** How many entries above that of the first page. */
  get depth(): number {
    return this.place - this.first;
  }

  /**
   * Runs a change as soon as no step back is under way: it would land on the wrong entry. Browsers refuse entries
   * when there were too many of late; the app goes on without.
   */
  change(make: () => void | Promise<void>): Promise<void> {
    this.waiting++;
    this.changes = this.changes
      .then(make)
      .catch(() => undefined)
      .finally(() => this.waiting--);
    return this.changes;
  }

  /** An entry for a modal, under the address of the page beneath it. */
  addEntry(): void {
    if (this.waiting) void this.change(() => this.push());
    else this.push();
  }

  /**
   * What lies ahead is a flow that has ended, say: the way forward is not to open it again. That of a page which has
   * left from beneath others begins as many entries earlier.
   */
  closeWayForward(pagesAbove = 0): Promise<void> {
    return this.change(() => void this.closed.push({ from: this.place + 1 - pagesAbove, until: Infinity }));
  }

  /** Whether a step to the entry of this state would go that way. An address that was entered is a new entry. */
  isClosed(state: unknown): boolean {
    const place = placeOf(state);
    return place !== undefined && this.closed.some(({ from, until }) => from <= place && place < until);
  }

  /** Each further document in this frame adds an entry above the current one, and those outlive the frame. */
  noteFrame(frame: HTMLIFrameElement): void {
    this.frames.set(this.place, frame);
  }

  /** One step back, which the app answers by closing the top modal. */
  stepBack(): Promise<void> {
    return this.change(() => this.goBack(false));
  }

  /** Takes away the top entry, whose modal or page is gone already; the rest of the app doesn't hear of it. */
  dropEntry(): Promise<void> {
    return this.change(() => this.goBack(true));
  }

  /**
   * Follows the customer to another entry and tells how many steps back that was: fewer than none when they went
   * forward or entered an address, which makes a new entry.
   */
  follow(state: unknown): number {
    // The address that is there already, entered again, only replaces the entry.
    const entered = location.href === this.address ? this.place : this.place + 1;
    const place = placeOf(state) ?? entered;
    const steps = this.place - Math.max(place, this.first);
    const isBeneath = place < this.first;
    const isOneBack = this.place - place === 1;
    this.place = place;
    this.first = Math.min(place, this.first);
    this.replace(isBeneath ? this.address : location.href);
    // Who steps back from the first page leaves the app. Where nothing lies beneath, that page stays. So it does for who
    // chose an old page from the browser's list.
    if (isBeneath && isOneBack) history.back();
    return steps;
  }

  /** Whether a step to the entry of this state leads past others. */
  isLongWayBack(state: unknown): boolean {
    return this.place - (placeOf(state) ?? this.place) > 1;
  }

  /** The browser asks nobody before it goes back: this makes the entries anew. Tells whether the step was one back. */
  undoStepBack(state: unknown): boolean {
    const { place, address } = this;
    const reached = placeOf(state) ?? place;
    if (reached >= place) return false;
    this.place = reached;
    while (this.place < place) this.push(address);
    return true;
  }

  // What follows is for changes that are under way.

  push(address?: string): void {
    this.place++;
    this.add(address);
    // It has taken the place of all that was ahead.
    this.closed = this.closed
      .map(({ from, until }) => ({ from, until: Math.min(until, this.place) }))
      .filter(({ from, until }) => from < until);
    this.frames.delete(this.place);
    this.address = location.href;
  }

  replace(address: string): void {
    history.replaceState({ place: this.place, first: this.first }, '', address);
    this.address = location.href;
  }

  goBack(silent: boolean): Promise<void> {
    // Beneath the first entry lies the site from which the customer came.
    if (this.depth <= 0) return Promise.resolve();
    const hadFrame = this.dropFrame();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const step = () => {
      clearTimeout(timer);
      timer = setTimeout(() => onAnswer?.(), STEP_TIMEOUT);
      if (hadFrame) this.stepOverFrameEntry();
      else history.back();
    };
    return new Promise((resolve) => {
      let entered = '';
      onAnswer = (event) => {
        // No entry of the app: an address was entered just now. It has its turn after this step.
        if (event && placeOf(event.state) === undefined) {
          entered = location.href;
          return event.stopImmediatePropagation();
        }
        if (hadFrame && event && placeOf(event.state) === this.place) {
          event.stopImmediatePropagation();
          return step();
        }
        onAnswer = undefined;
        clearTimeout(timer);
        if (entered) setTimeout(() => location.assign(entered));
        if (silent && event) {
          event.stopImmediatePropagation();
          this.place = placeOf(history.state) ?? this.place;
          // A hurried second step may have led beneath the first page.
          this.first = Math.min(this.place, this.first);
          this.address = location.href;
        }
        resolve();
      };
      step();
    });
  }

  /** The frame of a page that is leaving would load its earlier documents again on the way back. */
  private dropFrame(): boolean {
    this.frames.get(this.place)?.remove();
    return this.frames.delete(this.place);
  }

  /**
   * Nobody can count a frame's entries: some browsers drop them with the frame, a moment later. Nor does the browser say
   * anything of a step from one to the next. It does answer a step that starts from an entry of the app's own, so each
   * one does.
   */
  private stepOverFrameEntry(): void {
    this.add();
    history.go(-2);
  }

  private add(address?: string): void {
    history.pushState({ place: this.place, first: this.first }, '', address);
  }
}
