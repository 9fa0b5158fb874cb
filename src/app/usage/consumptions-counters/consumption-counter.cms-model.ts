import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readNumber, readText } from '@app/shell/json/read-json';

/** What the editors say about one counter: its texts, pictures and links. */
export class ConsumptionCounterCmsModel extends CmsModuleModel {
  /** A `BucketName` or a `DefaultCounterId`. */
  id = '';
  /** Place within the group. */
  order = 0;
  literal = '';
  subtext = '';
  infoLiteral = '';
  defaultTitle = '';
  defaultSubtitle = '';
  /** An address, where the other pictures are ids. */
  defaultImage = '';
  ilimitedTitle = '';
  ilimitedSubtitle = '';
  /** Product code of the service behind the counter. */
  literalCodigo = '';
  cmsLinkToDetailedPage = new CmsLinkModel();
  cmsLinkToMoreInfoPage = new CmsLinkModel();
  cmsActiveImage = new CmsImageModel();
  cmsInactiveImage = new CmsImageModel();
  imganeBVIlimeted = new CmsImageModel();
  idIconTelefono = new CmsImageModel();
  idIconMovil = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const link = (key: string) => this.links.findByCid(readText(json[key]));
    const image = (key: string) => this.images.findByCid(readText(json[key]));
    this.order = readNumber(json['order']);
    this.cmsLinkToDetailedPage = link('idCmsLinkDetailedUsagePage');
    this.cmsLinkToMoreInfoPage = link('idCmsLinkMoreInfoPage');
    this.cmsActiveImage = image('idCmsActiveImage');
    this.cmsInactiveImage = image('idCmsInactiveImage');
    this.imganeBVIlimeted = image('cidCmsImagenBVIlimited');
    this.idIconTelefono = image('idIconTelefono');
    this.idIconMovil = image('idIconMovil');
  }
}
