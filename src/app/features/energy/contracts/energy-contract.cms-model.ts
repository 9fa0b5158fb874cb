import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { EnergyContractModel } from './energy-contract.model';

/** How the list and the detail word a contract. */
export class EnergyContractCmsModel extends CmsModuleModel {
  // The backend's states and kinds
  flagStatusActive = '';
  flagStatusDraft = '';
  flagStatusTerminated = '';
  literalGas = '';
  literalElectricity = '';

  literalTitleGas = '';
  literalTitleElectricity = '';
  literalStatus = '';
  literalStatusActive = '';
  literalStatusDraft = '';
  literalStatusTerminated = '';
  literalActivationDate = '';
  literalTerminatedDate = '';
  literalAddressService = '';
  literalCups = '';

  stateOf({ state }: EnergyContractModel): 'active' | 'draft' | 'terminated' | undefined {
    if (!state) return undefined;
    if (state === this.flagStatusActive) return 'active';
    if (state === this.flagStatusDraft) return 'draft';
    return state === this.flagStatusTerminated ? 'terminated' : undefined;
  }

  /** The one of the two that goes with the contract's kind of energy. */
  byKind<T>({ product_type }: EnergyContractModel, gas: T, electricity: T): T | undefined {
    if (product_type === this.literalGas) return gas;
    return product_type === this.literalElectricity ? electricity : undefined;
  }

  titleOf(contract: EnergyContractModel): string {
    return this.byKind(contract, this.literalTitleGas, this.literalTitleElectricity) ?? '';
  }
}
