import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { givingLineData } from '../giving-line';
import { SharingStatesProvider } from '../line-states/sharing-states.provider';
import { LinkShareGigasCmsModel } from './link-share-gigas.cms-model';

/** The way to data sharing, unless the line's plan rules it out. */
@Component({
  selector: 'link-share-gigas',
  imports: [CmsPillComponent],
  template: `
    @if (compatibleRate?.value()) {
      <module-link class="card" [cmsModuleInput]="cms.cmsLinkShareGigas" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkShareGigasComponent {
  protected readonly cms = injectCmsModule(new LinkShareGigasCmsModel());
  private readonly states = inject(SharingStatesProvider);
  protected readonly compatibleRate = givingLineData((line) => this.states.hasCompatiblePlan(line), {
    rereadAfter: 'changes',
  });
}
