import { navParam } from '@app/shell/navigation/nav-param';

/** True when the timelines' page had nothing to show and opened the orders by itself: going back then skips it. */
export const navigateToDashboardParam = navParam<boolean>('navigateToDashboard');
