import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { CheckTrustedDevicesProvider } from '@app/device/profiling/check-trusted-devices.provider';
import { pause } from '@app/shell/pause';

const STEP = 100;

/** The id under which the phone's risk profiling knows this run of the app; it goes along with the sign-in. */
@Injectable({ providedIn: 'root' })
export class RiskSession {
  private readonly profiling = inject(CheckTrustedDevicesProvider);
  private readonly config = inject(GlobalAppConfigProvider);

  /** "" when there is none to send. Profiling runs since the app's start and gets only a little more time here. */
  async getIdFor(userId: string): Promise<string> {
    const { flagIdSession, listDniIdSession, timeoutAutoLoginSessionId } = this.config.getConfigModel();
    if (environment.env.browserMode || !flagIdSession || listDniIdSession.includes(userId)) return '';
    await this.waitForProfiling(timeoutAutoLoginSessionId);
    return this.profiling.getCheckTrustedResponse()?.sessionId ?? '';
  }

  private async waitForProfiling(longest: number): Promise<void> {
    for (let waited = 0; waited < longest && !this.profiling.getCheckTrustedResponse(); waited += STEP)
      await pause(STEP);
  }
}
