import { Injectable, inject } from '@angular/core';
import { LogsProvider } from '../logs/logs.provider';
import { isSilence, within } from '../within';
import { KeyValueStore, createMemoryStore, openDatabase } from './key-value-store';

/** Seconds. Some browsers now and then never say whether they have opened a database. The sign-in waits for it. */
const OPEN_TIMEOUT = 3;
/** An iPhone's database may fall silent while the app is in the background. Opened anew, it answers again. */
const ANSWER_TIMEOUT = 3;
/** A busy phone gets more time: without its records the app would forget who is signed in. */
const RECOVERY_TIMEOUT = 7;
/** Stands in the browser's own store while the database has yet to be emptied. */
const OWED = 'brivona-clear';

/** Some programs that show the app in a view of their own have a database, and no such store. */
function isClearingOwed(): boolean {
  try {
    return !!localStorage.getItem(OWED);
  } catch {
    return false;
  }
}

/** Time in the background doesn't count: a phone may put the page to sleep there, and its database too. */
async function withinSeconds<T>(seconds: number, work: Promise<T>): Promise<T> {
  try {
    return await within(1000, work);
  } catch (failure) {
    const left = document.hidden ? seconds : seconds - 1;
    if (!isSilence(failure) || !left) throw failure;
    return withinSeconds(left, work);
  }
}

/** Not every iPhone says that it has closed a connection: each use of it fails from then on. */
const isLost = (failure: unknown): boolean =>
  isSilence(failure) || (failure instanceof DOMException && failure.name === 'InvalidStateError');

/** The one way to what the app keeps on the device. Each operation waits by itself until the store is open. */
@Injectable({ providedIn: 'root' })
export class LocalStoreUtilsProvider implements KeyValueStore {
  private readonly logs = inject(LogsProvider);
  private readonly logTag = 'LocalStoreUtilsProvider';
  private driver = 'IndexedDB';
  private opened?: Promise<KeyValueStore>;
  private lastChange: Promise<unknown> = Promise.resolve();

  get<T>(key: string): Promise<T | undefined> {
    return this.read((store) => store.get<T>(key));
  }

  set<T>(key: string, value: T): Promise<T> {
    return this.change((store) => store.set(key, value));
  }

  remove(key: string): Promise<void> {
    return this.change((store) => store.remove(key));
  }

  keys(): Promise<string[]> {
    return this.read((store) => store.keys());
  }

  async forEach(visit: (value: unknown, key: string) => void): Promise<void> {
    const records = await this.read(async (store) => {
      // A store that is asked again begins with the first one.
      const found: Parameters<typeof visit>[] = [];
      await store.forEach((...record) => found.push(record));
      return found;
    });
    records.forEach((record) => visit(...record));
  }

  clear(): Promise<void> {
    return this.change(async (store) => {
      await store.clear();
      if (this.driver === 'memory') this.clearDatabaseLater();
    });
  }

  getStorage(): KeyValueStore {
    return this;
  }

  /** Never rejects. */
  async getStorageReady(): Promise<void> {
    await this.open();
  }

  async checkLocalStore(): Promise<void> {
    await this.open();
    this.logs.debugLog(this.logTag, `local store ready: ${this.driver}`);
  }

  deleteAllStorageDatabases(): Promise<void> {
    return this.clear();
  }

  async deleteAllStorageExcept(keptKey: string): Promise<void> {
    const keys = await this.keys().catch((): string[] => []);
    const remove = (key: string) =>
      this.remove(key).then(
        () => this.logs.debugLog(this.logTag, `deleted database: ${key}`),
        () => this.logs.debugLog(this.logTag, `cant delete: ${key}`),
      );
    await Promise.all(keys.filter((key) => key !== keptKey).map(remove));
  }

  /** Waits for the changes before it, but for no other read: at a busy start each would come later than the one before. */
  private read<T>(work: (store: KeyValueStore) => Promise<T>): Promise<T> {
    return this.lastChange.then(() => this.ask(work));
  }

  /** One after the other: what is asked again after a silence must not land after something newer. */
  private change<T>(work: (store: KeyValueStore) => Promise<T>): Promise<T> {
    const result = this.read(work);
    this.lastChange = result.catch(() => undefined);
    return result;
  }

  /**
   * After a silence the app goes on with the connection that answers first: the old one, which was only slow, or a new
   * one. A work that the new one doesn't answer either opens no third.
   */
  private async ask<T>(work: (store: KeyValueStore) => Promise<T>, isRepeated = false): Promise<T> {
    const opened = this.open();
    const store = await opened;
    const answer = work(store);
    if (await withinSeconds(ANSWER_TIMEOUT, answer).then(() => false, isLost)) {
      // Another work has noticed it first.
      if (this.opened !== opened) return this.ask(work, true);
      const slow = answer.then(() => store);
      const first = isRepeated ? slow : Promise.any([slow, this.openDatabase()]);
      this.opened = this.orInMemory(withinSeconds(RECOVERY_TIMEOUT, first));
      if ((await this.opened) !== store) return this.ask(work, true);
    }
    return answer;
  }

  private open(): Promise<KeyValueStore> {
    this.opened ??= this.orInMemory(withinSeconds(OPEN_TIMEOUT, this.openDatabase()));
    return this.opened;
  }

  /** Private windows may refuse a database: the app then remembers things until it is closed. */
  private orInMemory(database: Promise<KeyValueStore>): Promise<KeyValueStore> {
    return database.catch((error: unknown) => {
      this.driver = 'memory';
      this.logs.debugLog(this.logTag, `no database, keeping records in memory: ${String(error)}`);
      return createMemoryStore();
    });
  }

  private async openDatabase(): Promise<KeyValueStore> {
    const database = await openDatabase('brivona');
    if (isClearingOwed()) {
      await database.clear();
      localStorage.removeItem(OWED);
    }
    return database;
  }

  /** What a customer left there before it fell silent goes as soon as it opens: now, or at the next start. */
  private clearDatabaseLater(): void {
    try {
      localStorage.setItem(OWED, 'true');
    } catch {
      // A browser that keeps nothing has nothing to remove.
    }
    this.openDatabase().catch(() => undefined);
  }
}
