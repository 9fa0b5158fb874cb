/*
 * Keeps menu pages through StoredPages, one per line for signed-in customers and a single one for
 * everybody else. What comes back is rebuilt as a SideMenuPageModel with the link numbers passed
 * in, so the marks for start, sign-out and rating follow the caller's numbers and not those at the
 * time of storing. Profile and phone number form the key, and must be the same for writing,
 * reading and deleting.
 */
import { Injectable } from '@angular/core';
import { CmsProfile } from '@app/shell/session/line-profile';
import { CmsPageModel } from '@app/cms/models/cms-page.model';
import { StoredPages, keyOfLine, withoutRecommendations } from '../dashboard/stored-pages';
import { SideMenuCids } from './side-menu-item-link.model';
import { SideMenuPageModel, SideMenuType } from './side-menu-page.model';

/** The last menu of each line. */
@Injectable({ providedIn: 'root' })
export class SideMenuPrivateStorageProvider {
  private readonly pages = new StoredPages('sideMenuPrivate_');

  /** Recommendations are for one moment only, so they are left out. */
  async getData(profile: CmsProfile, phoneNumber: string, cids: SideMenuCids): Promise<SideMenuPageModel> {
    const page = new CmsPageModel(await this.pages.read(keyOfLine(profile, phoneNumber)));
    // Has to happen before SideMenuPageModel is built, because its constructor copies
    // recommendations into secondaryItems.
    page.modules = withoutRecommendations(page.modules);
    return new SideMenuPageModel(page, cids, SideMenuType.PRIVATE, profile, phoneNumber);
  }

  setData(page: SideMenuPageModel): Promise<void> {
    // The key comes from the page itself, so a late page is filed under its own line.
    return this.pages.write(page, keyOfLine(page.cmsProfile, page.phoneNumber));
  }

  deleteData(profile: CmsProfile, phoneNumber: string): Promise<void> {
    return this.pages.remove(keyOfLine(profile, phoneNumber));
  }

  deleteAllData(): Promise<void> {
    return this.pages.removeAll();
  }
}

/** The last menu for those who are not signed in. */
@Injectable({ providedIn: 'root' })
export class SideMenuPublicStorageProvider {
  private readonly pages = new StoredPages('sideMenuPublic_');

  async getData(cids: SideMenuCids): Promise<SideMenuPageModel> {
    return new SideMenuPageModel(await this.pages.read(), cids);
  }

  setData(page: SideMenuPageModel): Promise<void> {
    return this.pages.write(page);
  }

  deleteData(): Promise<void> {
    return this.pages.remove();
  }

  deleteAllData(): Promise<void> {
    return this.pages.removeAll();
  }
}
