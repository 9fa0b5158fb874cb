import { DestroyRef, Injectable, inject } from '@angular/core';
import { pagesAboutTheLine } from '@app/cms/page/page-looks';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus, onBusEvent } from '@app/shell/events/event-bus';
import { ResourceClient } from '@app/shell/http/resource-client';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { SessionState } from '@app/shell/session/session-state';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { SessionDataProvider } from './session-data.provider';

const LONG = 3_600_000;
/** Whose first line is still on its way looks again and again whether it has come. */
const LONG_WITHOUT_LINES = 60_000;
/** Within a call or a chat an agent may have changed the line that the customer looks at. */
const OLD = 600_000;

const textFields = 'textarea, input:not([type=checkbox], [type=radio])';

/**
 * A phone's session lasts for days, in which agents, shops and other people change the customer's data. Who comes back
 * after an hour or more begins anew: with all that the app had kept, and with the page on screen.
 */
@Injectable({ providedIn: 'root' })
export class LongAbsence {
  private readonly session = inject(SessionState);
  private readonly resources = inject(ResourceClient);
  private readonly sessionData = inject(SessionDataProvider);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly changes = inject(ChangesUnderWay);
  private readonly leaveQuestion = inject(LeaveQuestion);
  private readonly modals = inject(ModalProvider);
  private readonly bus = inject(EventBus);
  private leftAt?: number;
  /** The network may come later than the customer. */
  private isWaiting = false;
  /** How many changes had been made when the customer last typed in a field: the next may have sent what stands there. */
  private readonly typed = new WeakMap<EventTarget, number>();

  constructor() {
    const ended = new AbortController();
    inject(DestroyRef).onDestroy(() => ended.abort());
    // Before the page on screen hears of it, which may ask for its figures at once.
    addEventListener('visibilitychange', () => this.onMove(), { capture: true, signal: ended.signal });
    const note = ({ target }: Event) => target && this.typed.set(target, this.changes.made);
    addEventListener('input', note, { capture: true, signal: ended.signal });
    addEventListener('online', () => this.isWaiting && void this.beginAnew(), { signal: ended.signal });
    onBusEvent(AppEvents.cmsContentPageViewDidEnter, (pageId: string) => {
      if (pagesAboutTheLine.has(pageId) && this.customerView.age >= OLD) void this.lookForChanges();
    });
  }

  /** Others may just have changed something. Nobody waits for it, and where nothing is different nothing is read again. */
  async lookForChanges(): Promise<void> {
    if (!this.session.signedIn()) return;
    const isChanged = await this.customerView.findChanges().catch(() => false);
    if (!isChanged || !this.session.signedIn()) return;
    this.resources.forgetAnswers();
    this.bus.publish(AppEvents.customerIsBack, !this.isBusy());
  }

  /**
   * Text of the customer's own, which ends with its page. What the app has filled in by itself comes back, as does a field
   * with `data-kept`, and what became of a change that was on its way is told by itself.
   */
  get hasUnsentText(): boolean {
    const fields = document.querySelectorAll<HTMLInputElement>(`:is(${textFields}):not([data-kept])`);
    return (
      !this.changes.isCutOff && [...fields].some((field) => field.value && this.typed.get(field) === this.changes.made)
    );
  }

  private onMove(): void {
    if (document.visibilityState === 'hidden') this.leftAt ??= Date.now();
    else {
      const long = this.session.hasLines() ? LONG : LONG_WITHOUT_LINES;
      const isLong = Date.now() - (this.leftAt ?? Infinity) >= long;
      this.leftAt = undefined;
      if (isLong) void this.beginAnew();
    }
  }

  private async beginAnew(): Promise<void> {
    if (!this.session.signedIn()) return;
    this.resources.forgetAnswers();
    // The editors' pages, which are kept too, are others for who has a line.
    if (!this.session.hasLines()) this.resources.cleanAll('');
    this.sessionData.cleanOfferings();
    const isThere = await this.customerView.renew({ isByItself: true }).then(
      () => true,
      () => false,
    );
    // The next screen asks, and finds out if the session has ended.
    if (!isThere) this.customerView.clean();
    this.isWaiting = !isThere;
    this.bus.publish(AppEvents.customerIsBack, isThere && !this.isBusy());
  }

  /** The customer is in the middle of something, and what is on screen stays. */
  private isBusy(): boolean {
    const fields = document.querySelectorAll<HTMLInputElement>(`:is(${textFields}):not(.ion-page-hidden *)`);
    return (
      this.changes.any ||
      this.leaveQuestion.isOpen ||
      this.modals.getModalStackLenght() > 0 ||
      [...fields].some(({ value }) => value)
    );
  }
}
