import { inject } from '@angular/core';
import { JsonRecord, readRecord } from '@app/shell/json/read-json';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { CmsModuleKeys, CmsPageModel } from '@app/cms/models/cms-page.model';

/** Under what a page that each line has for itself is kept. */
export const keyOfLine = (profile: CmsProfile, phoneNumber: string) => `${profile}_${phoneNumber}`;

/** Copies of CMS pages on the phone, so that they are on screen before the network answers. */
export class StoredPages {
  private readonly store = inject(LocalStoreUtilsProvider);

  constructor(private readonly keyPrefix: string) {}

  async read(key = ''): Promise<JsonRecord> {
    const record = await this.store.get<JsonRecord>(this.keyPrefix + key);
    return record ?? Promise.reject(new Error(`nothing stored under ${this.keyPrefix}`));
  }

  async write(page: CmsPageModel, key = ''): Promise<void> {
    await this.store.set(this.keyPrefix + key, page.toStoragePage());
  }

  remove(key = ''): Promise<void> {
    return this.store.remove(this.keyPrefix + key);
  }

  async removeAll(): Promise<void> {
    const keys = (await this.store.keys()).filter((key) => key.startsWith(this.keyPrefix));
    await Promise.all(keys.map((key) => this.store.remove(key)));
  }
}

const isRecommendation = (module: JsonRecord) =>
  module[CmsModuleKeys.MODULE_TYPE] === CmsModuleKeys.MODULE_RECOMENDATION_ID;

export const withoutRecommendations = (modules: readonly JsonRecord[]): JsonRecord[] =>
  modules.filter((module) => !isRecommendation(module));

/** The modules inside a page's recommendations; the CMS chooses them anew at each request. */
export const recommendedModules = (page: CmsPageModel): JsonRecord[] =>
  page.modules.filter(isRecommendation).flatMap((module) => {
    const inner = module[CmsModuleKeys.MODULE_RECOMENDATION_ID];
    return Array.isArray(inner) ? inner.map(readRecord) : [];
  });

/** Whether a fresh page says something that the stored copy on screen does not. */
export const isNews = (fresh: CmsPageModel, stored: CmsPageModel): boolean =>
  fresh.fromHttpRequest &&
  (recommendedModules(fresh).length > 0 || JSON.stringify(fresh.modules) !== JSON.stringify(stored.modules));
