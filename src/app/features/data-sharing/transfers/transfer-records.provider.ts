import { Injectable, inject } from '@angular/core';
import { BlockLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { getDataTransferMaxAmountAvailableForSharing } from '@app/domain/orders/product-order/data-sharing-status';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { DetailedUsageQuestion } from '@app/features/usage/detailed-usage/detailed-usage.data-provider';
import { DetailedUsageProvider } from '@app/features/usage/detailed-usage/detailed-usage.provider';
import { DetailedUsageTrafficType } from '@app/features/usage/detailed-usage/usage-markers';
import { DataUsageRecordModel, newestFirst } from '@app/features/usage/detailed-usage/usage-record.model';
import { BucketName } from '@app/features/usage/usage-report/bucket-name';
import { TARIFF_BUCKET } from '@app/features/usage/usage-report/usage-report.model';
import { UsageReportProvider } from '@app/features/usage/usage-report/usage-report.provider';
import { DataTransferLineModel, MB_PER_GB } from './data-transfer.model';

const { DATA_TRANSFER, PERIODICA } = DetailedUsageTrafficType;

const gigabytesOf = (records: DataUsageRecordModel[]): number =>
  records.reduce((sum, { traffic }) => sum + traffic, 0) / MB_PER_GB;

/** What a line has given to others, and what it may still give. */
@Injectable({ providedIn: 'root' })
export class TransferRecordsProvider {
  private readonly customer = inject(CustomerViewProvider);
  private readonly usage = inject(DetailedUsageProvider);
  private readonly reports = inject(UsageReportProvider);
  private readonly orders = inject(ProductOrderProvider);

  /** All transfers that the backend remembers, newest first. Their traffic is in MB. */
  async getHistory(line: BlockLine): Promise<DataUsageRecordModel[]> {
    return newestFirst(await this.getRecords(line, DATA_TRANSFER));
  }

  async getPeriodicShares(line: BlockLine): Promise<DataTransferLineModel[]> {
    const records = await this.getRecords(line, PERIODICA);
    return records
      .filter(({ calledNumber, origin }) => calledNumber || origin)
      .map(({ callerNumber, calledNumber, origin, traffic }) => ({
        callerNumber,
        calledNumber,
        origin,
        traffic: traffic / MB_PER_GB,
      }));
  }

  /** In GB: what this period's transfers have left of that part of the plan, as far as the line has accrued it. */
  async getRoomForOneShare(line: BlockLine, percentage: number): Promise<number> {
    await this.customer.getData();
    const [allowance, transfers, accrued] = await Promise.all([
      this.getAllowance(line, percentage),
      this.getRecords(line, DATA_TRANSFER, this.customer.getCurrentBillingPeriod(line.service)),
      this.getAccrued(line),
    ]);
    return Math.min(allowance - gigabytesOf(transfers), accrued);
  }

  /** In GB: what the other periodic shares leave of that part of the plan. */
  async getRoomForPeriodicShare(line: BlockLine, percentage: number): Promise<number> {
    const [allowance, shares] = await Promise.all([
      this.getAllowance(line, percentage),
      this.getRecords(line, PERIODICA),
    ]);
    return allowance - gigabytesOf(shares);
  }

  clean({ profile, phoneNumber, service }: BlockLine): void {
    const period = this.customer.getCurrentBillingPeriod(service);
    this.usage.cleanDetailedUsage(profile, phoneNumber, period, DATA_TRANSFER);
    this.usage.cleanDetailedUsage(profile, phoneNumber, null, DATA_TRANSFER);
    this.usage.cleanDetailedUsage(profile, phoneNumber, null, PERIODICA);
  }

  private async getRecords(
    { profile, phoneNumber }: BlockLine,
    trafficType: DetailedUsageTrafficType,
    period?: DetailedUsageQuestion['period'],
  ): Promise<DataUsageRecordModel[]> {
    const answer = await this.usage.getData(profile, phoneNumber, period, trafficType);
    return answer.data.getAllDetailedUsageData();
  }

  private async getAllowance({ profile, phoneNumber }: BlockLine, percentage: number): Promise<number> {
    const answer = await this.reports.getData(phoneNumber, profile);
    const { buckets } = this.reports.getActiveLineUsageReports(phoneNumber, answer);
    const tariff = buckets.getBucketByWzqBucketTypeAndUsageType(TARIFF_BUCKET, BucketName.DATOS);
    return ((tariff?.bucketBalances.at(0)?.maxValue ?? 0) * percentage) / 100 / MB_PER_GB;
  }

  private async getAccrued({ accountId, phoneNumber }: BlockLine): Promise<number> {
    const answer = await this.orders.getTransferDataAvailable(
      accountId,
      this.customer.getDocIdWithoutDash(),
      phoneNumber,
    );
    return getDataTransferMaxAmountAvailableForSharing(answer, phoneNumber);
  }
}
