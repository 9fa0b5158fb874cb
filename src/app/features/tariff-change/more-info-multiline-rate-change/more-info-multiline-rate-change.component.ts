import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';

class MoreInfoMultilineRateChangeCmsModel extends CmsModuleModel {
  firstParagraph = '';
  secondParagraph = '';
}

/** What it means to give each mobile of a pack a rate of its own. */
@Component({
  selector: 'more-info-multiline-rate-change',
  template: `
    <div class="card stack">
      <p>{{ cms.firstParagraph }}</p>
      <p>{{ cms.secondParagraph }}</p>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MoreInfoMultilineRateChangeComponent {
  protected readonly cms = injectCmsModule(new MoreInfoMultilineRateChangeCmsModel());
}
