/*
 * Holds the texts and the picture for a list of TV plans and picks the title by their number.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class PackContractTamselTvCmsModel extends CmsModuleModel {
  literalSpinner = '';
  literalMicroError = '';
  literalNoData = '';
  modTitleSindular = '';
  modTitlePlural = '';
  cmsImgGenerica = new CmsImageModel();

  getTitle(planCount: number): string {
    if (!planCount) return this.title;
    // One plan takes the singular and two the plural; if that text is empty, the module's own
    // title stands in, as it does for no plans.
    return (planCount === 1 ? this.modTitleSindular : this.modTitlePlural) || this.title;
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsImgGenerica = this.images.findByCid(json['cidImgGenerica']);
  }
}
