import { BonusCardCmsModel } from '../bonus-card/bonus-card.cms-model';

export class BonoOneHundredGenericCmsModel extends BonusCardCmsModel {
  literalActivatedStatus = '';
  literalDesactivatedStatus = '';
  literalBonusDescription = '';
  literalMicroError = '';
}
