import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';

const cidsIn = (list: unknown) => (readText(list) ? readText(list).split(',') : []);

export class ContestRSSImagesRSSCmsModel extends CmsModuleModel {
  text = '';
  /** Each belongs to the link at the same place. */
  imagesComplete: CmsImageModel[] = [];
  linksComplete: CmsLinkModel[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.text = readText(json['title']);
    this.imagesComplete = cidsIn(json['imagesRSS']).map((cid) => this.images.findByCid(cid));
    this.linksComplete = cidsIn(json['linksRSS']).map((cid) => this.links.findByCid(cid));
  }
}
