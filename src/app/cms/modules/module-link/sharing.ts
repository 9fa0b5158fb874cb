import { InjectionToken } from '@angular/core';
import { LateService } from '@app/shell/late-service';

/** Shares an address with other people; provided by the device services. */
export interface Sharing {
  selectedSocialNetwork(network: string, url: string, title: string): unknown;
}
export const SHARING = new InjectionToken<LateService<Sharing>>('Sharing');
