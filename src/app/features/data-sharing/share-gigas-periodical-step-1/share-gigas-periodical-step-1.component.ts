import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { injectChange } from '@app/shell/change/change';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { givingLineData, injectGivingLine } from '../giving-line';
import { SharingStatesProvider } from '../line-states/sharing-states.provider';
import { ReceiverPickerComponent } from '../receiver-picker/receiver-picker.component';
import { DataTransferLineModel } from '../transfers/data-transfer.model';
import { ServicesProvider } from '../transfers/services.provider';
import { TransferRecordsProvider } from '../transfers/transfer-records.provider';
import { ShareGigasPeriodicalStep1CmsModel } from './share-gigas-periodical-step-1.cms-model';

/** Who gets data every month, and who gets it already. */
@Component({
  selector: 'share-gigas-periodical-step-1',
  imports: [BlockFrameComponent, LineRowComponent, ModuleTitleComponent, PhoneNumberPipe, ReceiverPickerComponent],
  templateUrl: './share-gigas-periodical-step-1.component.html',
  styles: `
    :host {
      display: grid;
      gap: var(--space-m);
    }

    strong {
      color: var(--ink-soft);
      font-size: var(--text-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareGigasPeriodicalStep1Component {
  protected readonly cms = injectCmsModule(new ShareGigasPeriodicalStep1CmsModel());
  private readonly line = injectGivingLine();
  private readonly states = inject(SharingStatesProvider);
  private readonly records = inject(TransferRecordsProvider);
  private readonly services = inject(ServicesProvider);
  protected readonly change = injectChange();

  protected readonly receivers = givingLineData((line) => this.states.getReceivers(line), { onEntry: true });
  protected readonly shares = givingLineData((line) => this.records.getPeriodicShares(line), {
    onEntry: true,
  });
  /** Empty again once data was shared. */
  protected readonly typedNumber = linkedSignal({ source: this.services.made, computation: () => '' });
  protected readonly periodicItems = linkedSignal(() => this.shares?.value() ?? []);

  protected async cancelShare(share: DataTransferLineModel): Promise<void> {
    const { cms, line } = this;
    if (!line) return;
    await this.change.run({
      ask: cms.getCancelQuestion(share),
      send: () => this.services.cancelPeriodicShare(line, share.origin),
      onDone: () => this.periodicItems.update((items) => items.filter(({ origin }) => origin !== share.origin)),
      done: { title: cms.literalConfirmTitleOK, message: cms.literalConfirmOK },
      failed: { title: cms.literalConfirmTitleKO, message: cms.literalConfirmKO },
    });
  }
}
