import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class InvoicesPendingCmsModel extends CmsModuleModel {
  literalNoPagada = '';
  /** The word between the first and the last day of a period. */
  literalTo = '';
  urlIconAspaRoja = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlIconAspaRoja = this.images.findByCid(json['cidIconAspaRoja']);
  }
}
