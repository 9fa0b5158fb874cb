/*
 * Holds the texts, images and links of the last step, on top of those its card needs. All start
 * empty and are filled from the module's JSON. Some are not for the screen but go into the
 * request, and the names of the fibre speeds are looked up in the raw module on demand.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { CardAddressTransferCmsModel } from '../card-address-transfer/card-address-transfer.cms-model';

export class ConfirmationAddressCmsModel extends CardAddressTransferCmsModel {
  subTitle1 = '';
  textChange = '';
  changeText = '';
  changeSubText = '';
  information = '';
  summary = '';
  textDate = '';
  textObser = '';
  textTelephone = '';
  messageErrorDate = '';
  messageErrorTelephone = '';
  footer = '';
  footer2 = '';
  footer3 = '';
  literalAlert = '';
  buttonText = '';
  textModalOk = '';
  subTextModalOk = '';
  textModalKo = '';
  subTextModalKo = '';

  /** These five are the backend's names: of the request, of its two numbers and of its two addresses. */
  textTraslade = '';
  textTelephoneContac = '';
  textTelephoneTras = '';
  textPostalConactType = '';
  textDireccion = '';

  imageLapiz = new CmsImageModel();
  imageAlert = new CmsImageModel();
  linkCondicionesLegales = new CmsLinkModel();
  linkPoliticaDesistimiento = new CmsLinkModel();
  linkChangeDetail = new CmsLinkModel();
  /**
   * Kept whole because the key of a speed is known only when asked for: the id 'F1' reads
   * `fiberF1`.
   */
  private module: JsonRecord = {};

  /** The backend's name of a fibre speed. */
  getCapacity(speedId: string): string {
    return readText(this.module[`fiber${speedId}`]);
  }

  protected override readFields(json: JsonRecord): void {
    // Must come first: the lookups below search the inherited images and links, which are not
    // filled here.
    super.readFields(json);
    this.module = json;
    this.imageLapiz = this.images.findByCid(json['cidImageLapiz']);
    this.imageAlert = this.images.findByCid(json['cidImageAlert']);
    this.linkCondicionesLegales = this.links.findByCid(json['cidCmsLinkCondicionesLegales']);
    this.linkPoliticaDesistimiento = this.links.findByCid(json['cidCmsLinkPoliticaDesistimiento']);
    this.linkChangeDetail = this.links.findByCid(json['cidCmsLinkChangeDetail']);
  }
}
