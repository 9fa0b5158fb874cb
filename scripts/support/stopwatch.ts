import { clickLikePeople } from './click-like-people';

/** Runs in the page that is measured: there the browser itself knows when a finger and a frame came. */
export interface Stopwatch {
  /** Counts from the next tap to the end of the frame that shows the text in such an element. */
  start(place: string, text: string): void;
  /** Milliseconds, as soon as the text is there. */
  time: Promise<number>;
  /** How far the layout has jumped since the start. */
  shift: number;
}

declare global {
  interface Window {
    stopwatch: Stopwatch;
  }
}

const isShown = (place: string, text: string) =>
  [...document.querySelectorAll<HTMLElement>(place)].some(
    (element) =>
      element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
      element.innerText.replace(/\s+/g, ' ').includes(text),
  );

let tapped: number | undefined;
addEventListener('click', (event) => (tapped ??= event.timeStamp), { capture: true });
// After the listener above, which takes the real time.
clickLikePeople();

window.stopwatch = {
  start(place, text) {
    tapped = undefined;
    this.shift = 0;
    this.time = new Promise((resolve) => {
      const look = () => {
        if (isShown(place, text)) setTimeout(() => resolve(performance.now() - (tapped ?? 0)));
        else requestAnimationFrame(look);
      };
      look();
    });
  },
  time: Promise.resolve(0),
  shift: 0,
};

new PerformanceObserver((list) => {
  for (const entry of list.getEntries()) window.stopwatch.shift += (entry as unknown as { value: number }).value;
}).observe({ type: 'layout-shift', buffered: true });
