import { DestroyRef, Injectable, inject } from '@angular/core';
import { headingOf } from './page-heading';

const BLOCKING_OVERLAYS = 'ion-alert, ion-loading';
/** How soon after an overlay has closed a key is still meant for it, in ms. */
const HASTE = 300;
const SCROLLING_KEY = /^( |Page|Arrow[UD]|Home|End)/;
/** What moves. The framework keeps the taps from it, but not the keys. */
const MOVING = ':is(.ion-page, ion-modal)[style*="pointer-events: none"]';

type OverlayElement = HTMLElement & { presented?: boolean };

/** Whether the customer is at what a tag manager has put beside the app, such as a chat or the question about cookies. */
export function isBesideApp(): boolean {
  const place = document.activeElement ?? document.body;
  return place !== document.body && !place.closest('ion-app, new-version');
}

/**
 * Takes the focus along with the customer: to the heading of a page that opens, which tells screen readers of it, and
 * back to the control where it was once a page, a menu or an overlay above has closed, or to the heading if that is
 * gone. The framework leaves it behind, or returns it to a spinner that is gone.
 */
@Injectable({ providedIn: 'root' })
export class FocusMemory {
  /** What had the focus last, by page. */
  private readonly places = new WeakMap<Element, HTMLElement>();
  private isAppInUse = false;
  /** Whether the last tap gave its button no focus. */
  private isTapUnfocused = false;
  /** Where the key that is down was pressed. */
  private pressedOn?: EventTarget | null;
  private hasteEnds = 0;
  private readonly entered = new WeakSet<Element>();

  constructor() {
    for (const type of ['click', 'keydown'])
      document.addEventListener(type, () => (this.isAppInUse = true), { capture: true, once: true });
    const press = (event: KeyboardEvent) => this.press(event);
    document.addEventListener('keydown', press, true);
    inject(DestroyRef).onDestroy(() => document.removeEventListener('keydown', press, true));
    document.addEventListener('focusin', ({ target }) => {
      const page = target instanceof HTMLElement && target.closest('.ion-page');
      // What scrolls has it only for the sake of the keys.
      if (page && !target.matches('ion-content')) this.places.set(page, target);
    });
    // Safari gives no focus to a button that is tapped. Without this it would go back to a field, and raise the keyboard.
    document.addEventListener(
      'click',
      ({ target }) => {
        const control = target instanceof Element && target.closest<HTMLElement>('button, a, input:not([hidden])');
        const page = control && control.closest('.ion-page');
        // Who sends a form by the Enter key is still in its field.
        if (!page || page.contains(document.activeElement)) return;
        this.places.set(page, control);
        this.isTapUnfocused = true;
      },
      true,
    );
    // Caught on its way down, for it doesn't bubble.
    document.addEventListener('ionViewDidEnter', ({ target }) => this.enter(target as HTMLElement), true);
    document.addEventListener('ionViewDidLeave', ({ target }) => this.entered.delete(target as Element), true);
    for (const type of ['ionAlertWillPresent', 'ionAlertWillDismiss']) document.addEventListener(type, coverModals);
  }

  returnAfter(closed: Promise<unknown>): void {
    void closed.then(() => {
      this.hasteEnds = performance.now() + HASTE;
      this.restore();
    });
  }

  /** Gives the focus back to the page on top. */
  restore(): void {
    showPages();
    const pages = document.querySelectorAll<HTMLElement>('.ion-page:not(.ion-page-hidden)');
    if (pages.length) void this.focusOn(pages[pages.length - 1]);
  }

  private async focusOn(page: HTMLElement): Promise<void> {
    if (isBesideApp()) return;
    if (!this.places.get(page)?.isConnected) {
      // Who has only just started the app reads it from the top.
      if (!this.isAppInUse) return;
      const heading = await headingOf(page);
      heading.tabIndex = -1;
      if (!this.places.get(page)?.isConnected) this.places.set(page, heading);
    }
    if (!page.isConnected || page.matches('.ion-page-hidden') || page.contains(document.activeElement)) return;
    const place = this.places.get(page);
    if (!place || document.querySelector(BLOCKING_OVERLAYS)) return;
    // Controls rest while their change is under way. Who has gone elsewhere by then stays there.
    if (place.matches(':disabled'))
      return whenEnabled(place, () => document.activeElement?.contains(page) && void this.focusOn(page));
    // After such a tap Safari would frame it, as for who works by keyboard.
    place.focus({ preventScroll: true, ...(this.isTapUnfocused && { focusVisible: false }) });
  }

  private enter(page: HTMLElement): void {
    this.entered.add(page);
    void this.focusOn(page);
  }

  /** Who is quick types into a page that is still on its way in. */
  private isLeaving(place: EventTarget | null): boolean {
    const moving = place instanceof Element && place.closest(MOVING);
    return !!moving && (moving.matches('ion-modal') || this.entered.has(moving));
  }

  /** Who holds the key on a notice's button, or presses it twice, would make the same change again, or undo it. */
  private press(event: KeyboardEvent): void {
    this.isTapUnfocused = false;
    if (!event.repeat) this.pressedOn = event.target;
    if (SCROLLING_KEY.test(event.key)) scrollBelow(event.target);
    // Who has gone on from there means the next control.
    if (event.key === 'Tab') this.hasteEnds = 0;
    const isMeantForNotice = event.target !== this.pressedOn || performance.now() < this.hasteEnds;
    // In a text a blank is a letter, but Enter sends its form.
    const isOnControl = event.target instanceof Element && event.target.matches('button, a, [type=checkbox]');
    const isPress = event.key === 'Enter' || (event.key === ' ' && isOnControl);
    if (!isPress || !(isMeantForNotice || this.isLeaving(event.target))) return;
    event.preventDefault();
    // Some fields send by themselves.
    event.stopPropagation();
  }
}

function whenEnabled(control: HTMLElement, act: () => void): void {
  const rest = new MutationObserver(() => {
    rest.disconnect();
    act();
  });
  rest.observe(control, { attributeFilter: ['disabled'] });
}

/** A page that opens gives the focus to its heading, above what scrolls: the keys would do nothing. */
function scrollBelow(heading: EventTarget | null): void {
  if (!(heading instanceof Element) || !heading.matches('h1:not(ion-content *)')) return;
  const content = heading.closest('.ion-page')?.querySelector('ion-content');
  const scroller = content?.shadowRoot?.querySelector<HTMLElement>('.inner-scroll');
  if (!scroller) return;
  scroller.tabIndex = -1;
  scroller.style.outline = 'none';
  // Without a role a screen reader would read out the whole page.
  scroller.setAttribute('role', 'group');
  scroller.focus({ preventScroll: true });
  // Or each tap on the page's ground would give it the focus, and Tab wouldn't where the page has no controls.
  scroller.onblur = scroller.onpointerdown = () => document.hasFocus() && scroller.removeAttribute('tabindex');
}

/** What lies beneath an alert can't be reached, but for a pop-up. The framework sees to that for pages alone. */
function coverModals(): void {
  let isCovered = false;
  const overlays = document.querySelectorAll<OverlayElement>('ion-modal, ion-alert:not(.custom-nba-info)');
  for (const overlay of [...overlays].reverse())
    if (overlay.matches('ion-modal')) overlay.inert = isCovered;
    else isCovered ||= !!overlay.presented;
}

/** Of two overlays that close one over the other, the framework leaves the pages hidden from screen readers. */
function showPages(): void {
  const overlays = document.querySelectorAll<OverlayElement>(`ion-modal, ${BLOCKING_OVERLAYS}`);
  if ([...overlays].some(({ presented }) => presented)) return;
  document.getElementById('ion-view-container-root')?.removeAttribute('aria-hidden');
  document.body.classList.remove('backdrop-no-scroll');
}
