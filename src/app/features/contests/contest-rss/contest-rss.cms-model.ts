import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ContestRSSCmsModel extends CmsModuleModel {
  phoneNumber = '';
  placeHolderPhoneNumber = '';
  answer = '';
  placeHolderAnswer = '';
  buttonTitle = '';
  alertTitleKO = '';
  alertMessageKO = '';
  loadingSpinnerLiteral = '';
  linkToCmsPage = new CmsLinkModel();
  linkToLegalInfo = new CmsLinkModel();
  image = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkToCmsPage = this.links.findByCid(json['idLinkToCmsPage']);
    this.linkToLegalInfo = this.links.findByCid(json['idLinkToLegalInfo']);
    this.image = this.images.findByCid(json['cidImage']);
  }
}
