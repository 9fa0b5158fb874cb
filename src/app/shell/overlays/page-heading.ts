/** The heading of a page, or of the first page within an element. Some pages get it with a block, a moment later. */
export function headingOf(element: HTMLElement): Promise<HTMLElement> {
  return new Promise((resolve) => {
    const look = () => {
      const heading = element.querySelector('h1');
      if (!heading) return;
      changes.disconnect();
      resolve(heading);
    };
    const changes = new MutationObserver(look);
    changes.observe(element, { childList: true, subtree: true });
    look();
  });
}
