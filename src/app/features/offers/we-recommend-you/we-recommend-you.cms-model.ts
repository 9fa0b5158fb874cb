import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class WeRecommendYouCmsModel extends CmsModuleModel {
  literalTitle = '';
  urlsMoviesImages: string[] = [];
  myLineUrl = new CmsLinkModel();
  urlIcoCheck = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.myLineUrl = this.links.findByCid(json['cidMyLine']);
    this.urlIcoCheck = this.images.findByCid(json['cidIcoCheck']);
    this.urlsMoviesImages = this.images.cmsImages.filter((image) => image !== this.urlIcoCheck).map(({ url }) => url);
  }
}
