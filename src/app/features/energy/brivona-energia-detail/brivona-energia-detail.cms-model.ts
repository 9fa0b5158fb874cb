import { EnergyContractCmsModel } from '../contracts/energy-contract.cms-model';

export class EnergyDetailCmsModel extends EnergyContractCmsModel {
  descripcion = '';
  literalContractId = '';
  /** For one service, and for several. */
  literalAdditionalService = '';
  literalSomeAdditionalService = '';
  literalNoDataToShow = '';
}
