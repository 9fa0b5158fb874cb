import { InsuranceOfferCmsModel } from '@app/domain/insurance/insurance-offer.cms-model';
import { JsonRecord, readText } from '@app/shell/json/read-json';

export class MyDeviceInstallmentDetailsCmsModel extends InsuranceOfferCmsModel {
  forTheLine = '';
  initialPaid = '';
  amountFee = '';
  endDate = '';
  symbolEur = '';
  /** Under the number of fees that are paid. */
  months = '';
  /** Before and after the number of all fees. */
  ofAll = '';
  amount = '';
  literalDontHaveDevice = '';
  literalMicroError = '';

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.ofAll = readText(json['of']);
  }
}
