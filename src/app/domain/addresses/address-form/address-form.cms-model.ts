import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';

/** What the address form reads of a module. The model of a block that shows the form extends it. */
export class AddressFormCmsModel extends CmsModuleModel {
  /** These six are lists with commas, one entry for each field. */
  requiredFieldTexts = '';
  requiredPlaceHolders = '';
  requiredPageTitles = '';
  optionalFieldTexts = '';
  optionalPlaceHolders = '';
  optionalPageTitles = '';

  provinceErrorTitle = '';
  provinceErrorSubtitle = '';
  localityErrorTitle = '';
  localityErrorSubtitle = '';
  streetNrErrorTitle = '';
  streetNrErrorSubtitle = '';
  requiredErrorTitle = '';
  requiredErrorSubtitle = '';
  /** The delivery form's words for a missing field. */
  formErrorTitle = '';
  formErrorSubtitle = '';
  blockErrorTitle = '';
  blockErrorSubtitle = '';
  portalErrorTitle = '';
  portalErrorSubtitle = '';

  /** Stands above the optional fields and folds them. */
  dividerTitle = '';
  iconMinus = new CmsImageModel();
  iconMore = new CmsImageModel();
  urlAutocomplete = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.dividerTitle = readText(json['title']);
    this.iconMinus = this.images.findByCid(json['cidMinusIcon']);
    this.iconMore = this.images.findByCid(json['cidMoreIcon']);
    this.urlAutocomplete = this.links.findByCid(json['cidUrlAutocomplete']);
  }
}
