import { Injectable, inject } from '@angular/core';
import { FeatureTogglesProvider } from '@app/device/toggles/feature-toggles.provider';
import { FEATURE_TOOGLES } from '@app/shell/http/resource-paths';

/** The switches were asked for when the app started; a slow answer must not hold up the sign-in. */
const PATIENCE = 1500;

/** Whether the service is closed for a while, so that nobody can sign in. */
@Injectable({ providedIn: 'root' })
export class Maintenance {
  private readonly toggles = inject(FeatureTogglesProvider);

  async isOn(): Promise<boolean> {
    if (!this.toggles.checkCached(FEATURE_TOOGLES)) {
      const patience = new Promise((resolve) => setTimeout(resolve, PATIENCE));
      await Promise.race([this.toggles.getFeatureTogglesConfigurationFromApache(), patience]);
    }
    return this.toggles.featuresTogglesModel.cortinilla;
  }
}
