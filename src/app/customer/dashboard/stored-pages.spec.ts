import { TestBed } from '@angular/core/testing';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { CmsPageModel } from '@app/cms/models/cms-page.model';
import { CmsProvider } from '@app/cms/page-client/cms.provider';
import { SideMenuPublicStorageProvider } from '../side-menu/side-menu-storage.providers';
import { SideMenuPageModel } from '../side-menu/side-menu-page.model';
import { DashboardStorageProvider } from './dashboard-storage.provider';
import { DashboardProvider } from './dashboard.provider';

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

it.each([
  ['shows a stored dashboard before the CMS answers', 'stored', [{ tipo: 'Generico' }]],
  ['waits for the CMS when the stored dashboard has nothing to show', 'fresh', []],
])('%s', async (_what, title, modules) => {
  const fresh = new CmsPageModel({ _title: 'fresh', _modules: [{ tipo: 'Generico' }] });
  const getPageById = () => new Promise((resolve) => setTimeout(() => resolve(fresh)));
  TestBed.configureTestingModule({ providers: [{ provide: CmsProvider, useValue: { getPageById } }] });
  await TestBed.inject(LocalStoreUtilsProvider).set('dashboard_1_600000001', { _title: 'stored', _modules: modules });
  const dashboard = TestBed.inject(DashboardProvider);
  await dashboard.getDashboard(CmsProfile.MOBILE, '600000001', '');
  expect(dashboard.getDashboardDataModel()?.title).toBe(title);
});
