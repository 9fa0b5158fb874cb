import { Json, JsonRecord, readList } from '@app/shell/json/read-json';
import { isCidIn } from '@app/cms/models/cms-base.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';

/** Numbers of the links that do something of their own; each is a list separated by commas. */
export interface SideMenuCids {
  start?: string;
  logout?: string;
  rateApp?: string;
}

/** One entry of the side menu. */
export class SideMenuItemLinkModel extends CmsLinkModel {
  /** At most one of these three is true. */
  isLogoutItem = false;
  isStartItem = false;
  isRateAppItem = false;
  hasIcon = false;

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.hasIcon = !!(this.localImagePath || this.urlCmsImage);
  }

  markBy({ start, logout, rateApp }: SideMenuCids): this {
    this.isLogoutItem = isCidIn(this.cid, logout);
    this.isStartItem = !this.isLogoutItem && isCidIn(this.cid, start);
    this.isRateAppItem = !this.isLogoutItem && !this.isStartItem && isCidIn(this.cid, rateApp);
    return this;
  }
}

export const readSideMenuItems = (list: Json, cids: SideMenuCids = {}): SideMenuItemLinkModel[] =>
  readList(list, (link) => new SideMenuItemLinkModel().deserializeCmsData(link).markBy(cids));
