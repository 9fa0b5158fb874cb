/**
 * Reports wait until the screen has what it needs: they must not take its connections.
 * A page is given just the time in which it slides in, as its customer may leave it right after.
 */
const wait = (milliseconds: number) => () => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

export const pageIsUp = wait(700);
export const dashboardIsUp = wait(3000);
