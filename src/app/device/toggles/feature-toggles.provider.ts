/*
 * Fetches the operator's switches over HTTP, puts the answer in the HTTP client's cache and builds
 * a new model from it. The two loading methods differ only in waiting: one starts the load and
 * returns at once, the other gives a promise to await.
 */
import { Injectable, inject } from '@angular/core';
import { localHeaders } from '@app/shell/http/header-templates';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { FEATURE_TOOGLES } from '@app/shell/http/resource-paths';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { SessionState } from '@app/shell/session/session-state';
import { environment } from '@env';
import { FeatureTogglesModel } from './feature-toggles.model';

const TIMEOUT = 15_000;
const RETRIES = 1;

/** Keeps the switches of the operator's file. Until it is there, and when it cannot be had, the last ones hold. */
@Injectable({ providedIn: 'root' })
export class FeatureTogglesProvider {
  private readonly http = inject(HttpDefaultClientProvider);
  private readonly session = inject(SessionState);
  private readonly logs = inject(LogsProvider);

  /**
   * A successful load replaces this object, so read it through the provider each time: a kept
   * reference goes on showing the old switches.
   */
  featuresTogglesModel = new FeatureTogglesModel();

  getFeatureTogglesConfiguration(): void {
    void this.getFeatureTogglesConfigurationFromApache();
  }

  /** Resolves when the load has ended, whether it succeeded or not. */
  async getFeatureTogglesConfigurationFromApache(): Promise<void> {
    const { urlFeatureToggles, apiRestDefaultCacheTimeout } = environment.env;
    try {
      const answer = await this.http.get(
        urlFeatureToggles,
        FEATURE_TOOGLES,
        false,
        apiRestDefaultCacheTimeout,
        TIMEOUT,
        RETRIES,
        localHeaders(this.session.document()),
      );
      // Reached only when the request succeeds; a failed one skips both the cache entry and the
      // new model.
      this.http.setCacheManually(FEATURE_TOOGLES, answer);
      this.featuresTogglesModel = new FeatureTogglesModel().deserialize(answer);
    } catch {
      this.logs.errorLog('FeatureTogglesProvider', 'getFeatureTogglesConfigurationFromApache KO');
    }
  }

  checkCached(key: string): boolean {
    return this.http.hasValidCachedValue(key);
  }
}
