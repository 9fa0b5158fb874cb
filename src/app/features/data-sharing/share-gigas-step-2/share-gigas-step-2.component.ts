import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { AmountStepComponent } from '../amount-step/amount-step.component';
import { injectShareAmount } from '../amount-step/share-amount';
import { ShareGigasStep2CmsModel } from '../amount-step/share-gigas-step-2.cms-model';
import { ShareType } from '../transfers/data-transfer.model';
import { TransferRecordsProvider } from '../transfers/transfer-records.provider';

/** How much data to give, once. */
@Component({
  selector: 'share-gigas-step-2',
  imports: [AmountStepComponent],
  template: `<amount-step [cms]="cms" [share]="share" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareGigasStep2Component {
  protected readonly cms = injectCmsModule(new ShareGigasStep2CmsModel());
  private readonly records = inject(TransferRecordsProvider);
  protected readonly share = injectShareAmount(this.cms, ShareType.ONCE, (line, percentage) =>
    this.records.getRoomForOneShare(line, percentage),
  );
}
