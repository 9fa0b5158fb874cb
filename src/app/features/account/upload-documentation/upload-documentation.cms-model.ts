import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';

export class UploadDocumentationCmsModel extends CmsModuleModel {
  literalTitleDocument = '';
  literalText1 = '';
  literalList1 = '';
  literalList2 = '';
  /** The title of `urlLinkAqui` takes the place of `wordToLink` in it. */
  literalInfo = '';
  wordToLink = '';
  literalImportant = '';

  literalButtonSelectFile = '';
  literalButtonDeleteAll = '';
  literalButtonSendDocuments = '';
  literalMb = '';
  literalKb = '';
  literalByte = '';

  literalTitlePersonalInfo = '';
  literalFirstName = '';
  literalLastName = '';
  literalDocumentType = '';
  literalDocumentNumber = '';
  literalServiceNumber = '';
  literalEmail = '';

  literalModalTitleError = '';
  literalModalTextErrorFormat = '';
  literalModalTextErrorSize = '';
  literalModalTitleSend = '';
  literalModalTextSend = '';
  literalButtonOkSend = '';
  literalButtonNoSend = '';
  literalModalTitleSuccess = '';
  literalModalTextSuccess = '';
  literalModalTitleErrorUpload = '';
  literalModalTextErrorUpload = '';

  /** Names the media subtypes that are taken: "pdf,jpeg,png". */
  formats = '';
  /** Both are NaN where the editor gave no number. */
  maxFiles = NaN;
  maxSizeMb = NaN;

  /** What the backend files the documents under. */
  categoryName = '';
  categoryId = '';
  brand = '';
  /** The interaction that records how the upload ended. */
  nameCRM = '';
  reason = '';
  reasonDetail = '';
  descriptionOK = '';
  descriptionKO = '';
  wzqReasonSubdetailOK = '';
  wzqReasonSubdetailKO = '';

  urlLinkAqui = new CmsLinkModel();
  urlLinkMisDatos = new CmsLinkModel();
  imageImportant = new CmsImageModel();
  imageFilesSelection = new CmsImageModel();
  imageEliminatesFiles = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // Editors write units too: "5 MB".
    this.maxFiles = parseInt(readText(json['maxFiles']), 10);
    this.maxSizeMb = parseInt(readText(json['maxSizeMb']), 10);
    this.urlLinkAqui = this.links.findByCid(json['cidLinkExternoAqui']);
    this.urlLinkMisDatos = this.links.findByCid(json['cidLinkMisDatos']);
    this.imageImportant = this.images.findByCid(json['cidImageImportant']);
    this.imageFilesSelection = this.images.findByCid(json['cidImageFilesSelection']);
    this.imageEliminatesFiles = this.images.findByCid(json['cidImageEliminatesFiles']);
  }
}
