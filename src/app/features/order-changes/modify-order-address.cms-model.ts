/*
 * Adds to the texts of the address form those of the blocks around it: the button, the extra
 * information and the micro texts of the sending.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { AddressFormCmsModel } from '@app/domain/addresses/address-form/address-form.cms-model';
import { JsonRecord } from '@app/shell/json/read-json';
import { MicroTexts } from './order-to-change';

/** Of both address blocks: the order's, and a device's. */
export class ModifyOrderAddressCmsModel extends AddressFormCmsModel implements MicroTexts {
  /**
   * Shown as a warning above the form of the order's address; the device's block does not use it.
   */
  text = '';
  buttonTitle = '';
  /**
   * Label of the text area that only the device's block has.
   */
  literalInfoComp = '';
  literalInfoCompHolder = '';
  literalLoadingSpinner = '';
  microTitle = '';
  microSubtitle = '';
  microErrorTitle = '';
  microErrorSubtitle = '';
  iconInfo = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.iconInfo = this.images.findByCid(json['cidInfoIcon']);
  }
}
