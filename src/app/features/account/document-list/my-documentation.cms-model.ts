import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

/** What the receipts and the bulletins have in common. */
export class MyDocumentationCmsModel extends CmsModuleModel {
  spinnerLiteral = '';
  literalDownload = '';
  literalDownloading = '';
  literalDate = '';
  literalDocumentType = '';
  literalFormat = '';
  literalNoDocuments = '';
  literalMicroError = '';
  literalErrorTitleDownloadPdf = '';
  literalErrorMessageDownloadPdf = '';
  literalErrorTitleOpenPdf = '';
  literalErrorMessageOpenPdf = '';
  urlIconPlus = new CmsImageModel();
  urlIconMinus = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlIconPlus = this.images.findByCid(json['cidIconPlus']);
    this.urlIconMinus = this.images.findByCid(json['cidIconMinus']);
  }
}
