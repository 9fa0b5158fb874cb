/*
 * Holds the editors' texts, links and images for the page of a contracted channel and its
 * cancellation. Plain texts keep their empty default until the module is read, while readFields
 * resolves links and images by their cid and parses the reminders for a line's last main channel.
 * Those reminders stay private, so that the choice between a channel's own text and the default is
 * made in one place.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readList, readRecord, readText } from '@app/shell/json/read-json';

export class ContractedTamselTvProductCmsModel extends CmsModuleModel {
  literalEuroMes = '';
  /**
   * Follows the promotional price, while literalEuroMes follows the usual one: 'Antes 5,00 €/mes,
   * ahora 2,50 €'.
   */
  literalMoney = '';
  /** "$1" is the day on which the discount ends. */
  textDescriptionPromotionTemporal = '';
  /**
   * For a promotional price without an end date.
   */
  textDescriptionPromotionDiscountPermanent = '';
  literalBtnCancelarSuscripcion = '';
  /** In place of that button, for a channel that isn't there yet. */
  literalJoining = 'Lo estamos activando. En unos minutos podrás verlo; hasta entonces no se puede dar de baja.';
  literalAlertTitulo = '';
  literalAlertBtnConfirmar = '';
  literalAlertBtnVolver = '';
  literalAlertTituloOk = '';
  literalAlertDescOk = '';
  literalAlertTituloKo = '';
  literalAlertDescKo = '';
  /**
   * Channels with an id in this list show no button to cancel.
   */
  listIsNotCancel = '';
  /**
   * Ids of the channels after whose cancellation linkFeedBack opens.
   */
  listForShowFeedBack = '';
  literalRecuerdaTryBuy = '';
  promotionsTryBuy = '';
  literalLinkMasInfo = '';
  literalAlertTituloMasInfo = '';
  messageMasInfo1 = '';
  messageMasInfo2 = '';
  messageMasInfo3 = '';
  literalAlertBottonClose = '';
  literalTypeMainChannel = '';
  literalUnsubscribeInProgres = '';
  /** For the channels of `idChannelBvTvNew`; "$1" is the channel. */
  literalImportantWarning = '';
  idChannelBvTvNew = '';
  linkFeedBack = new CmsLinkModel();
  urlImagePopup = new CmsImageModel();
  urlImageWarning = new CmsImageModel();
  private listLiteralRememberChannelBasic: JsonRecord[] = [];

  /** For the only main channel that a line has; "$1" is its name. */
  getLastChannelReminder(channelId: string): string {
    // An entry with the channel's own id wins over the one with id 'default'. The placeholder is
    // still in the text returned.
    const entryOf = (id: string) => this.listLiteralRememberChannelBasic.find((entry) => readText(entry['id']) === id);
    return readText((entryOf(channelId) ?? entryOf('default'))?.['literal']);
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkFeedBack = this.links.findByCid(json['cidFeedBackCancelChannel']);
    this.urlImagePopup = this.images.findByCid(json['cidImagePopup']);
    this.urlImageWarning = this.images.findByCid(json['cidCmsImageWarning']);
    // The list arrives as JSON inside a text, so it's parsed before its entries are read.
    this.listLiteralRememberChannelBasic = readList(this.parseData(json['listRememberBasicChannels']), readRecord);
  }
}
