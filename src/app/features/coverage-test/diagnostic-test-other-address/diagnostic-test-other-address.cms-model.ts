import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { AddressFormCmsModel } from '@app/domain/addresses/address-form/address-form.cms-model';
import { JsonRecord } from '@app/shell/json/read-json';
import { DiagnosticTestStepCmsModel } from '../diagnostic-test-step.cms-model';

export class DiagnosticTestOtherAddressCmsModel extends DiagnosticTestStepCmsModel {
  text = '';
  literalButtonConfirmAddress = '';
  /** When the address has no coordinates. */
  literalTitleGescalOtherAddress = '';
  literalTextGescalOtherAddress = '';
  cmsLinkSummaryAutodiagnostic = new CmsLinkModel();
  readonly newCustomerAddressCms = new AddressFormCmsModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkSummaryAutodiagnostic = this.links.findByCid(json['cidLinkSummaryAutodiagnostic']);
    this.newCustomerAddressCms.deserializeCmsData(json);
  }
}
