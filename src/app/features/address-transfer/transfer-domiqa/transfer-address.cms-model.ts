import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { CardAddressTransferCmsModel } from '../card-address-transfer/card-address-transfer.cms-model';

export class TransferAddressCmsModel extends CardAddressTransferCmsModel {
  textComp1 = '';
  textComp2 = '';
  /** HTML. */
  textCober = '';
  textTitleForm = '';
  buttonText = '';
  /** How often the coverage is asked for at one tap. */
  maxCallAttempts = 0;
  tittleMessageError = '';
  messageError = '';
  messageErrorDataRequired = '';
  tittleErrorCobertura = '';
  messageErrorCobertura = '';
  buttonCloseCobertura = '';
  arrayTiposAdsl = '';
  titleAdsl = '';
  messageADSL = '';
  buttonAdsl = '';
  /** Which address register the builds for testing and for production ask: "PRE" or "PRO". */
  enviromentPre = '';
  enviromentPro = '';
  linkDataAddress = new CmsLinkModel();
  urlImageCobertura = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.title = readText(json['title']);
    this.linkDataAddress = this.links.findByCid(json['cidLinkDataAddress']);
    this.urlImageCobertura = this.images.findByCid(json['imageCobertura']);
  }
}
