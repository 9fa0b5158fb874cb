import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { InsuranceOfferCmsModel } from '@app/domain/insurance/insurance-offer.cms-model';
import { JsonRecord } from '@app/shell/json/read-json';

export class MyDeviceInstallmentCmsModel extends InsuranceOfferCmsModel {
  fee = '';
  literalEurosMonth = '';
  /** After the number of fees that are left. */
  feeToPay = '';
  untilDate = '';
  literalDontHaveDevice = '';
  literalMicroError = '';
  cmsLinkDetailFee = new CmsLinkModel();
  linkContractMoreProduct = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkDetailFee = this.links.findByCid(json['idCmsLinkDetailFee']);
    this.linkContractMoreProduct = this.links.findByCid(json['cidContractMoreProduct']);
  }
}
