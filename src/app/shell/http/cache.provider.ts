import { Injectable, inject } from '@angular/core';
import { EMPTY, Observable, of } from 'rxjs';
import { Json } from '../json/read-json';
import { LogsProvider } from '../logs/logs.provider';

interface CacheEntry {
  value: Json;
  expiresAt: number;
}

/** Answers kept in memory for a while, by request key. */
@Injectable({ providedIn: 'root' })
export class CacheProvider {
  static readonly DEFAULT_MAX_AGE = 300000;

  private readonly logs = inject(LogsProvider);
  private readonly entries = new Map<string, CacheEntry>();

  get(key: string): Observable<Json> {
    return this.hasValidCachedValue(key) ? of(this.entries.get(key)?.value) : EMPTY;
  }

  peek(key: string): Json | undefined {
    return this.hasValidCachedValue(key) ? this.entries.get(key)?.value : undefined;
  }

  set(key: string, value: Json, maxAge = CacheProvider.DEFAULT_MAX_AGE): void {
    this.entries.set(key, { value, expiresAt: Date.now() + maxAge });
  }

  /** Whether there is an entry, expired or not. */
  has(key: string): boolean {
    return this.entries.has(key);
  }

  /** Counts the expired ones too. */
  getCacheMapSize(): number {
    return this.entries.size;
  }

  hasValidCachedValue(key: string): boolean {
    const entry = this.entries.get(key);
    if (!entry) return false;
    if (entry.expiresAt >= Date.now()) return true;
    this.entries.delete(key);
    this.logs.httpNotify(`Expired cache object for: ${key}`);
    return false;
  }

  invalidateCacheByKey(key: string): void {
    this.entries.delete(key);
  }

  invalidateCacheContainsKey(fragment: string): void {
    for (const key of [...this.entries.keys()]) if (key.includes(fragment)) this.entries.delete(key);
  }

  clean(): void {
    this.entries.clear();
  }
}
