import { environment } from '@env';
import { JsonRecord, readNumber, readText } from '@app/shell/json/read-json';
import { CmsBaseModel, completeCmsPath } from '../../models/cms-base.model';
import { CmsEventAnalyticModel } from '../../models/cms-event-analytic.model';
import { CmsImageModel } from '../../models/cms-image.model';
import { CmsLinkModel } from '../../models/cms-link.model';

/** A picture to tap. Read from a page's module it is a campaign, made by a screen with `setBanner` it is not. */
export class ModuleBannerCmsModel extends CmsBaseModel {
  title = '';
  alternativeText = '';
  imageRelativeUrl = '';
  /** How often a campaign is shown between two starts of the app. */
  maxVisualizations = 1;
  link = new CmsLinkModel();
  readonly eventAnalytic = new CmsEventAnalyticModel();
  isCampaign = true;

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const maxViews = readNumber(json['maxViews']);
    this.title = readText(json['Titulo']);
    this.alternativeText = readText(json['TextoAlternativo']);
    this.imageRelativeUrl = completeCmsPath(environment.env.urlCmsImages, json['Imagen']);
    this.maxVisualizations = maxViews > 0 ? maxViews : 1;
    this.link.deserializeCmsData(json['Enlace']);
    this.eventAnalytic.deserializeCmsData(json['Event']);
  }

  setBanner(title: string, alternativeText: string, link: CmsLinkModel, imagePath: string): void {
    this.title = title;
    this.alternativeText = alternativeText;
    this.link = link;
    this.imageRelativeUrl = completeCmsPath(environment.env.urlCmsImages, imagePath);
    this.isCampaign = false;
  }
}

/** A banner out of a picture and a link of another block's module. */
export function bannerOf({ url, alternativeText }: CmsImageModel, link: CmsLinkModel): ModuleBannerCmsModel {
  const banner = new ModuleBannerCmsModel();
  banner.setBanner('', alternativeText, link, '');
  banner.imageRelativeUrl = url;
  return banner;
}
