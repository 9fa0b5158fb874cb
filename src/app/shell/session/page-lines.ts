import { Injectable, inject } from '@angular/core';
import { AppEvents } from '../events/app-events';
import { EventBus } from '../events/event-bus';
import { LineOnScreen, SessionState, isSameLine } from './session-state';

/** Makes a line the active one for the page that is about it, which is no choice of the customer's. */
@Injectable({ providedIn: 'root' })
export class PageLines {
  private readonly session = inject(SessionState);
  private readonly bus = inject(EventBus);

  show(line: LineOnScreen): void {
    if (isSameLine(line, this.session.activeLine())) return;
    this.session.activeLine.set(line);
    this.bus.publish(AppEvents.changeAppActiveService, true);
  }
}
