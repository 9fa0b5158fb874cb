import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class OrderInProgressCmsModel extends CmsModuleModel {
  literalTitle = '';
  literalDate = '';
  literalService = '';
  literalPortability = '';
  literalActivation = '';
  literalAddress = '';
  literalContact = '';
  literalSpinner = '';
  literalMicroError = '';
  literalNoOrders = '';
  literalLinkSubtitle = '';
  devicesTitle = '';
  urlInfoTitle = '';
  /** The carrier's page; "=" and the tracking number follow. */
  externalUrl = '';
  externalHelpURL = '';

  /** "0:Preparando,1:Enviado". */
  orderStatusGroups = '';
  /** The device states of each group: "0:EQPEND,EQPREP/1:EQENV". */
  orderStatusCodes = '';
  /** Stands for the group of a device without state. */
  orderStatusCodeEmpty = '';
  // Lists of group numbers
  orderStatusColorRed = '';
  orderStatusColorGreen = '';
  orderStatusColorBlack = '';
  orderStatusLogEditables = '';
  orderStatusTransEditables = '';
  /** For how many hours after its appointment a delivery may still be changed. */
  orderStatusTransTime = 0;
  /** The types of address whose order may get another address or contact. */
  typeTypologyEditable = '';
  /** The one type whose devices may get another delivery. */
  typeAddress = '';
  /** "1:A domicilio,2:Oficina". */
  orderDeliveryTypology = '';
  /** Order states in which a portability can no longer be cancelled. */
  portabilityStatus = '';

  minusImg = new CmsImageModel();
  moreImg = new CmsImageModel();
  editImg = new CmsImageModel();
  infoImg = new CmsImageModel();
  cmsImageNoOrderMobile = new CmsImageModel();
  cmsLinkCancel = new CmsLinkModel();
  cmsLinkInfoDriver = new CmsLinkModel();
  urlChangeContactData = new CmsLinkModel();
  urlChangeAddress = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.minusImg = this.images.findByCid(json['iconMinus']);
    this.moreImg = this.images.findByCid(json['iconMore']);
    this.editImg = this.images.findByCid(json['iconEdit']);
    this.infoImg = this.images.findByCid(json['iconInfo']);
    this.cmsImageNoOrderMobile = this.images.findByCid(json['cidNoOrdersMobile']);
    this.cmsImageNoOrderMobile.alternativeText = 'no orders';
    this.cmsLinkCancel = this.links.findByCid(json['cidLinkCancel']);
    this.cmsLinkInfoDriver = this.links.findByCid(json['cidLinkInfoDriver']);
    this.urlChangeContactData = this.links.findByCid(json['cidLinkChangeContactData']);
    this.urlChangeAddress = this.links.findByCid(json['cidLinkChangeAddress']);
  }
}

export const membersOf = (list: string, separator = ','): string[] =>
  list
    .split(separator)
    .map((member) => member.trim())
    .filter(Boolean);

/** A list whose members are a key, a colon and a value. */
export const tableOf = (list: string, separator = ','): Map<string, string> =>
  new Map(membersOf(list, separator).map((member) => [member.split(':')[0], member.split(':')[1] ?? '']));
