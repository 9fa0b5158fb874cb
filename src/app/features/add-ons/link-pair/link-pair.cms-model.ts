import { CmsLinkListModel, CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { CmsProfile } from '@app/shell/session/line-profile';

/** Two picture links for mobiles, and two for the lines at home. */
export class LinkPairsCmsModel {
  private mobile: CmsLinkModel[] = [];
  private landline: CmsLinkModel[] = [];

  read(json: JsonRecord, links: CmsLinkListModel): void {
    const find = (...keys: string[]) => keys.map((key) => links.findByCid(json[key])).filter(({ url }) => url);
    this.mobile = find('cidLinkMobileLeft', 'cidLinkMobileRight');
    this.landline = find('cidLinkLandlineLeft', 'cidLinkLandlineRight');
  }

  pairFor(profile: CmsProfile): CmsLinkModel[] {
    if (profile === CmsProfile.DEFAULT || profile === CmsProfile.BAJA) return [];
    return profile === CmsProfile.MOBILE ? this.mobile : this.landline;
  }
}
