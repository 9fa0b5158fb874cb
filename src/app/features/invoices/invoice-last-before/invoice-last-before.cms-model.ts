import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

/** The two lists read their keys from the same module. */
export class InvoiceLastBeforeCmsModel extends CmsModuleModel {
  literalTextoInicial = '';
  literalDoceFacturas = '';
  literalFacturasAnteriores = '';
  literalUnfolded = false;
  urlIconArrowDown = new CmsImageModel();
  urlIconArrowUp = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlIconArrowDown = this.images.findByCid(json['cidIconArrowDown']);
    this.urlIconArrowUp = this.images.findByCid(json['cidIconArrowUp']);
  }
}
