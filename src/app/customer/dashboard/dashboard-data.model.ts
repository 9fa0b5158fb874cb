import { JsonRecord } from '@app/shell/json/read-json';
import { CmsProfile } from '@app/shell/session/line-profile';
import { CmsPageModel } from '@app/cms/models/cms-page.model';

/** The dashboard page of one line. */
export class DashboardDataModel extends CmsPageModel {
  constructor(
    public phoneNumber: string,
    public cmsProfile: CmsProfile,
    page: CmsPageModel | JsonRecord,
    /** Read from the phone, not received from the CMS. */
    public fromDatabaseStorage = false,
  ) {
    super(page);
  }

  isOf(profile: CmsProfile, phoneNumber: string): boolean {
    return this.cmsProfile === profile && this.phoneNumber === phoneNumber;
  }
}
