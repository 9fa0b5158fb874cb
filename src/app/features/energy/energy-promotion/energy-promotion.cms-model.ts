import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readList, readText } from '@app/shell/json/read-json';

export interface EnergyPromotion {
  /** As contracts name their kind of energy. */
  productType: string;
  link: CmsLinkModel;
  /** For a customer without that energy, and for one who could bring another home. */
  firstOption: CmsImageModel;
  moreHome: CmsImageModel;
}

export class EnergyPromotionCmsModel extends CmsModuleModel {
  /** The states in which a contract counts. */
  arrayStates: string[] = [];
  promotions: EnergyPromotion[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const states = readList([json['arrayStates']].flat(), (entry) => readText(entry));
    this.arrayStates = states.flatMap((entry) => entry.match(/[\w-]+/g) ?? []);
    const promotionOf = (type: string, link: string, firstOption: string, moreHome: string) => ({
      productType: readText(json[type]),
      link: this.links.findByCid(json[link]),
      firstOption: this.images.findByCid(json[firstOption]),
      moreHome: this.images.findByCid(json[moreHome]),
    });
    this.promotions = [
      promotionOf('literalPromoGas', 'cidLinkPromoGas', 'cidImageGasFirstOption', 'cidImageGasMoreHome'),
      promotionOf('literalPromoElectricity', 'cidLinkPromoLuz', 'cidImageLuzFirstOption', 'cidImageLuzMoreHome'),
    ].filter(({ productType }) => productType);
  }
}
