const SLOWEST = 600;
const NEAR = 20;

const surfaceOf = (event: MouseEvent) =>
  event.target instanceof Element ? event.target.closest('ion-alert, ion-modal, .ion-page') : null;

/** Many people click twice, and slowly. The second click isn't meant for what the first has opened in the same place. */
export function ignoreSecondClicks(): void {
  let first: MouseEvent | undefined;
  let surface: Element | null;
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
