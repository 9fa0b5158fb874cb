/** Reports wait until the screen has what it needs: they must not take its connections. */
const wait = (milliseconds: number) => () => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** The page has slid in and stands in the address, and its customer cannot have left it yet. */
export const pageIsUp = wait(250);
export const pageHasItsData = wait(450);
export const dashboardIsUp = wait(3000);
