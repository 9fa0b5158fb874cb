import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { readSlides } from './router-advice.component';

/** The module of the ping, and of the reset that it leads to. */
export class RouterDiagnosisCmsModel extends CmsModuleModel {
  literalLoadingSpinner = '';
  literalMicroError = '';
  literalRetriesError = '';
  literalPingOk = '';
  literalPingKo = '';
  literalImproveConectionTitle = '';
  literalImproveConectionText = '';
  literalButtonResetRouter = '';
  sliderWithArrows = '';
  linkToMoreInfo = new CmsLinkModel();
  linkToCmsPage = new CmsLinkModel();
  urlIconOk = new CmsImageModel();
  urlIconKo = new CmsImageModel();
  urlIconInfo = new CmsImageModel();
  urLIconLightbulb = new CmsImageModel();
  slideImages: CmsImageModel[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkToMoreInfo = this.links.findByCid(json['cidLinkMoreInfo']);
    this.linkToCmsPage = this.links.findByCid(json['cidLinkToCmsPage']);
    this.urlIconOk = this.images.findByCid(json['cidImageOk']);
    this.urlIconKo = this.images.findByCid(json['cidImageKo']);
    this.urlIconInfo = this.images.findByCid(json['cidImageInfo']);
    this.urLIconLightbulb = this.images.findByCid(json['cidImageLightBulb']);
    this.slideImages = readSlides(this.images, json['imagesCid'], '/');
  }
}
