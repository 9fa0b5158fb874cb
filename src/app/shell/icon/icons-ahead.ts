/** A picture that nothing holds may be dropped again before it is shown. */
const held = new Map<string, HTMLImageElement>();

/**
 * Fetches and reads icons before an `app-icon` shows them. On a slow phone each one takes as long as a frame, and a
 * page's dozen would hold up its first moments.
 */
export function loadIconsAhead(paths: readonly string[]): void {
  for (const path of paths) {
    if (held.has(path)) continue;
    const picture = new Image();
    // A mask is fetched this way, and the browser would not take another copy for it.
    picture.crossOrigin = 'anonymous';
    picture.src = path;
    held.set(path, picture);
  }
}
