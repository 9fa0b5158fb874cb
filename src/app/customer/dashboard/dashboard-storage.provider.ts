import { Injectable } from '@angular/core';
import { CmsProfile } from '@app/shell/session/line-profile';
import { CmsPageModel } from '@app/cms/models/cms-page.model';
import { DashboardDataModel } from './dashboard-data.model';
import { StoredPages, keyOfLine } from './stored-pages';

/** The last dashboard of each line. */
@Injectable({ providedIn: 'root' })
export class DashboardStorageProvider {
  private readonly pages = new StoredPages('dashboard_');

  async getData(profile: CmsProfile, phoneNumber: string): Promise<DashboardDataModel> {
    return new DashboardDataModel(phoneNumber, profile, await this.pages.read(keyOfLine(profile, phoneNumber)), true);
  }

  setData(profile: CmsProfile, phoneNumber: string, page: CmsPageModel): Promise<void> {
    return this.pages.write(new DashboardDataModel(phoneNumber, profile, page), keyOfLine(profile, phoneNumber));
  }

  deleteData(profile: CmsProfile, phoneNumber: string): Promise<void> {
    return this.pages.remove(keyOfLine(profile, phoneNumber));
  }

  deleteAllData(): Promise<void> {
    return this.pages.removeAll();
  }
}
