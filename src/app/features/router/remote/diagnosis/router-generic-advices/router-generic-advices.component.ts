import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { RouterAdviceComponent } from '../router-advice.component';
import { RouterGenericAdvicesCmsModel } from './router-generic-advices.cms-model';

@Component({
  selector: 'router-generic-advices',
  imports: [RouterAdviceComponent],
  template: `
    <router-advice
      [tip]="cms.literalGenericAdvices"
      [icon]="cms.urlIconBombilla"
      [slides]="cms.slideImages"
      [sliderWithArrows]="cms.sliderWithArrows"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RouterGenericAdvicesComponent {
  protected readonly cms = injectCmsModule(new RouterGenericAdvicesCmsModel());
}
