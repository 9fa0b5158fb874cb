import { Injectable, inject } from '@angular/core';
import dayjs, { Dayjs } from 'dayjs';
import { ResourceClient } from '@app/shell/http/resource-client';
import { DETAILED_USAGE_API, DETAILED_USAGE_SERVICE_ID } from '@app/shell/http/resource-paths';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { getErrorMessage, isUsageAnswer, noUsageOf } from '../usage-error-text';
import { DetailedUsageRootModel } from './detailed-usage.model';
import { DetailedUsageTrafficType } from './usage-markers';

const TAG = 'DetailedUsageDataProvider';

/** What one request asks for; the same question has the same cached answer. */
export interface DetailedUsageQuestion {
  profile: CmsProfile;
  phone: string;
  period?: { startDate: Dayjs; endDate: Dayjs } | null;
  trafficType?: DetailedUsageTrafficType | null;
}

const hasRecords = ({ voice, data, sms }: DetailedUsageRootModel): boolean =>
  [voice.getallDetailedUsageVoice(), data.getAllDetailedUsageData(), sms].some(({ length }) => length);

const lineModes: Partial<Record<CmsProfile, string>> = {
  [CmsProfile.LANDLINE]: 'fixed',
  [CmsProfile.TV]: 'tv',
  [CmsProfile.TV_BRIV]: 'tv',
};

@Injectable({ providedIn: 'root' })
export class DetailedUsageDataProvider {
  private readonly resource = inject(ResourceClient);
  private readonly logs = inject(LogsProvider);

  async doDetailedUsageRequest(question: DetailedUsageQuestion): Promise<DetailedUsageRootModel> {
    const { profile, phone, period, trafficType } = question;
    try {
      const answer = await this.resource.get({
        serviceId: DETAILED_USAGE_SERVICE_ID,
        path: `${DETAILED_USAGE_API}/$1/$2`,
        values: [this.getLineMode(profile), phone],
        query: this.queryOf(question),
        key: this.keyOf(question),
        mock: { suffix: `${profile}_${period?.startDate.month() === dayjs().month() ? 1 : 2}` },
        read: (body) => new DetailedUsageRootModel(body),
        // What a line may still give away hangs on all of its transfers.
        isSuccess: (answer) =>
          isUsageAnswer(answer) || (trafficType !== DetailedUsageTrafficType.DATA_TRANSFER && hasRecords(answer)),
      });
      // The next who asks may get all of it.
      if (!isUsageAnswer(answer)) this.clean(question);
      return answer;
    } catch (failure) {
      const none = noUsageOf(failure);
      if (none) return new DetailedUsageRootModel(none);
      this.logs.errorLog(TAG, `Get Usage Report KO ${getErrorMessage(failure)}`);
      throw failure;
    }
  }

  clean(question: DetailedUsageQuestion): void {
    this.resource.clean(DETAILED_USAGE_SERVICE_ID, this.keyOf(question));
  }

  cleanAll(): void {
    this.resource.cleanAll(DETAILED_USAGE_SERVICE_ID);
  }

  private getLineMode(profile: CmsProfile): string {
    return lineModes[profile] ?? 'mobile';
  }

  private queryOf({ period, trafficType }: DetailedUsageQuestion): Record<string, string> {
    return {
      ...(period && {
        startDate: period.startDate.format('YYYY-MM-DD'),
        endDate: period.endDate.format('YYYY-MM-DD'),
      }),
      ...(trafficType && { trafficType }),
    };
  }

  private keyOf(question: DetailedUsageQuestion): string {
    return [this.getLineMode(question.profile), question.phone, ...Object.values(this.queryOf(question))].join('');
  }
}
