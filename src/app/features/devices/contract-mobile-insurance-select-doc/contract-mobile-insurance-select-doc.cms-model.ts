import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { SelectOption } from '@app/shell/form/select.component';
import { JsonRecord } from '@app/shell/json/read-json';

export class ContractMobileInsuranceSelectDocCmsModel extends CmsModuleModel {
  /** Codes as the names of the files hold them, and what each is called, both with commas. */
  languages = '';
  languagesNames = '';
  /** Below the web site's host, up to where the name of a file begins. */
  pathBase = '';
  /** The general conditions, and the product information. */
  literal_link1 = '';
  literal_link2 = '';
  literalLoading = '';
  literalErrorDownloadPdfTitle = '';
  literalErrorDownloadPdfSubtitle = '';
  literalErrorOpenPdfTitle = '';
  literalErrorOpenPdfSubtitle = '';
  image = new CmsImageModel();
  langs: SelectOption[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.image = this.images.findByCid(json['cid_imagen']);
    const [codes, names] = [this.languages, this.languagesNames].map((list) => (list ? list.split(',') : []));
    this.langs = codes.length === names.length ? codes.map((value, index) => ({ value, label: names[index] })) : [];
  }
}
