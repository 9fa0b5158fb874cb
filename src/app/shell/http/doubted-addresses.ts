/** For so long an address that has ended one session ends no other, unless it has answered since. */
const DOUBT_FOR = 10 * 60_000;
const KEY = 'doubtedAddresses';

/** Stands for an address in the store, which outlives the session: the address itself may name the customer. */
const markOf = (address: string) => [...address].reduce((sum, sign) => (sum * 31 + sign.charCodeAt(0)) | 0, 0);

/**
 * Which addresses have ended a session, and when: a broken one would otherwise end each that follows. The window keeps them,
 * as a login hub may send the customer back at once, to an app that begins anew.
 */
export class DoubtedAddresses {
  private readonly since = new Map<number, number>(this.recall());

  has(address: string): boolean {
    return Date.now() - (this.since.get(markOf(address)) ?? 0) < DOUBT_FOR;
  }

  add(address: string): void {
    this.since.set(markOf(address), Date.now());
    this.keep();
  }

  remove(address: string): void {
    if (this.since.delete(markOf(address))) this.keep();
  }

  private recall(): [number, number][] {
    try {
      return JSON.parse(sessionStorage.getItem(KEY) ?? '[]');
    } catch {
      return [];
    }
  }

  private keep(): void {
    try {
      sessionStorage.setItem(KEY, JSON.stringify([...this.since]));
    } catch {
      // This page knows them all the same.
    }
  }
}
