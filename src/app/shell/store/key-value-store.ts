import { clear, createStore, del, entries, get, keys, set } from 'idb-keyval';

/** Keeps records under text keys. Each operation rejects when the store fails. */
export interface KeyValueStore {
  /** The record, or undefined when there is none. */
  get<T = unknown>(key: string): Promise<T | undefined>;
  /** Resolves with the record once it is written. */
  set<T>(key: string, value: T): Promise<T>;
  remove(key: string): Promise<void>;
  keys(): Promise<string[]>;
  forEach(visit: (value: unknown, key: string) => void): Promise<void>;
  clear(): Promise<void>;
}

/** A database of the browser, which outlives the app. Rejects when the browser has none to give. */
export async function openDatabase(name: string): Promise<KeyValueStore> {
  const database = createStore(name, 'records');
  await keys(database);
  return {
    get: (key) => get(key, database),
    set: async (key, value) => {
      await set(key, value, database);
      return value;
    },
    remove: (key) => del(key, database),
    keys: () => keys<string>(database),
    forEach: async (visit) => (await entries<string>(database)).forEach(([key, value]) => visit(value, key)),
    clear: () => clear(database),
  };
}

/** Lasts as long as the page. Copies records as a database does, so that callers can't tell the two apart. */
export function createMemoryStore(): KeyValueStore {
  const records = new Map<string, unknown>();
  return {
    get: async <T>(key: string) => structuredClone(records.get(key)) as T | undefined,
    set: async (key, value) => {
      records.set(key, structuredClone(value));
      return value;
    },
    remove: async (key) => void records.delete(key),
    keys: async () => [...records.keys()],
    forEach: async (visit) => [...records].forEach(([key, value]) => visit(structuredClone(value), key)),
    clear: async () => records.clear(),
  };
}
