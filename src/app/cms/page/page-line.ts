import { ElementRef, Signal, inject, signal } from '@angular/core';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { CmsProfile } from '@app/shell/session/line-profile';
import { PageLines } from '@app/shell/session/page-lines';
import { LineOnScreen, SessionState } from '@app/shell/session/session-state';
import { BlockPage } from '../block/block';
import { NavigationProvider } from '../navigation/navigation.provider';

/**
 * The line that a page is about until it closes: the one that is active when it opens. Whatever a page or a modal above
 * it was about, it is active again when the customer comes back. `follows` tells whether one that the customer chooses
 * takes its place. A page that opened without a line, to choose one, stays without.
 */
export function injectPageLine(page: BlockPage, follows: () => boolean): Signal<LineOnScreen> {
  const session = inject(SessionState);
  const lines = inject(PageLines);
  const navigation = inject(NavigationProvider);
  const element = inject<ElementRef<Node>>(ElementRef).nativeElement;
  const line = signal(session.activeLine());

  function comeBack(): void {
    if (session.signedIn() && line().profile !== CmsProfile.DEFAULT) lines.show(line());
  }

  onBusEvent(AppEvents.changeAppActiveService, (isOfPage = false) => {
    if (!isOfPage && follows()) line.set(session.activeLine());
  });
  page.on('entering', comeBack);
  // The page beneath a modal isn't entered when that closes. A link may lead on to another line's page just then.
  onBusEvent(AppEvents.modalLeaving, (modal?: Node) => {
    if (page.isOnTop && !modal?.contains(element) && !navigation.isOpening(page.stack)) comeBack();
  });
  return line.asReadonly();
}
