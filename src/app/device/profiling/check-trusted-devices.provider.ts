/*
 * Has the plugin profile the phone and keeps the latest answer, so that it can be read later
 * without profiling again.
 */
import { Injectable, inject } from '@angular/core';
import { NativeBridge } from '@app/shell/native/native-bridge';

interface ProfilingAnswer {
  sessionId?: string;
}

/** Starts the phone's risk profiling, whose session id goes along with the sign-in. */
@Injectable({ providedIn: 'root' })
export class CheckTrustedDevicesProvider {
  private readonly bridge = inject(NativeBridge);
  /**
   * Undefined until a first profiling has succeeded.
   */
  private response?: ProfilingAnswer;

  async initAndProfilePlugin(organisationId: string, profilingDomain: string): Promise<ProfilingAnswer> {
    const args = [organisationId, profilingDomain];
    // Assigned only after the answer: a failed call rejects to the caller and leaves the former
    // one in place.
    this.response = await this.bridge.call<ProfilingAnswer>('CheckTrustedDevicesPlugin', 'initAndProfile', args);
    return this.response;
  }

  getCheckTrustedResponse(): ProfilingAnswer | undefined {
    return this.response;
  }
}
