import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readRecord, readText, readTextList, readWords } from '@app/shell/json/read-json';
import { ProductInventoryTessaronModel } from '../tessaron/product-inventory-tessaron.model';

export class ContractTamselTvProductCmsModel extends CmsModuleModel {
  literalModuleTitle = '';
  literalLegalConditions1 = '';
  literalLegalConditions2 = '';
  literalLegalConditions3 = '';
  literalBotonContratar = '';
  literalEuroMes = '';
  literalErrorGetChannel = '';
  /** In place of a channel that somebody else has contracted. */
  literalContracted = 'Este canal ya está contratado. Lo encontrarás entre tus canales.';
  literalTitleContractOk = '';
  literalDescContractOk = '';
  literalContractBwtOttOK = '';
  literalTitleContractKo = '';
  literalDescContractKo = '';
  literalWarningMsgQTVLibre = '';
  idChannelQTVLibre = '';
  /** The products that are ordered as a change of the line's product order. */
  pOMServiceIds = '';
  crossedOutPrice = false;
  /** For a brand TV that has the channel `idChannelBtv`; "$1" is the product. */
  literalWarningBwtOtt = '';
  idChannelBtv = '';
  /** "$1" is the name of the platform's plan. */
  literalInfoNetflix = '';
  literalLinkMasInfo = '';
  literalWarningNetflix = '';
  /** The products that are plans of other companies' platforms. */
  idChannelBwtOtt: string[] = [];
  cmsLinkCondicionesLegales = new CmsLinkModel();
  cmsLinkDesistimiento = new CmsLinkModel();
  cmsImageIconWarning = new CmsImageModel();
  private linksByProductId = new Map<string, CmsLinkModel>();

  getLinkById(productId: string): CmsLinkModel {
    return this.linksByProductId.get(productId) ?? new CmsLinkModel();
  }

  /** Whether the product takes the notice about the football channel. */
  checkChanelForShowWarning(productId: string): boolean {
    return (
      !!this.jsonField['configThird'] && readTextList(this.jsonField['listCmsChannelsWarning']).includes(productId)
    );
  }

  /** That notice depends on the line's subscription to the football platform, which may be unknown. */
  getFootballNotice(subscriptions?: ProductInventoryTessaronModel): string {
    const { idProductThirdBasicDz, configByStates } = readRecord(this.jsonField['configThird']);
    const notices = readRecord(configByStates);
    const state =
      subscriptions && (subscriptions.findById(readText(idProductThirdBasicDz))?.status ?? 'defaultNotProduct');
    return readText(readRecord(notices[state ?? 'default'] ?? notices['default'])['textFootballChannel']);
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.idChannelBwtOtt = readWords(json['idChannelBwtOtt']);
    this.cmsLinkCondicionesLegales = this.links.findByCid(json['cidCmsLinkCondicionesLegales']);
    this.cmsLinkDesistimiento = this.links.findByCid(json['cidCmsLinkDesistimiento']);
    this.cmsImageIconWarning = this.images.findByCid(json['cidCmsImageWarning']);
    this.linksByProductId = new Map(
      this.idChannelBwtOtt.map((id) => [id, this.links.findByCid(json[`cidLinkMoreInfo${id}`])]),
    );
  }
}
