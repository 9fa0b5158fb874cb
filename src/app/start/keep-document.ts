import { openExternally } from '@app/shell/native/system-browser';

/** The link that was tapped, unless it only leads to another place of the same document. */
function tappedLink(event: Event): HTMLAnchorElement | undefined {
  const isLink = (target: EventTarget) => target instanceof Element && target.matches('a[href], area[href]');
  const link = event.composedPath().find(isLink) as HTMLAnchorElement | undefined;
  const here = location.href.split('#')[0];
  return link?.href.startsWith?.(`${here}#`) ? undefined : link;
}

/**
 * No link puts another document in the app's place, which on a phone would leave no way back. Who follows links in a
 * way of their own keeps the tap from rising any further; the address of any other opens outside the app.
 */
export function keepDocument(): void {
  addEventListener('click', (event) => tappedLink(event) && event.preventDefault(), { capture: true });
  addEventListener('click', (event) => {
    const address = tappedLink(event)?.getAttribute('href');
    if (address) openExternally(address);
  });
  // Neither does a form of an editor's text.
  addEventListener('submit', (event) => {
    const form = event.target;
    if (!(form instanceof HTMLFormElement) || form.method === 'dialog') return;
    // What goes to a frame or to a new tab may do so.
    if (form.target && !/^_(self|parent|top)$/i.test(form.target)) return;
    if (form.hasAttribute('action')) form.target = '_blank';
    else event.preventDefault();
  });
}
