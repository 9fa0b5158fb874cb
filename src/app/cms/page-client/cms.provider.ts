import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { EndPointId } from '@app/shell/http/endpoints';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { MocksProvider } from '@app/shell/http/mocks.provider';
import { Json, readRecord } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { LoadingProvider, LoadingSpinner } from '@app/shell/overlays/loading.provider';
import { CmsProfile, cmsCodeOf } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { CmsPageId } from '../cms-page-id';
import { CmsPageError, CmsPageModel, CmsPageResponseModel } from '../models/cms-page.model';
import { CmsBackupProvider } from './cms-backup.provider';

/** Pages that the CMS tailors to one line, not only to its kind. */
const pagesOfOneLine: readonly string[] = [
  CmsPageId.DASHBOARD,
  CmsPageId.DASHBOARDWEB,
  CmsPageId.MENU_PRIVATE,
  CmsPageId.MENU_PRIVATEWEB,
];

const MOCK_DELAY = 4500;

const encodeSegments = (segments: string) => encodeURIComponent(segments).replaceAll('%2C', ',');

interface PageRequest {
  url: string;
  pageId: string;
  profile: CmsProfile;
  phoneNumber: string;
  backupCode: string;
  spinner?: LoadingSpinner;
  timeout?: number;
}

/** Fetches the pages that the app consists of, with a cache and two backups behind the CMS. */
@Injectable({ providedIn: 'root' })
export class CmsProvider {
  /** How long a spinner waits for a page before it gives up by itself. */
  static get cmsLoadingSpinnerTimeout(): number {
    return (environment.env.cmsMaxRetries + 1) * (environment.env.cmsTimeout + 1000);
  }

  private readonly http = inject(HttpDefaultClientProvider);
  private readonly backups = inject(CmsBackupProvider);
  private readonly mocks = inject(MocksProvider);
  private readonly loading = inject(LoadingProvider);
  private readonly logs = inject(LogsProvider);
  private readonly session = inject(SessionState);

  getPageById(
    profile: CmsProfile,
    phoneNumber: string,
    pageId: string,
    segments: string,
    spinner?: LoadingSpinner,
    isPublic?: boolean,
    timeout?: number,
  ): Promise<CmsPageModel> {
    const backupCode = cmsCodeOf(profile);
    const id = encodeURIComponent(pageId);
    const url =
      isPublic === true
        ? this.http.generateUrl('$1.json', EndPointId.CMS_PUBLIC, [id])
        : this.http.generateUrl('$1.json?segments=$2&profile=$3', EndPointId.CMS, [
            id,
            encodeSegments(segments),
            backupCode,
          ]);
    return this.getPage({ url, pageId, profile, phoneNumber, backupCode, spinner, timeout });
  }

  getPublicPageById(pageId: string, timeout?: number): Promise<CmsPageModel> {
    return this.getPageById(CmsProfile.DEFAULT, '', pageId, '', undefined, true, timeout);
  }

  /** The page behind the address of an internal link, for the kind of the line that it will be about. */
  getPageByUrl(link: string, spinner?: LoadingSpinner, { profile } = this.session.activeLine()): Promise<CmsPageModel> {
    const code = cmsCodeOf(profile);
    const hasSegments = link.includes('?segments');
    const url = `${link}${hasSegments ? '&' : '?'}profile=${code}`;
    const pageId = this.getCmsPageIdFromCmsPageUrl(link);
    return this.getPage({
      url,
      pageId,
      profile,
      phoneNumber: '',
      backupCode: hasSegments ? code : cmsCodeOf(CmsProfile.DEFAULT),
      spinner,
    });
  }

  getCmsPageIdFromCmsPageUrl(url: string): string {
    return url.split('.json')[0].split('/').at(-1) ?? '';
  }

  isCmsPagePublic(url: string): boolean {
    const address = environment.env.endpointName === 'PRO_EDIT' ? url.replace('publicacion', '') : url;
    return address.includes('/public');
  }

  cancelRequestById(pageId: string, profile: CmsProfile, phoneNumber: string): void {
    this.http.cancelHttpSubscriptionByKey(this.keyOf(pageId, profile, phoneNumber));
  }

  cancelRequestContainId(fragment: string): void {
    this.http.cancelHttpSubscriptionContainsKey(fragment);
  }

  private async getPage(request: PageRequest): Promise<CmsPageModel> {
    const { spinner, pageId, profile, phoneNumber } = request;
    if (!this.http.hasValidCachedValue(this.keyOf(pageId, profile, phoneNumber)))
      this.loading.presentLoadingSpinner(spinner);
    try {
      const answer = await this.request(request);
      const { page } = new CmsPageResponseModel().deserialize(answer, true);
      const isMissing = page.error === CmsPageError.ERROR_104;
      const isPage = Array.isArray(readRecord(readRecord(answer)['Page'])['Modulos']);
      if (isPage && !isMissing) return page;
      // Kept, it would hide the page long after the CMS is well again.
      if (!isMissing) this.http.invalidateCacheByKey(this.keyOf(pageId, profile, phoneNumber));
    } catch {
      this.logs.errorLog('CmsProvider', `getCmsPageKO ${pageId}`);
    }
    return this.getBackup(request);
  }

  private request({ url, pageId, profile, phoneNumber, timeout }: PageRequest): Promise<Json> {
    const { env, mocksServices } = environment;
    if (mocksServices.has(pageId))
      return this.mocks.getApiMock(pageId, `_${this.session.activeLine().profile}`, MOCK_DELAY);
    const key = this.keyOf(pageId, profile, phoneNumber);
    return this.http.get(url, key, true, env.cmsCacheTimeout, timeout ?? env.cmsTimeout, env.cmsMaxRetries);
  }

  private async getBackup({ pageId, backupCode, spinner }: PageRequest): Promise<CmsPageModel> {
    try {
      return (await this.backups.getCmsBackupJson(pageId, backupCode)).page;
    } catch {
      this.loading.dismissLoadingSpinner(spinner);
      return Promise.reject();
    }
  }

  private keyOf(pageId: string, profile: CmsProfile, phoneNumber: string): string {
    return `${pageId}${profile}${pagesOfOneLine.includes(pageId) ? phoneNumber : ''}`;
  }
}
