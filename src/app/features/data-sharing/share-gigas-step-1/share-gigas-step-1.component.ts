import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { givingLineData } from '../giving-line';
import { SharingStatesProvider } from '../line-states/sharing-states.provider';
import { ReceiverPickerComponent } from '../receiver-picker/receiver-picker.component';
import { ShareGigasStep1CmsModel } from '../receiver-picker/share-gigas-step-1.cms-model';

/** Who gets data, once. */
@Component({
  selector: 'share-gigas-step-1',
  imports: [ReceiverPickerComponent],
  template: `<receiver-picker [cms]="cms" [receivers]="receivers" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareGigasStep1Component {
  protected readonly cms = injectCmsModule(new ShareGigasStep1CmsModel());
  private readonly states = inject(SharingStatesProvider);
  protected readonly receivers = givingLineData((line) => this.states.getReceivers(line));
}
