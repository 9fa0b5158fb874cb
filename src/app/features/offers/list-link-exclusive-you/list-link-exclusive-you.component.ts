import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

/** The offers that editors chose for this customer, one row for each link. Its page is told which one was tapped. */
@Component({
  selector: 'list-link-exclusive-you',
  imports: [CmsPillComponent, ModuleTitleComponent],
  template: `
    @if (rows.length) {
      <section class="card list rows">
        <module-title [title]="cms.title" />
        @for (row of rows; track $index) {
          <module-link [cmsModuleInput]="row.link" [params]="row.params" />
        }
      </section>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListLinkExclusiveToYouComponent {
  protected readonly cms = injectCmsModule(new CmsModuleModel());
  protected readonly rows = this.cms.links
    .getAll()
    .map((link) => ({ link, params: [give(SharedNavParamKey.idProductMoreInfo, link.cid)] }));
}
