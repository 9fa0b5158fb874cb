import { Injectable, inject } from '@angular/core';
import { AnimationController } from '@ionic/angular/animation-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import { environment } from '@env';
import { take } from 'rxjs';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { HttpPendingRequestProvider } from '../http/http-pending-request.provider';
import { FocusMemory } from './focus-memory';

/** Keeps the spinner up between two that follow each other closely. */
const GAP = 80;

/** A spinner in its caller's hands. Several may be busy at once; the screen shows one. */
export class LoadingSpinner {
  constructor(
    public text: string | undefined,
    readonly duration: number,
  ) {}
}

/** The full-screen spinner. It ends with its work or with its time, so that no request can lock the customer out. */
@Injectable({ providedIn: 'root' })
export class LoadingProvider {
  private readonly controller = inject(LoadingController);
  private readonly animations = inject(AnimationController);
  private readonly requests = inject(HttpPendingRequestProvider);
  private readonly focus = inject(FocusMemory);
  /** The spinners that are busy, with the timers that end them; the last one's text is on screen. */
  private readonly busy = new Map<LoadingSpinner, ReturnType<typeof setTimeout> | undefined>();
  private readonly finished = new WeakSet<LoadingSpinner>();
  private element?: Promise<HTMLIonLoadingElement>;

  constructor() {
    // All requests are cancelled then, and who waits for one never hears of it.
    inject(EventBus).subscribe(AppEvents.loginCredentialsExpired, () =>
      [...this.busy.keys()].forEach((spinner) => this.dismissLoadingSpinner(spinner)),
    );
  }

  /**
   * Shows the spinner until a request has settled, however long its time-out, or the app has cancelled it. Work that
   * may never end, such as a plugin's, goes through `within`.
   */
  async during<T>(work: Promise<T>, text?: string): Promise<T> {
    const spinner = this.createAndPresentLoadingSpinner(text, Infinity);
    const cancelled = this.requests.allCancelled.pipe(take(1)).subscribe(() => this.dismissLoadingSpinner(spinner));
    try {
      return await work;
    } finally {
      cancelled.unsubscribe();
      this.dismissLoadingSpinner(spinner);
    }
  }

  createCustomLoadingSpinner(text?: string, durationMs?: number): LoadingSpinner {
    return new LoadingSpinner(text, durationMs || environment.loadingSpinnerDefaultTimeout);
  }

  createAndPresentLoadingSpinner(text?: string, durationMs?: number): LoadingSpinner {
    const spinner = this.createCustomLoadingSpinner(text, durationMs);
    this.presentLoadingSpinner(spinner);
    return spinner;
  }

  presentLoadingSpinner(spinner?: LoadingSpinner | null): void {
    if (!spinner || this.busy.has(spinner) || this.finished.has(spinner)) return;
    const hasEnd = Number.isFinite(spinner.duration);
    this.busy.set(
      spinner,
      hasEnd ? setTimeout(() => this.dismissLoadingSpinner(spinner), spinner.duration) : undefined,
    );
    void this.show();
  }

  /** Other words on the spinner that is up, such as how far the work has come. */
  say(text: string): void {
    const top = [...this.busy.keys()].at(-1);
    if (top) top.text = text;
    if (top) void this.show();
  }

  dismissLoadingSpinner(spinner?: LoadingSpinner | null): void {
    if (!spinner) return;
    this.finished.add(spinner);
    clearTimeout(this.busy.get(spinner));
    if (!this.busy.delete(spinner)) return;
    if (this.busy.size) void this.show();
    else setTimeout(() => void this.hide(), GAP);
  }

  private async show(): Promise<void> {
    this.element ??= this.build();
    const element = await this.element;
    const top = [...this.busy.keys()].at(-1);
    if (top) element.message = top.text;
  }

  private async hide(): Promise<void> {
    const shown = this.element;
    if (this.busy.size || !shown) return;
    this.element = undefined;
    const spinner = await shown;
    // By now a form may have led the customer to the field that is wrong: closing would put the keyboard away again.
    spinner.keyboardClose = false;
    await spinner.dismiss();
    this.focus.restore();
  }

  private async build(): Promise<HTMLIonLoadingElement> {
    const element = await this.controller.create({
      cssClass: 'app-spinner',
      spinner: 'circular',
      htmlAttributes: { 'aria-label': 'Cargando' },
      // The style sheet fades it in after a moment: a short wait shows nothing, and closing is immediate.
      enterAnimation: () => this.animations.create(),
      leaveAnimation: () => this.animations.create(),
    });
    // The framework would give the focus back to this page, though a modal or an alert has opened above it by then.
    const focused = document.activeElement;
    if (focused instanceof HTMLElement && focused.closest('.ion-page')) focused.blur();
    void element.present();
    return element;
  }
}
