import { Injectable, inject } from '@angular/core';
import { isUnanswered } from '@app/shell/http/refusal';
import { RouterReadingProvider } from '../reading/router-reading.provider';
import { networksOf } from '../settings/remote-network';
import { ResourceProvider } from '../settings/resource.provider';
import { RemoteDevice } from './remote-devices';

/** Not every network of the router has taken the change, or there is none to take it. */
export class UnfinishedFilter extends Error {
  constructor(
    readonly changed: number,
    readonly networks: number,
    cause?: unknown,
  ) {
    super('the filter is not set', { cause });
  }
}

/** The router hasn't told whom it keeps out. Writing its lists anew would let them in. */
export class UnknownFilter extends Error {}

/** The devices that a line's router keeps out of its Wi-Fi. */
@Injectable({ providedIn: 'root' })
export class MacFilter {
  private readonly readings = inject(RouterReadingProvider);
  private readonly router = inject(ResourceProvider);

  /**
   * Gives each network the whole list. It is read first: another device may have been blocked since. Lists that the
   * router should tell and doesn't count as empty only where the customer `mayLetOthersIn`.
   */
  async setEnabled({ phoneNumber, macAddress }: RemoteDevice, enabled: boolean, mayLetOthersIn = false): Promise<void> {
    // Who is to be let in is kept out now, though nobody was known to be.
    if (enabled && !this.readings.getKeptOut(phoneNumber).length) this.readings.noteKeptOut(phoneNumber, 'unknown');
    const reading = await this.readings.readOrFail(phoneNumber).catch(() => {
      // Whatever became of the reading, nothing has been changed.
      throw new Error('the router was not read');
    });
    if (!reading.getNumWifi()) throw new UnfinishedFilter(0, 0);
    if (!reading.isMacFilterKnown && !mayLetOthersIn) throw new UnknownFilter();
    const others = reading.addressesBlocked.filter((address) => address !== macAddress);
    const withDevice = [...others, macAddress];
    const keptOut = enabled ? others : withDevice;
    const networks = networksOf(reading, phoneNumber);
    for (const [changed, network] of networks.entries())
      await this.router.setBloqued(network, keptOut.join('#')).catch((failure: unknown) => {
        // Unless nothing has changed, the device may be kept out by now. One to be let in still is, and so may others be,
        // of whom the router hasn't told.
        if (enabled || changed || isUnanswered(failure))
          this.readings.noteKeptOut(phoneNumber, reading.isMacFilterKnown ? withDevice : 'unknown');
        throw new UnfinishedFilter(changed, networks.length, failure);
      });
    this.readings.noteKeptOut(phoneNumber, keptOut);
  }

  /** Unknown when the router can't be read or doesn't say, or its networks disagree. */
  async isEnabled({ phoneNumber, macAddress }: RemoteDevice): Promise<boolean | undefined> {
    const reading = await this.readings.readOrFail(phoneNumber).catch(() => undefined);
    const isBlocked = reading?.isBlocked(macAddress);
    return isBlocked === undefined ? undefined : !isBlocked;
  }
}
