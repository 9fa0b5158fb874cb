import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { FeatureTogglesProvider } from '@app/device/toggles/feature-toggles.provider';
import { USAGE_REPORT_SERVICE_ID } from '@app/shell/http/resource-paths';
import { CmsProfile } from '@app/shell/session/line-profile';
import { UsageReportDataProvider } from './usage-report.data-provider';
import { UsageReportModel, UsageReportRootModel } from './usage-report.model';

const countedProfiles = [CmsProfile.MOBILE, CmsProfile.LANDLINE, CmsProfile.BROADBAND];

/** What a line may use in its current period, and how much of it is used. */
@Injectable({ providedIn: 'root' })
export class UsageReportProvider {
  private readonly data = inject(UsageReportDataProvider);
  private readonly toggles = inject(FeatureTogglesProvider);

  getData(phone: string, profile: CmsProfile): Promise<UsageReportRootModel> {
    return this.data.doUsageReportRequest(phone, profile);
  }

  /** For the counters of a dashboard that is on its way. */
  async fetchAhead(phone: string, profile: CmsProfile): Promise<void> {
    if (phone && countedProfiles.includes(profile) && this.toggles.featuresTogglesModel.contadores)
      await this.getData(phone, profile);
  }

  /** The answer, while one is still fresh. */
  getKnown(phone: string, profile: CmsProfile): UsageReportRootModel | undefined {
    return this.data.getKnown(phone, profile);
  }

  clean(phone: string): void {
    this.data.clean(phone);
  }

  cleanAll(): void {
    this.data.cleanAll();
  }

  /** The report of that line, an empty one when the answer has none. Samples belong to no line in particular. */
  getActiveLineUsageReports(phone: string, { usageReports }: UsageReportRootModel): UsageReportModel {
    const report = environment.mocksServices.has(USAGE_REPORT_SERVICE_ID)
      ? usageReports[0]
      : usageReports.filter(({ publicKey }) => publicKey.id === phone).at(-1);
    return report ?? new UsageReportModel();
  }

  isIlimitedDataName(phone: string, root: UsageReportRootModel): boolean {
    return this.getActiveLineUsageReports(phone, root).buckets.isIlimitedDataName();
  }
}
