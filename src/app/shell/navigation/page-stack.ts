import type { IonNav } from '@ionic/angular';

/** The stack of pages that a screen stands in: the app's own, or that of the modal around it. */
export type PageStack = IonNav;

/** A page on a stack, as the stack itself knows it. */
export type StackedPage = NonNullable<Awaited<ReturnType<PageStack['getActive']>>>;

/** The latest page to come on screen, by the element of its stack. */
const latest = new WeakMap<Element, Element>();

// Caught on its way down, for it doesn't bubble, and before the page itself hears of it.
document.addEventListener(
  'ionViewWillEnter',
  ({ target }) => {
    if (target instanceof Element && target.parentElement) latest.set(target.parentElement, target);
  },
  true,
);

/** All pages of a stack, the root first. One that is leaving is no longer among them, though the stack still holds it. */
export async function pagesOf(stack: PageStack): Promise<StackedPage[]> {
  const pages: StackedPage[] = [];
  for (let page = await stack.getByIndex(0); page; page = await stack.getByIndex(pages.length)) pages.push(page);
  const top = pages.findIndex(({ element }) => element?.parentElement && latest.get(element.parentElement) === element);
  return top < 0 ? pages : pages.slice(0, top + 1);
}
