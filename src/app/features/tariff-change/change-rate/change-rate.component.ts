import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectLine } from '@app/customer/active-line/block-line';
import { numberedProfiles } from '@app/shell/session/line-profile';
import { ChangeRateRefactorComponent } from '../change-rate-refactor/change-rate-refactor.component';
import { ChangeRateCmsModel } from './change-rate.cms-model';

/** The first step of changing one line's tariff, by the rules that the editors have chosen. */
@Component({
  selector: 'change-rate',
  imports: [ChangeRateRefactorComponent, StepLostComponent],
  template: `
    @if (!line) {
      <app-step-lost text="Elige una línea para cambiar su tarifa." />
    } @else if (cms.showLegacy === 'true' || cms.showLegacy === 'false') {
      <change-rate-refactor [cms]="cms" [isLegacy]="cms.showLegacy === 'true'" />
    } @else {
      <app-step-lost [text]="cms.literalMicroError" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeRateComponent {
  protected readonly cms = injectCmsModule(new ChangeRateCmsModel());
  protected readonly line = injectLine(...numberedProfiles);
}
