import { pause } from '@app/shell/pause';

// Reports wait until the screen has what it needs: they must not take its connections.

/** The page has slid in and stands in the address, and its customer cannot have left it yet. */
export const pageIsUp = () => pause(250);
export const pageHasItsData = () => pause(450);
export const dashboardIsUp = () => pause(3000);
