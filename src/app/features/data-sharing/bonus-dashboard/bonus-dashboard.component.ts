import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectBonusSwitch } from '@app/domain/products/bonus-100/bonus-switch';
import { BonusCardComponent } from '../bonus-card/bonus-card.component';
import { BonusDashboardCmsModel } from './bonus-dashboard.cms-model';

/** The 100 MB bonus on the dashboard, as the foot of the counters. It takes no room for waiting or for a failure. */
@Component({
  selector: 'bonus-dashboard',
  imports: [BonusCardComponent],
  template: `
    @if (bonusSwitch.bonus()) {
      <bonus-card
        [bonusSwitch]="bonusSwitch"
        [onText]="cms.literalActivado"
        [offText]="cms.literalDesactivado"
        [description]="cms.literalDescripcionBono"
      />
    }
  `,
  host: { class: 'attached' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BonusDashboardComponent {
  protected readonly cms = injectCmsModule(new BonusDashboardCmsModel());
  protected readonly bonusSwitch = injectBonusSwitch(this.cms, {
    questionBeforeOff: this.cms.questionBeforeOff,
    isOnDashboard: true,
  });
}
