import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectBonusSwitch } from '@app/domain/products/bonus-100/bonus-switch';
import { BonusCardComponent } from '../bonus-card/bonus-card.component';
import { BonoOneHundredGenericCmsModel } from './bono-one-hundred-generic.cms-model';

/** The 100 MB bonus on any page of the line. */
@Component({
  selector: 'bono-one-hundred-generic',
  imports: [BlockFrameComponent, BonusCardComponent],
  template: `
    @if (bonusSwitch.bonus() || bonusSwitch.offer.state() !== 'ready') {
      <app-block-frame [data]="bonusSwitch.offer" [errorText]="cms.literalMicroError">
        <bonus-card
          [bonusSwitch]="bonusSwitch"
          [onText]="cms.literalActivatedStatus"
          [offText]="cms.literalDesactivatedStatus"
          [description]="cms.literalBonusDescription"
        />
      </app-block-frame>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BonoOneHundredGenericComponent {
  protected readonly cms = injectCmsModule(new BonoOneHundredGenericCmsModel());
  protected readonly bonusSwitch = injectBonusSwitch(this.cms, { questionBeforeOff: this.cms.questionBeforeOff });
}
