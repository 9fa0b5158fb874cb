import { TestBed } from '@angular/core/testing';
import { CmsPageModel, CmsPageResponseModel } from '../models/cms-page.model';
import { readBuiltInCopy } from '../page-client/built-in-copies';
import { CmsBackupProvider } from '../page-client/cms-backup.provider';
import { CmsProvider } from '../page-client/cms.provider';
import { GlobalAppConfigProvider } from './global-app-config.provider';

const readCopy = async () =>
  new CmsPageResponseModel().deserialize(await readBuiltInCopy('PRO', 'Default', 'globalConfigurations'), false);

function createProvider(
  getCmsLocalBackup: () => Promise<CmsPageResponseModel>,
  getPublicPageById: () => Promise<CmsPageModel>,
) {
  TestBed.configureTestingModule({
    providers: [
      { provide: CmsBackupProvider, useValue: { getCmsLocalBackup } },
      { provide: CmsProvider, useValue: { getPublicPageById } },
    ],
  });
  return TestBed.inject(GlobalAppConfigProvider);
}

describe('GlobalAppConfigProvider', () => {
  it('has the built-in texts until the page of the CMS replaces all three models', async () => {
    let answer: (page: CmsPageModel) => void = () => undefined;
    const config = createProvider(readCopy, () => new Promise((resolve) => (answer = resolve)));
    const loading = config.getGlobalAppConfigFromCms();
    await config.whenReady();
    expect(config.getConfigModel().literalLoadingPage).toBe('Cargando página');
    expect(config.getConfigModelTwoFactorAuthentication().btnVerify).toBe('Verificar');

    answer(new CmsPageModel().deserializeCmsData({ Modulos: [{ literalLoadingPage: 'Un momento' }] }));
    await loading;
    expect(config.getConfigModel().literalLoadingPage).toBe('Un momento');
    expect(config.getConfigModelTwoFactorAuthentication().btnVerify).toBe('');
    expect(config.getPushNotificationsLinksCmsModel().getLinkById('default')).toBeUndefined();
  });

  it('keeps the built-in texts when the page is empty, and takes the page when there is no copy', async () => {
    const kept = createProvider(readCopy, () => Promise.resolve(new CmsPageModel()));
    await kept.getGlobalAppConfigFromCms();
    expect(kept.getConfigModel().literalLogoutOkButton).toBe('Si');

    TestBed.resetTestingModule();
    const page = new CmsPageModel().deserializeCmsData({ Modulos: [{ literalLogoutOkButton: 'Sí' }] });
    const taken = createProvider(
      () => Promise.reject(),
      () => Promise.resolve(page),
    );
    await taken.getGlobalAppConfigFromCms();
    expect(taken.getConfigModel().literalLogoutOkButton).toBe('Sí');
  });

  it('finds texts even for a build without a copy while the CMS is down', async () => {
    const fail = () => Promise.reject();
    const config = createProvider(fail, fail);
    void config.getGlobalAppConfigFromCms();
    await config.whenReady();
    expect(config.getConfigModel().literalLogoutOkButton).toBe('Si');
  });
});
