import { BonusCardCmsModel } from '../bonus-card/bonus-card.cms-model';

export class BonusDashboardCmsModel extends BonusCardCmsModel {
  literalActivado = '';
  literalDesactivado = '';
  literalDescripcionBono = '';
}
