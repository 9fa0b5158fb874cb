import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText, readWords } from '@app/shell/json/read-json';
import { readConfigThird } from '../platforms/config-third';

export class ThirdPartiesLinkCmsModel extends CmsModuleModel {
  /** "$1" is the day on which the subscription began. */
  literalActivation = '';
  literalNotActivation = '';
  literalParagraphLinkInitActivation = '';
  literalParagraphLinkShowMore = '';
  literalMicroError = '';
  literalIncludeProduct = '';
  cmsLinkLanding = new CmsLinkModel();
  cmsIconWarning = new CmsImageModel();
  cmsIconCheckOk = new CmsImageModel();
  configThird = readConfigThird({});
  literalBasics: { id: string; titleLink: string; cidImageLogo: CmsImageModel }[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkLanding = this.links.findByCid(json['cidLinkLandingThirdParties']);
    this.cmsIconWarning = this.images.findByCid(json['cidIconWarning']);
    this.cmsIconCheckOk = this.images.findByCid(json['cidIconCheckOk']);
    this.configThird = readConfigThird(this.jsonField);
    this.literalBasics = readWords(json['arrayValuesServices']).map((id) => ({
      id,
      titleLink: readText(json[`titleLink${id}`]),
      cidImageLogo: this.images.findByCid(json[`cidImageLogo${id}`]),
    }));
  }
}
