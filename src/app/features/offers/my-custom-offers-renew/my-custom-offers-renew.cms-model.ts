import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class MyCustomOffersRenewCmsModel extends CmsModuleModel {
  literalDataLoading = '';
  literalMicroError = '';
  literalPricePerMonth1 = '';
  literalPricePerMonth2 = '';
  literalPricePerMonth3 = '';
  literalMobile = '';
  literalTerminal = '';
  literalInitialPayment = '';
  literalMonthlyPayment = '';
  literalNumberPayment = '';
  literalPermanence = '';
  literalMonths = '';
  literalEuroSymbol = '';
  literalAsterisco = '';
  literalImporte = '';
  literalImNoIncl = '';
  literalZoom = '';
  literalSeeOfferConditions = '';
  literalOfferConditions = '';
  literalSelectTerminal = '';
  literalMessenger = '';
  literalPostOffice = '';
  literalSelectOffice = '';
  literalParenthesesOpen = '';
  literalParenthesesClose = '';
  literalFree = '';
  literalConditionsPayment = '';
  literalBuy = '';
  literalTitleBuyOk = '';
  literalTextBuyOk = '';
  literalSubtextBuyOk = '';
  literalSeccionBuyOk = '';
  literalTextBuyKo = '';
  literalCrmErrorTitle = '';
  literalCrmErrorSubtitle = '';
  /** The state of a campaign whose order is under way. */
  literalCodSapDisabled = '';
  deactivateDeliveryPostOffice = false;
  cmsSelectOffice = new CmsLinkModel();
  cmsImageRenoveTerminal = new CmsImageModel();
  cmsImagenZoom = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsSelectOffice = this.links.findByCid(json['cidCmsSelectOffice']);
    this.cmsImageRenoveTerminal = this.images.findByCid(json['cidCmsImageRenoveTerminal']);
    this.cmsImagenZoom = this.images.findByCid(json['cidCmsImagenZoom']);
  }
}
