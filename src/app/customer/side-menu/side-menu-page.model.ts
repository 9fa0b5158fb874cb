import { Json, JsonRecord, readRecord } from '@app/shell/json/read-json';
import { CmsProfile } from '@app/shell/session/line-profile';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { CmsModuleKeys, CmsPageModel } from '@app/cms/models/cms-page.model';
import { recommendedModules } from '../dashboard/stored-pages';
import { SideMenuCids, SideMenuItemLinkModel, readSideMenuItems } from './side-menu-item-link.model';

export enum SideMenuType {
  PRIVATE = 0,
  PUBLIC = 1,
}

/** The private menu's header, whose picture leads somewhere. */
class SideMenuHeaderModuleModel extends CmsModuleModel {
  headerCmsLinkCid = '';

  /** A link without an address when the editor named none. */
  getHeaderCmsLink(): CmsLinkModel {
    return this.links.findByCid(this.headerCmsLinkCid);
  }
}

/** The menu of one line, or the one for everybody who is not signed in. */
export class SideMenuPageModel extends CmsPageModel {
  readonly mainItems: SideMenuItemLinkModel[] = [];
  /** What the CMS recommends to this customer stands first. */
  readonly secondaryItems: SideMenuItemLinkModel[] = [];
  readonly sideMenuHeaderModuleModel = new SideMenuHeaderModuleModel();

  constructor(
    page: CmsPageModel | JsonRecord,
    cids: SideMenuCids,
    readonly menuType = SideMenuType.PUBLIC,
    readonly cmsProfile = CmsProfile.DEFAULT,
    readonly phoneNumber = '',
  ) {
    super(page);
    this.secondaryItems.push(...recommendedModules(this).flatMap(readRecommendation));
    for (const module of this.modules) this.readModule(module, cids);
  }

  isOf(profile: CmsProfile, phoneNumber: string): boolean {
    return this.cmsProfile === profile && this.phoneNumber === phoneNumber;
  }

  /** The menu's own parts are read from the modules again. */
  override toStoragePage(): JsonRecord {
    const { menuType: _menuType, cmsProfile: _cmsProfile, phoneNumber: _phoneNumber } = this;
    return { ...new CmsPageModel(this).toStoragePage(), _menuType, _cmsProfile, _phoneNumber };
  }

  private readModule(module: JsonRecord, cids: SideMenuCids): void {
    const type = module[CmsModuleKeys.MODULE_TYPE];
    if (type === 'Funcional') this.sideMenuHeaderModuleModel.deserializeCmsData(module);
    if (type !== 'MenuHamburguesa') return;
    this.mainItems.push(...readSideMenuItems(module['EnlacesPrincipales'], cids));
    this.secondaryItems.push(...readSideMenuItems(module['EnlacesSecundarios'], cids));
  }
}

/** Several links, or one that is the module itself. None of them starts, rates or signs out. */
function readRecommendation(module: Json): SideMenuItemLinkModel[] {
  const { Enlaces } = readRecord(module);
  return readSideMenuItems(Array.isArray(Enlaces) ? Enlaces : [module]);
}
