import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText, readTextList } from '@app/shell/json/read-json';

interface EnergyPromotion {
  /** As contracts name their kind of energy. */
  productType: string;
  link: CmsLinkModel;
  /** For a customer without that energy, and for one who could bring another home. */
  firstOption: CmsImageModel;
  moreHome: CmsImageModel;
}

export class EnergyPromotionCmsModel extends CmsModuleModel {
  /** The states in which a contract counts: a list, or a text that holds them. */
  arrayStates: string | string[] = [];
  promotions: EnergyPromotion[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const states = json['arrayStates'];
    this.arrayStates = Array.isArray(states) ? readTextList(states) : readText(states);
    const promotionOf = (type: string, link: string, firstOption: string, moreHome: string) => ({
      productType: readText(json[type]),
      link: this.links.findByCid(json[link]),
      firstOption: this.images.findByCid(json[firstOption]),
      moreHome: this.images.findByCid(json[moreHome]),
    });
    this.promotions = [
      promotionOf('literalPromoGas', 'cidLinkPromoGas', 'cidImageGasFirstOption', 'cidImageGasMoreHome'),
      promotionOf('literalPromoElectricity', 'cidLinkPromoLuz', 'cidImageLuzFirstOption', 'cidImageLuzMoreHome'),
    ].filter(({ productType }, index) => productType || index > 0);
  }
}
