import { TestBed } from '@angular/core/testing';
import { LocalStoreUtilsProvider } from './local-store-utils.provider';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  localStorage.clear();
});

// No database here, as in private windows of some browsers.
describe('LocalStoreUtilsProvider without a database', () => {
  it('keeps copies of records, and drops all but the one to keep', async () => {
    const provider = TestBed.inject(LocalStoreUtilsProvider);
    const store = provider.getStorage();
    await provider.getStorageReady();
    const record = { phones: ['600111222'] };
    expect(await store.set('logindata_', record)).toBe(record);
    record.phones.push('changed later');
    await store.set('dashboard_1', 1);
    await store.set('dashboard_2', 2);
    const seen: unknown[] = [];
    await store.forEach((value, key) => seen.push([key, value]));
    expect(seen).toHaveLength(3);

    await provider.deleteAllStorageExcept('logindata_');
    expect(await store.keys()).toEqual(['logindata_']);
    expect(await store.get('logindata_')).toEqual({ phones: ['600111222'] });
    await expect(store.set('function', () => {})).rejects.toThrow();

    await provider.deleteAllStorageDatabases();
    expect(await store.get('logindata_')).toBeUndefined();
  });

  it('goes on without one that never opens', async () => {
    vi.useFakeTimers();
    vi.stubGlobal('indexedDB', { open: () => ({}) });
    const read = TestBed.inject(LocalStoreUtilsProvider).get('logindata_');
    await vi.advanceTimersByTimeAsync(5000);
    await expect(read).resolves.toBeUndefined();
  });
});

/** As much of a browser's database as the store uses. A connection answers after its delay, or never. */
function createDatabase() {
  const records = new Map<string, unknown>();
  const connections: { delay: number; isClosed?: boolean }[] = [];
  const phone = { records, connections, delayOfNext: 0 };
  const open = () => {
    const connection: (typeof connections)[number] = { delay: phone.delayOfNext };
    connections.push(connection);
    const answer = (read: () => unknown, target: Record<string, unknown> = {}) => {
      const settle = () => {
        target['result'] = read();
        (target['onsuccess'] as () => void)();
      };
      if (connection.delay < Infinity) setTimeout(settle, connection.delay);
      return target;
    };
    const transaction = () => {
      if (connection.isClosed) throw new DOMException('closing', 'InvalidStateError');
      const running = {};
      const store = {
        transaction: running,
        get: (key: string) => answer(() => records.get(key)),
        getAllKeys: () => answer(() => [...records.keys()]),
        put: (value: unknown, key: string) => answer(() => records.set(key, value), running),
        delete: (key: string) => answer(() => records.delete(key), running),
        clear: () => answer(() => records.clear(), running),
      };
      return { objectStore: () => store };
    };
    return answer(() => ({ transaction }));
  };
  vi.stubGlobal('indexedDB', { open });
  return phone;
}

describe('LocalStoreUtilsProvider with a database in trouble', () => {
  async function setUp() {
    vi.useFakeTimers();
    const phone = createDatabase();
    const store = TestBed.inject(LocalStoreUtilsProvider);
    const opened = store.set('logindata_', 'Ana');
    await vi.advanceTimersByTimeAsync(10);
    await opened;
    const change = (state: object) => phone.connections.forEach((connection) => Object.assign(connection, state));
    return { phone, store, change };
  }

  it.each([
    ['falls silent', { delay: Infinity }],
    ['is closed', { isClosed: true }],
  ])('opens one anew that %s, and does in their order what was under way', async (_what, state) => {
    const { phone, store, change } = await setUp();
    change(state);
    const read = store.get('logindata_');
    void store.set('line', 'first');
    void store.remove('logindata_');
    await vi.advanceTimersByTimeAsync(2000);
    void store.set('line', 'second');
    await vi.advanceTimersByTimeAsync(1100);
    await expect(read).resolves.toBe('Ana');
    expect([...phone.records]).toEqual([['line', 'second']]);
    expect(phone.connections).toHaveLength(2);
  });

  it('reads side by side, and opens one new database for all that fell silent', async () => {
    const { phone, store, change } = await setUp();
    const answer = vi.fn();
    const readTwice = () => [1, 2].forEach(() => void store.get('logindata_').then(answer));
    change({ delay: 100 });
    readTwice();
    await vi.advanceTimersByTimeAsync(110);
    // Any later, the sign-in page would put in the customer's document while they type it.
    expect(answer.mock.calls).toEqual([['Ana'], ['Ana']]);

    change({ delay: Infinity });
    readTwice();
    void store.set('line', 'first');
    await vi.advanceTimersByTimeAsync(3100);
    expect(answer).toHaveBeenCalledTimes(4);
    expect([phone.records.get('line'), phone.connections.length]).toEqual(['first', 2]);
  });

  it.each([
    ['is only slow', 5000, false],
    ['sleeps with the app in the background', 60_000, true],
  ])('waits for one that %s', async (_what, delay, hidden) => {
    const { phone, store, change } = await setUp();
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden);
    change({ delay });
    phone.delayOfNext = Infinity;
    const read = store.get('logindata_');
    await vi.advanceTimersByTimeAsync(delay);
    await expect(read).resolves.toBe('Ana');
    change({ delay: 0 });
    void store.set('line', 'first');
    await vi.advanceTimersByTimeAsync(10);
    expect(phone.records.get('line')).toBe('first');
  });

  it.each([
    ['opens again', 0],
    ['opens at the next start', Infinity],
  ])('goes on without it if need be, and a sign-out empties it when it %s', async (_when, delay) => {
    const { phone, store, change } = await setUp();
    change({ delay: Infinity });
    phone.delayOfNext = Infinity;
    const written = store.set('line', 'first');
    await vi.advanceTimersByTimeAsync(10_000);
    await expect(written).resolves.toBe('first');
    await expect(store.get('line')).resolves.toBe('first');

    phone.delayOfNext = delay;
    await store.deleteAllStorageDatabases();
    await expect(store.keys()).resolves.toEqual([]);
    await vi.advanceTimersByTimeAsync(10);
    expect(phone.records.size).toBe(delay ? 1 : 0);

    phone.delayOfNext = 0;
    TestBed.resetTestingModule();
    const next = TestBed.inject(LocalStoreUtilsProvider);
    void next.set('logindata_', 'Luis');
    await vi.advanceTimersByTimeAsync(10);
    expect([...phone.records]).toEqual([['logindata_', 'Luis']]);
    expect(localStorage).toHaveLength(0);
  });
});
