import { Injectable, inject } from '@angular/core';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { CmsPageId } from '@app/cms/cms-page-id';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsPageModel } from '@app/cms/models/cms-page.model';
import { CmsProvider } from '@app/cms/page-client/cms.provider';
import { isNews } from '../dashboard/stored-pages';
import { SideMenuCids } from './side-menu-item-link.model';
import { SideMenuPageModel, SideMenuType } from './side-menu-page.model';
import { SideMenuPrivateStorageProvider, SideMenuPublicStorageProvider } from './side-menu-storage.providers';

const PUBLIC_MENU_TIMEOUT = 1500;

/** How one of the two menus is had. */
interface MenuSource {
  stored: Promise<SideMenuPageModel>;
  request: () => Promise<CmsPageModel>;
  read: (page: CmsPageModel) => SideMenuPageModel;
  store: (menu: SideMenuPageModel) => Promise<void>;
}

/** The side menu's pages: the phone's copy at once, the CMS's when it says something new. */
@Injectable({ providedIn: 'root' })
export class SideMenuProvider {
  private readonly cms = inject(CmsProvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly privateMenus = inject(SideMenuPrivateStorageProvider);
  private readonly publicMenu = inject(SideMenuPublicStorageProvider);
  private readonly session = inject(SessionState);
  private readonly utils = inject(AppUtilsProvider);
  private readonly bus = inject(EventBus);
  private privateMenuHeaderCmsLink = new CmsLinkModel();
  /** Whose private menu was asked for last. A menu that comes late is another line's. */
  private line = { profile: CmsProfile.DEFAULT, phoneNumber: '' };

  /** Rejects when neither the phone nor the CMS has the menu. */
  async getMenuPrivate(profile: CmsProfile, phoneNumber: string, segments: string): Promise<SideMenuPageModel> {
    this.line = { profile, phoneNumber };
    const cids = this.getCids();
    const menu = await this.getMenu({
      stored: this.privateMenus.getData(profile, phoneNumber, cids),
      request: () => this.cms.getPageById(profile, phoneNumber, this.utils.getPageIdMenuPrivate(), segments),
      read: (page) => new SideMenuPageModel(page, cids, SideMenuType.PRIVATE, profile, phoneNumber),
      // A menu that comes after the sign-out would leave the line's number on the phone.
      store: async (fresh) => (this.session.signedIn() ? this.privateMenus.setData(fresh) : undefined),
    });
    this.rememberHeaderLink(menu);
    return menu;
  }

  getMenuPublic(): Promise<SideMenuPageModel> {
    const { start, logout } = this.getCids();
    return this.getMenu({
      stored: this.publicMenu.getData({ start, logout }),
      request: () => this.cms.getPublicPageById(CmsPageId.MENU_PUBLIC, PUBLIC_MENU_TIMEOUT),
      read: (page) => new SideMenuPageModel(page, { start, logout }),
      store: (fresh) => this.publicMenu.setData(fresh),
    });
  }

  /** Where the picture at the head of the private menu leads. */
  getMenuPrivateHeaderCmsLink(): CmsLinkModel {
    return this.privateMenuHeaderCmsLink;
  }

  cancelMenuPrivateRequest(profile: CmsProfile, phoneNumber: string): void {
    this.cms.cancelRequestById(this.utils.getPageIdMenuPrivate(), profile, phoneNumber);
  }

  private async getMenu(source: MenuSource): Promise<SideMenuPageModel> {
    const stored = await source.stored.catch(() => undefined);
    if (stored) {
      // A page that is still cached comes at once, and the copy must not reach the screen after it.
      setTimeout(() => void this.refresh(source, stored).catch(() => undefined));
      return stored;
    }
    const page = await source.request();
    const menu = source.read(page);
    if (page.fromHttpRequest) this.store(source, menu);
    return menu;
  }

  private async refresh(source: MenuSource, stored: SideMenuPageModel): Promise<void> {
    const page = await source.request();
    if (!isNews(page, stored)) return;
    const menu = source.read(page);
    this.store(source, menu);
    this.rememberHeaderLink(menu);
    this.bus.publish(AppEvents.refreshFromCmsInfo, menu);
  }

  /** A copy that the phone refuses to keep is asked for again next time. */
  private store(source: MenuSource, menu: SideMenuPageModel): void {
    source.store(menu).catch(() => undefined);
  }

  private rememberHeaderLink(menu: SideMenuPageModel): void {
    if (menu.menuType !== SideMenuType.PRIVATE || !menu.isOf(this.line.profile, this.line.phoneNumber)) return;
    this.privateMenuHeaderCmsLink = menu.sideMenuHeaderModuleModel.getHeaderCmsLink();
  }

  private getCids(): SideMenuCids {
    const { sideMenuStartCid, sideMenuLogoutCid, sideMenuRateAppCid } = this.config.getConfigModel();
    return { start: sideMenuStartCid, logout: sideMenuLogoutCid, rateApp: sideMenuRateAppCid };
  }
}
