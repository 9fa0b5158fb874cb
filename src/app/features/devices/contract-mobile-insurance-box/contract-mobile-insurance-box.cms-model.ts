import { InsuranceOfferCmsModel } from '@app/domain/insurance/insurance-offer.cms-model';
import { JsonRecord, readText } from '@app/shell/json/read-json';

export class ContractMobileInsuranceBoxCmsModel extends InsuranceOfferCmsModel {
  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.literalButtonMobileInsurance = readText(json['literalButtonContractMobileInsurance']);
  }
}
