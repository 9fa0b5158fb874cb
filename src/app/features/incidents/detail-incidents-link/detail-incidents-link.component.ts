import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { JsonRecord } from '@app/shell/json/read-json';

class DetailIncidentsLinkCmsModel extends CmsModuleModel {
  detailIncidentsLink = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.detailIncidentsLink = this.links.findByCid(json['cidDetailIncidentsLink']);
  }
}

/** The way to the incidents. It asks for no tickets: that takes one request for each line. */
@Component({
  selector: 'detail-incidents-link',
  imports: [CmsPillComponent],
  template: `<module-link class="card" [cmsModuleInput]="cms.detailIncidentsLink" />`,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailIncidentsLink {
  protected readonly cms = injectCmsModule(new DetailIncidentsLinkCmsModel());
}
