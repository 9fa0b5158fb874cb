import { Injectable, inject } from '@angular/core';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { FeatureTogglesProvider } from '@app/device/toggles/feature-toggles.provider';
import { FEATURE_TOOGLES } from '@app/shell/http/resource-paths';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { within } from '@app/shell/within';

/** The switches were asked for when the app started; a slow answer must not hold up the sign-in. */
const PATIENCE = 1500;

/** The service may be closed for a while, so that nobody can sign in. */
@Injectable({ providedIn: 'root' })
export class Maintenance {
  private readonly toggles = inject(FeatureTogglesProvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly alerts = inject(AlertProvider);

  async isOn(): Promise<boolean> {
    // A closed service may have opened since it was asked last; nobody waits for the switches to grow old.
    if (this.toggles.featuresTogglesModel.cortinilla || !this.toggles.checkCached(FEATURE_TOOGLES))
      await within(PATIENCE, this.toggles.getFeatureTogglesConfigurationFromApache()).catch(() => undefined);
    return this.toggles.featuresTogglesModel.cortinilla;
  }

  /** Tells why nobody gets in. */
  async showNotice(whenRead?: () => void): Promise<void> {
    await this.config.whenReady();
    const { literalMaintenanceTitle, literalMaintenanceSubtitle, networkErrorOk } = this.config.getConfigModel();
    this.alerts.presentInfoBrivonaStyle(literalMaintenanceTitle, literalMaintenanceSubtitle, whenRead, networkErrorOk);
  }
}
