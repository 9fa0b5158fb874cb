/*
 * Holds the texts, links and images of the step that chooses how a card is delivered, and the
 * settings that limit the choice. `getDeliveryMethods` works from it: the list of codes decides
 * which methods may appear, and the literals supply their names and the wrapping of their prices.
 * `readFields` turns the comma-separated codes into a list and looks up links and images by cid.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { ReplacementStepCmsModel } from '../replacement/replacement-step.cms-model';

export class SmSelectedSimFormatCmsModel extends ReplacementStepCmsModel {
  literalSubtitleI = '';
  literalTextI = '';
  literalTextII = '';
  literalDeliveryTime = '';
  literalDeliveryMethods = '';
  literalAddress = '';
  literalAddressInfo = '';
  literalMessenger = '';
  literalPostOffice = '';
  literalCorreosBuzon = '';
  literalPickupPoint = '';
  /**
   * This and the next three make up the price of a method. With "(", ")" and "Gratis", a cost of 0
   * reads "(Gratis)". The summary takes round parentheses off again, but no other kind of bracket.
   */
  literalParenthesesOpen = '';
  literalParenthesesClose = '';
  literalEuroSymbol = '';
  literalFree = '';
  literalMasInfo = '';
  literalSelectOffice = '';
  literalSelectDeliveryMethod = '';
  literalButton = '';
  literalButtonFindStore = '';
  literalDataLoading = '';
  literalMicroError = '';
  literalError = '';
  moreInfoTitle = '';
  moreInfoDefaultI = '';
  moreInfoDefaultII = '';
  moreInfoDefaultIII = '';
  moreInfoMensajero = '';
  moreInfoCorreos = '';
  moreInfoBuzon = '';
  moreInfoPickup = '';
  literalAlertTitle = '';
  moreInfoShopI = '';
  moreInfoShopII = '';
  moreInfoShopIII = '';
  literalCerrarButton = '';
  literalAlertOkButton = '';
  vapId = '';
  /**
   * When true, the post office gets an empty `officeId`. The `??` chain in `getDeliveryMethods`
   * stops at that empty text, which is falsy, and so the method is filtered out.
   */
  desactivateDeliveryPostOffice = false;
  /** The codes of the methods that may be offered. */
  arrayShippingMethods: string[] = [];
  linkSelectOffices = new CmsLinkModel();
  linkConfirmData = new CmsLinkModel();
  linkTiendasBrivona = new CmsLinkModel();
  iconArrowDown = new CmsImageModel();
  iconArrowUp = new CmsImageModel();
  imgBrivStoreMap = new CmsImageModel();
  imageError = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // The parts aren't trimmed and are compared whole with the method codes, so the list has to be
    // written without blanks: in "A, B" the second code would be " B" and match nothing.
    this.arrayShippingMethods = readText(json['arrayShippingMethods']).split(',');
    // The JSON keys don't always follow the field names, as here, so take them from these lines
    // and not from the fields.
    this.linkSelectOffices = this.links.findByCid(json['cidLinkOfficeSelector']);
    this.linkConfirmData = this.links.findByCid(json['cidLinkConfirmData']);
    this.linkTiendasBrivona = this.links.findByCid(json['cidTiendasBrivona']);
    this.iconArrowDown = this.images.findByCid(json['cidIconArrowDown']);
    this.iconArrowUp = this.images.findByCid(json['cidIconArrowUp']);
    this.imgBrivStoreMap = this.images.findByCid(json['cidBrivStoreMap']);
    this.imageError = this.images.findByCid(json['idImageError']);
  }
}
