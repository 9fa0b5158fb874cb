import { Injectable } from '@angular/core';
import { environment } from '@env';

/** Measures that depend on the window. */
@Injectable({ providedIn: 'root' })
export class PageDesignUtilsProvider {
  /** Room above and below the boxes of the dashboard, in rem. */
  paddingAvailableDashboard = 0;
  heightResponsive = 0;

  getMultiColumnModeStatus(): boolean {
    return window.innerWidth >= environment.multiColumnDesingWidth;
  }

  getHeightResponsive(): number {
    this.heightResponsive = 0.1 * window.innerHeight;
    if (this.heightResponsive > 46) this.paddingAvailableDashboard = 0.225 * (this.heightResponsive - 46);
    return this.paddingAvailableDashboard;
  }
}
