import { Injectable, inject, signal } from '@angular/core';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { CmsPageId } from '../cms-page-id';
import { CmsPageModel, CmsPageResponseModel } from '../models/cms-page.model';
import { readBuiltInCopy } from '../page-client/built-in-copies';
import { CmsBackupProvider } from '../page-client/cms-backup.provider';
import { CmsProvider } from '../page-client/cms.provider';
import { GlobalAppConfigCmsModel } from './global-app-config.cms-model';
import { PushNotificationsLinksCmsModel } from './push-notifications-links.cms-model';
import { TwoFactorAuthenticationCmsModel } from './two-factor-authentication.cms-model';

const LOG_TAG = 'GlobalAppConfigProvider: ';

/** The models of the configuration page, which are always those of one and the same page. */
const readModels = (page?: CmsPageModel) => ({
  config: new GlobalAppConfigCmsModel().deserializeCmsData(page?.modules[0]),
  twoFactor: new TwoFactorAuthenticationCmsModel().deserializeCmsData(page?.modules[1]),
  pushLinks: new PushNotificationsLinksCmsModel().deserializeCmsData(page?.modules[2]),
});

/** The build for browsers has no copy of its own. Without any texts its questions would be blank. */
const readSpareCopy = () => readBuiltInCopy('PRO', 'Default', CmsPageId.GLOBAL_CONFIG).catch(() => undefined);

/**
 * The configuration that the whole app shares: first that of the built-in copy, then that of the CMS. Ask for a
 * model each time a value is needed, also in templates: they follow when the page arrives.
 */
@Injectable({ providedIn: 'root' })
export class GlobalAppConfigProvider {
  static readonly iconMobileLine = 'assets/icon/ico_user.svg';
  static readonly iconLandline = 'assets/icon/ico_casa.svg';
  static readonly iconTv = 'assets/icon/ico_tv.svg';
  static readonly iconTvBriv = 'assets/icon/TV_48x48.svg';
  static readonly iconNoLoggado = 'assets/icon/No_loggado_48x48.svg';
  static readonly iconLikeApp = 'assets/icon/ico_like_v2.svg';
  static readonly iconDisLikeApp = 'assets/icon/ico_dislike_v2.svg';
  static readonly imageConfirmOk = 'assets/icon/ico_boy_mobile.svg';
  static readonly imageSendCommentKo = 'assets/icon/ico_girl_comment_ko.svg';
  static readonly iconBAnchaBlack = 'assets/icon/ico_banda-ancha_black.svg';

  private readonly cms = inject(CmsProvider);
  private readonly backups = inject(CmsBackupProvider);
  private readonly logs = inject(LogsProvider);
  private readonly models = signal(readModels());
  private firstTexts: Promise<void> = Promise.resolve();

  /** Loads the configuration; start-up does not wait for it. */
  async getGlobalAppConfigFromCms(): Promise<void> {
    const copy = this.takeCopy();
    const page = copy.then(async (hasCopy) => {
      const isLoaded = await this.setValuesFromCms();
      if (!isLoaded && !hasCopy) await this.borrowCopy();
    });
    this.firstTexts = copy.then((hasCopy) => (hasCopy ? undefined : page));
    await page;
  }

  /** For the next start, which may be without a network: the service worker keeps what was read once. */
  async preload(): Promise<void> {
    await readSpareCopy();
  }

  /** Resolves once there are texts: a notice in the first second of the app would be blank without. */
  whenReady(): Promise<void> {
    return this.firstTexts;
  }

  getConfigModel(): GlobalAppConfigCmsModel {
    return this.models().config;
  }

  getConfigModelTwoFactorAuthentication(): TwoFactorAuthenticationCmsModel {
    return this.models().twoFactor;
  }

  getPushNotificationsLinksCmsModel(): PushNotificationsLinksCmsModel {
    return this.models().pushLinks;
  }

  private async takeCopy(): Promise<boolean> {
    try {
      const copy = await this.backups.getCmsLocalBackup(CmsPageId.GLOBAL_CONFIG, 'Default');
      this.models.set(readModels(copy.page));
      this.logs.debugLog(LOG_TAG, 'getGlobalAppConfig From LocalBackup OK');
      return true;
    } catch {
      this.logs.debugLog(LOG_TAG, 'getGlobalAppConfig From LocalBackup Ko');
      return false;
    }
  }

  private async setValuesFromCms(): Promise<boolean> {
    try {
      const page = await this.cms.getPublicPageById(CmsPageId.GLOBAL_CONFIG);
      if (!page.modules.length) throw new Error('no configuration');
      this.models.set(readModels(page));
      this.logs.debugLog(LOG_TAG, 'getGlobalAppConfigFromCms OK');
      return true;
    } catch {
      this.logs.errorLog(LOG_TAG, 'getGlobalAppConfigFromCms KO');
      return false;
    }
  }

  private async borrowCopy(): Promise<void> {
    this.models.set(readModels(new CmsPageResponseModel().deserialize(await readSpareCopy(), false).page));
  }
}
