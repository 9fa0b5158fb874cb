import { Injectable, inject } from '@angular/core';
import { LogsProvider } from '../logs/logs.provider';
import { within } from '../within';
import { KeyValueStore, createMemoryStore, openDatabase } from './key-value-store';

/** Some browsers now and then never say whether they have opened a database. The sign-in waits for it. */
const OPEN_TIMEOUT = 3000;

/** The one way to what the app keeps on the device. Each operation waits by itself until the store is open. */
@Injectable({ providedIn: 'root' })
export class LocalStoreUtilsProvider implements KeyValueStore {
  private readonly logs = inject(LogsProvider);
  private readonly logTag = 'LocalStoreUtilsProvider';
  private driver = 'IndexedDB';
  private opened?: Promise<KeyValueStore>;

  async get<T>(key: string): Promise<T | undefined> {
    return (await this.open()).get<T>(key);
  }

  async set<T>(key: string, value: T): Promise<T> {
    return (await this.open()).set(key, value);
  }

  async remove(key: string): Promise<void> {
    await (await this.open()).remove(key);
  }

  async keys(): Promise<string[]> {
    return (await this.open()).keys();
  }

  async forEach(visit: (value: unknown, key: string) => void): Promise<void> {
    await (await this.open()).forEach(visit);
  }

  async clear(): Promise<void> {
    await (await this.open()).clear();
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

  /** Private windows may refuse a database: the app then remembers things until it is closed. */
  private open(): Promise<KeyValueStore> {
    this.opened ??= within(OPEN_TIMEOUT, openDatabase('brivona')).catch((error: unknown) => {
      this.driver = 'memory';
      this.logs.debugLog(this.logTag, `no database, keeping records in memory: ${String(error)}`);
      return createMemoryStore();
    });
    return this.opened;
  }
}
