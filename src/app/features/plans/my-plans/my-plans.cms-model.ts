import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { Bonus100CmsModel } from '@app/domain/products/bonus-100/bonus-100.cms-model';
import { JsonRecord } from '@app/shell/json/read-json';

/** The notice of a planned leave reads its own texts from the same module. */
export class MyPlansCmsModel extends Bonus100CmsModel {
  literalMicroError = '';
  literalBonusDescription = '';
  literalActivado = '';
  literalDesactivado = '';
  cmsLinkPlanDetail = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkPlanDetail = this.links.findByCid(json['idCmsLinkPlanDetail']);
  }
}
