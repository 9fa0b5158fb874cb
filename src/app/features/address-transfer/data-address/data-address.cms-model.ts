import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { CardAddressTransferCmsModel } from '../card-address-transfer/card-address-transfer.cms-model';

export class DataAddressCmsModel extends CardAddressTransferCmsModel {
  /** The good news about the coverage, and what to bear in mind. */
  subTitle1 = '';
  subTitle2 = '';
  buttonText = '';
  literalChooseLandlineRateTitle = '';
  literalSpinner = '';
  linkConfimationApplication = new CmsLinkModel();
  cmsLinkTrasladoDomicilio = new CmsLinkModel();
  imageIcoCheck = new CmsImageModel();
  imageIcoAtencion = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkConfimationApplication = this.links.findByCid(json['cidLinkConfimationApplication']);
    this.cmsLinkTrasladoDomicilio = this.links.findByCid(json['cidCmsLinkTrasladoDomicilio']);
    this.imageIcoCheck = this.images.findByCid(json['cidImageIcoCheck']);
    this.imageIcoAtencion = this.images.findByCid(json['cidImageIcoAtencion']);
  }
}
