import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { readRecord } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { CmsPageResponseModel } from '../models/cms-page.model';
import { readBuiltInCopy } from './built-in-copies';

const BACKUP_TIMEOUT = 1500;

/** Copies of CMS pages for when the CMS is out of reach: on a static server, and inside the app. */
@Injectable({ providedIn: 'root' })
export class CmsBackupProvider {
  private readonly http = inject(HttpDefaultClientProvider);
  private readonly logs = inject(LogsProvider);

  /** The remote copy, else the built-in one; rejects without a value when there is neither. */
  async getCmsBackupJson(pageId: string, profileCode: string): Promise<CmsPageResponseModel> {
    const url = `${environment.env.urlCmsBackup}${environment.env.endpointName}/${profileCode}/${encodeURIComponent(pageId)}.json`;
    try {
      const answer = await this.http.get(url, `backupRemote_${pageId}${profileCode}`, false, 0, BACKUP_TIMEOUT, 0);
      if (!readRecord(answer)['Page']) throw new Error('no page');
      this.log('getCmsRemoteBackupOk', pageId, profileCode);
      return new CmsPageResponseModel().deserialize(answer, false);
    } catch {
      this.log('getCmsRemoteBackupKo', pageId, profileCode);
      return this.getCmsLocalBackup(pageId, profileCode);
    }
  }

  async getCmsLocalBackup(pageId: string, profileCode: string): Promise<CmsPageResponseModel> {
    const copy = await readBuiltInCopy(environment.env.endpointName, profileCode, pageId);
    this.log(`getCmsLocalBackup ${copy ? 'OK' : 'KO'}`, pageId, profileCode);
    return copy ? new CmsPageResponseModel().deserialize(copy, false) : Promise.reject();
  }

  private log(what: string, pageId: string, profileCode: string): void {
    this.logs.debugLog('CmsBackupProvider', `${what} cmsProfile:${profileCode} pageId: ${pageId}`);
  }
}
