import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { Observable, Subject } from 'rxjs';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { MocksProvider } from '@app/shell/http/mocks.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { CmsModuleKeys, CmsPageModel, CmsPageResponseModel } from '@app/cms/models/cms-page.model';
import { CmsProvider } from '@app/cms/page-client/cms.provider';
import { DashboardDataModel } from './dashboard-data.model';
import { DashboardStorageProvider } from './dashboard-storage.provider';
import { LINE_FIGURES } from './line-figures';
import { isNews } from './stored-pages';

const MOCK_DELAY = 2000;

/** A blank screen would leave the customer without even a menu. */
const hasContent = ({ modules }: CmsPageModel) => modules.some((module) => module[CmsModuleKeys.MODULE_TYPE]);

/** The dashboard of the line on screen: the phone's copy at once, the CMS's when it says something new. */
@Injectable({ providedIn: 'root' })
export class DashboardProvider {
  private readonly cms = inject(CmsProvider);
  private readonly storage = inject(DashboardStorageProvider);
  private readonly mocks = inject(MocksProvider);
  private readonly utils = inject(AppUtilsProvider);
  private readonly figures = inject(LINE_FIGURES, { optional: true });
  private readonly redraws = new Subject<DashboardDataModel>();
  private current?: DashboardDataModel;
  /** Grows with each line asked for: what an earlier call still brings is dropped. */
  private request = 0;

  /** Resolves when the line's dashboard is the current one; rejects when there is none to be had. */
  async getDashboard(profile: CmsProfile, phoneNumber: string, segments: string): Promise<void> {
    const request = ++this.request;
    if (!this.current?.isOf(profile, phoneNumber)) this.current = undefined;
    const stored = await this.storage.getData(profile, phoneNumber).catch(() => undefined);
    if (request !== this.request) return;
    if (stored && hasContent(stored)) {
      this.current = stored;
      void this.refresh(stored, segments, request).catch(() => undefined);
      return;
    }
    const page = await this.requestPage(profile, phoneNumber, segments);
    if (request !== this.request) return;
    this.current = new DashboardDataModel(phoneNumber, profile, page);
    if (page.fromHttpRequest) this.store(this.current);
  }

  /** They needn't wait for the dashboard. After a failure its counters ask for themselves. */
  fetchFiguresAhead(profile: CmsProfile, phoneNumber: string): void {
    this.figures?.()
      .then((figures) => figures.fetchAhead(phoneNumber, profile))
      .catch(() => undefined);
  }

  changeActiveDashboard(profile: CmsProfile, segments: string, phoneNumber: string): Promise<void> {
    this.current = undefined;
    this.cms.cancelRequestContainId(this.utils.getPageIdDashboard());
    return this.getDashboard(profile, phoneNumber, segments);
  }

  refreshDashboardModules(): void {
    if (this.current) this.redraws.next(this.current);
  }

  getDashboardDataModel(): DashboardDataModel | undefined {
    return this.current;
  }

  getDashboardObservableStream(): Observable<DashboardDataModel> {
    return this.redraws.asObservable();
  }

  clean(): void {
    this.request++;
    this.current = undefined;
  }

  private async refresh(stored: DashboardDataModel, segments: string, request: number): Promise<void> {
    const { cmsProfile, phoneNumber } = stored;
    const page = await this.requestPage(cmsProfile, phoneNumber, segments);
    if (request !== this.request || !isNews(page, stored)) return;
    this.current = new DashboardDataModel(phoneNumber, cmsProfile, page);
    this.store(this.current);
    this.redraws.next(this.current);
  }

  /** A copy that the phone refuses to keep is asked for again next time. */
  private store(page: DashboardDataModel): void {
    this.storage.setData(page.cmsProfile, page.phoneNumber, page).catch(() => undefined);
  }

  private async requestPage(profile: CmsProfile, phoneNumber: string, segments: string): Promise<CmsPageModel> {
    const pageId = this.utils.getPageIdDashboard();
    if (!environment.mocksServices.has(pageId)) {
      const page = await this.cms.getPageById(profile, phoneNumber, pageId, segments);
      return hasContent(page) ? page : Promise.reject();
    }
    const sample = await this.mocks.getApiMock('dashboardApp', `_${profile}`, MOCK_DELAY);
    return new CmsPageResponseModel().deserialize(sample, true).page;
  }
}
