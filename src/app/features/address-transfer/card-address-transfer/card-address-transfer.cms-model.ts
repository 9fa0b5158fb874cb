import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

/** What the card reads of a module. The model of each step extends it. */
export class CardAddressTransferCmsModel extends CmsModuleModel {
  cardTxtFijo = '';
  cardTxtDomicilio = '';
  cardSubtxtDomicilio = '';
  /** Without it the card shows no price. */
  cardTxtSumaryPriceRate = '';
  cardLiteralDesdePrice = '';
  cardLiteralCurrency = '';
  cardLiteralPerMonth = '';
  imageAddress = new CmsImageModel();
  imageHouse = new CmsImageModel();
  /** Without it the card offers no way back to the search. */
  imageIcoLapiz = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.imageAddress = this.images.findByCid(json['cidImageAddress']);
    this.imageHouse = this.images.findByCid(json['cidImageHouse']);
    this.imageIcoLapiz = this.images.findByCid(json['cidImageIcoLapiz']);
  }
}
