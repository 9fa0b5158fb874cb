import type { IonNav } from '@ionic/angular';

/** The stack of pages that a screen stands in: the app's own, or that of the modal around it. */
export type PageStack = IonNav;

/** A page on a stack, as the stack itself knows it. */
export type StackedPage = NonNullable<Awaited<ReturnType<PageStack['getActive']>>>;

/** All pages of a stack, the root first. A page that is leaving is among them until it has left the screen. */
export async function pagesOf(stack: PageStack): Promise<StackedPage[]> {
  const pages: StackedPage[] = [];
  for (let page = await stack.getByIndex(0); page; page = await stack.getByIndex(pages.length)) pages.push(page);
  return pages;
}

/** The last one that could open by itself. Beneath a step that is the page on which its flow began, or the list it is from. */
export const lastBeginning = (pages: readonly StackedPage[]): StackedPage | undefined =>
  pages.filter(({ element }) => !element?.matches('[data-step]')).at(-1);
