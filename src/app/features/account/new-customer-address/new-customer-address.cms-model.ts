import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { AddressFormCmsModel } from '@app/domain/addresses/address-form/address-form.cms-model';
import { JsonRecord } from '@app/shell/json/read-json';

export class NewCustomerAddressCmsModel extends AddressFormCmsModel {
  text = '';
  buttonTitle = '';
  literalLoadingSpinner = '';
  literalTitleAssignmentOk = '';
  literalSubtitleAssignmentOk = '';
  literalAlertTitleError = '';
  literalAlertSubtitleError = '';
  /** Whether the address can be saved, as that of a billing account. */
  changeAddressBilling = true;
  /** Where the customer goes once it is. */
  cmsLinkPersonalDetails = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkPersonalDetails = this.links.findByCid(json['cidCmsLinkPersonalDetails']);
  }
}
