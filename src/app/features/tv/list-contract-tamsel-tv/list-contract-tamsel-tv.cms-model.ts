import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readNumber, readRecord, readTextList, readWords } from '@app/shell/json/read-json';

export class ListContractTamselTvCmsModel extends CmsModuleModel {
  literalLoading = '';
  literalMicroError = '';
  literalCurrencyPerMonth = '';
  literalButtomChannel = '';
  /** In place of the offer, for a television that is being cancelled. */
  literalTvLeaving = 'Esta televisión se está dando de baja, así que ya no puedes añadirle canales.';
  crossedOutPrice = false;
  channelAccountCode = '';
  /** The products that come first, in their order. */
  sortListTvProducts: string[] = [];
  linkToContractTamselTvPack = new CmsLinkModel();
  private logos = new Map<string, string>();

  getImageLogo(productId: string): string {
    return this.logos.get(productId) ?? '';
  }

  /** A rule hides a product from a line that has exactly `match` of the channels in its `hideList`. */
  isHidden(productId: string, contractedIds: readonly string[]): boolean {
    const { hideList, match } = readRecord(this.jsonField[productId]);
    if (!Array.isArray(hideList)) return false;
    return readTextList(hideList).filter((id) => contractedIds.includes(id)).length === readNumber(match, NaN);
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.sortListTvProducts = readWords(json['sortListTvProducts']);
    this.linkToContractTamselTvPack = this.links.findByCid(json['cidLinkToContractTamselTvPack']);
    this.logos = new Map(
      this.sortListTvProducts.map((id) => [id, this.images.findByCid(json[`cidImageLogo${id}`]).url]),
    );
  }
}
