import { TestBed } from '@angular/core/testing';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { CmsPageModel } from '@app/cms/models/cms-page.model';
import { SideMenuPublicStorageProvider } from '../side-menu/side-menu-storage.providers';
import { SideMenuPageModel } from '../side-menu/side-menu-page.model';
import { DashboardStorageProvider } from './dashboard-storage.provider';

it('forgets the dashboard of one line, or of all, and no other page', async () => {
  const [dashboards, menu] = [TestBed.inject(DashboardStorageProvider), TestBed.inject(SideMenuPublicStorageProvider)];
  const store = TestBed.inject(LocalStoreUtilsProvider);
  for (const number of ['600000001', '600000002', '600000003'])
    await dashboards.setData(CmsProfile.MOBILE, number, new CmsPageModel());
  await menu.setData(new SideMenuPageModel(new CmsPageModel(), {}));
  await dashboards.deleteData(CmsProfile.MOBILE, '600000001');
  expect(await store.keys()).toHaveLength(3);
  await dashboards.deleteAllData();
  expect(await store.keys()).toEqual(['sideMenuPublic_']);
  await menu.deleteData();
  expect(await store.keys()).toEqual([]);
});
