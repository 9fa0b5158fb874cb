import { Injectable, inject } from '@angular/core';
import { ResourceClient, ResourceRequest } from '@app/shell/http/resource-client';
import { BUCKET_BALANCE_API, USAGE_REPORT_SERVICE_ID } from '@app/shell/http/resource-paths';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { getErrorMessage, isUsageAnswer, noUsageOf } from '../usage-error-text';
import { UsageReportRootModel } from './usage-report.model';

const TAG = 'UsageReportDataProvider';
/** A dashboard asks up to three times while it is drawn. Whoever asks later may get all of it. */
const PART_KEPT_FOR = 20_000;

const requestOf = (phone: string, profile: CmsProfile): ResourceRequest<UsageReportRootModel> => ({
  serviceId: USAGE_REPORT_SERVICE_ID,
  path: `${BUCKET_BALANCE_API}/usageReport/WZQ`,
  query: { productBucket: profile === CmsProfile.LANDLINE ? 'fixed' : 'mobile', publicKey: phone },
  key: phone,
  timeout: 15000,
  retries: 1,
  mock: { suffix: String(profile) },
  read: (body) => new UsageReportRootModel(body),
  isSuccess: (answer) =>
    isUsageAnswer(answer) || answer.usageReports.some(({ buckets }) => buckets.getAllBuckets().length),
});

@Injectable({ providedIn: 'root' })
export class UsageReportDataProvider {
  private readonly resource = inject(ResourceClient);
  private readonly logs = inject(LogsProvider);

  async doUsageReportRequest(phone: string, profile: CmsProfile): Promise<UsageReportRootModel> {
    try {
      const answer = await this.resource.get(requestOf(phone, profile));
      if (!isUsageAnswer(answer)) setTimeout(() => this.clean(phone), PART_KEPT_FOR);
      return answer;
    } catch (failure) {
      const none = noUsageOf(failure);
      if (none) return new UsageReportRootModel(none);
      this.logs.errorLog(TAG, `Get Usage Report KO ${getErrorMessage(failure)}`);
      throw failure;
    }
  }

  getKnown(phone: string, profile: CmsProfile): UsageReportRootModel | undefined {
    return this.resource.known(requestOf(phone, profile));
  }

  clean(phone: string): void {
    this.resource.clean(USAGE_REPORT_SERVICE_ID, phone);
  }

  cleanAll(): void {
    this.resource.cleanAll(USAGE_REPORT_SERVICE_ID);
  }
}
