/** Hears when a page stack of the app begins to change. Gives what ends it. */
export function onPageChange(handler: () => void): () => void {
  // Caught on its way down, for it doesn't bubble.
  document.addEventListener('ionNavWillChange', handler, true);
  return () => document.removeEventListener('ionNavWillChange', handler, true);
}
