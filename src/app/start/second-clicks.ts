const SLOWEST = 600;
const NEAR = 20;

/** All pages' bars count as one: whoever taps the way back again and again means each step. */
const surfaceOf = ({ target }: MouseEvent) =>
  target instanceof Element
    ? target.closest('page-bar')?.localName || target.closest('ion-alert, ion-modal, .ion-page')
    : null;

/** Many people click twice, and slowly. The second click isn't meant for what the first has opened in the same place. */
export function ignoreSecondClicks(): void {
  let first: MouseEvent | undefined;
  let surface: ReturnType<typeof surfaceOf>;
  const isSecond = (event: MouseEvent) =>
    !!first &&
    event.timeStamp - first.timeStamp < SLOWEST &&
    Math.hypot(event.clientX - first.clientX, event.clientY - first.clientY) < NEAR &&
    surfaceOf(event) !== surface;
  const take = (event: MouseEvent) => {
    // Keys and scripts click too, but nowhere.
    if (!event.detail) return;
    if (isSecond(event)) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else {
      first = event;
      surface = surfaceOf(event);
    }
  };
  addEventListener('click', take, { capture: true });
}
