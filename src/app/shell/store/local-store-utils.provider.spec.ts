import { TestBed } from '@angular/core/testing';
import { LocalStoreUtilsProvider } from './local-store-utils.provider';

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

  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('goes on without one that never opens', async () => {
    vi.useFakeTimers();
    vi.stubGlobal('indexedDB', { open: () => ({}) });
    const read = TestBed.inject(LocalStoreUtilsProvider).get('logindata_');
    await vi.advanceTimersByTimeAsync(5000);
    await expect(read).resolves.toBeUndefined();
  });
});
