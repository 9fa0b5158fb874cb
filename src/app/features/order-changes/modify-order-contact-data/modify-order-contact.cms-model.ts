/*
 * Holds the texts of the block that replaces an order's contact person, from the labels of its
 * fields to the alerts, and looks up its icon by the id in the JSON.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { MicroTexts } from '../order-to-change';

export class ModifyOrderContactCmsModel extends CmsModuleModel implements MicroTexts {
  text = '';
  /** Labels and hints of name, surname, phone number, type of document and its number. */
  input1 = '';
  input2 = '';
  input3 = '';
  input4 = '';
  input5 = '';
  placeHolder1 = '';
  placeHolder2 = '';
  placeHolder3 = '';
  placeHolder4 = '';
  placeHolder5 = '';
  NIF = '';
  NIE = '';
  PASPORT = '';
  buttonTitle = '';
  literalLoadingSpinner = '';
  /**
   * The texts of the faults are found by a key put together from the names in ContactFault, so
   * these six have to keep matching them.
   */
  requiredTitle = '';
  requiredSubtitle = '';
  documentFormatErrorTitle = '';
  documentFormatErrorSubtitle = '';
  phoneFormatErrorTitle = '';
  phoneFormatErrorSubtitle = '';
  microTitle = '';
  microSubtitle = '';
  microErrorTitle = '';
  microErrorSubtitle = '';
  icon = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.icon = this.images.findByCid(json['cidIcon']);
  }
}
