import { Injectable, inject, signal } from '@angular/core';
import { BlockLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ServiceCharacteristicModel } from '@app/customer/line-services/line-service-request.model';
import { ServiceProvider } from '@app/domain/line-service/service.provider';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { UsageReportProvider } from '@app/features/usage/usage-report/usage-report.provider';
import { MB_PER_GB, ShareType } from './data-transfer.model';
import { TransferRecordsProvider } from './transfer-records.provider';

/**
 * Gives data away, and ends a periodic share. Both reject on a refusal. What they make stale is dropped after a
 * failure too, since a request without an answer may have gone through.
 */
@Injectable({ providedIn: 'root' })
export class ServicesProvider {
  private readonly service = inject(ServiceProvider);
  private readonly orders = inject(ProductOrderProvider);
  private readonly customer = inject(CustomerViewProvider);
  private readonly records = inject(TransferRecordsProvider);
  private readonly reports = inject(UsageReportProvider);
  /** How many shares this customer has made. */
  readonly made = signal(0);

  async postData(line: BlockLine, destination: string, gigabytes: number, type: ShareType): Promise<void> {
    await this.customer.getData();
    const characteristics = Object.entries({ destination, type, traffic: String(gigabytes * MB_PER_GB) }).map(
      ([name, value]) => new ServiceCharacteristicModel(name, value),
    );
    try {
      await this.service.postData(line.phoneNumber, characteristics, this.customer.getCustomerId(), 'DATATRANSFER');
      this.made.update((count) => count + 1);
    } finally {
      this.records.clean(line);
      // They tell what the line may still share.
      this.orders.cleanAll();
      this.reports.clean(line.phoneNumber);
      this.reports.clean(destination);
    }
  }

  async cancelPeriodicShare(line: BlockLine, origin: string): Promise<void> {
    await this.customer.getData();
    try {
      await this.orders.putData({
        id: line.phoneNumber,
        externalId: this.customer.getCustomerId(),
        orderItem: [{ productOffering: { name: 'CESION_PERIODICA', id: origin } }],
      });
    } finally {
      this.records.clean(line);
    }
  }
}
