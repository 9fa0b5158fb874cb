import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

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
    this.cmsLinkToDetailedPage = this.links.findByCid(json['idCmsLinkDetailedUsagePage']);
    this.cmsLinkToMoreInfoPage = this.links.findByCid(json['idCmsLinkMoreInfoPage']);
    this.cmsActiveImage = this.images.findByCid(json['idCmsActiveImage']);
    this.cmsInactiveImage = this.images.findByCid(json['idCmsInactiveImage']);
    this.imganeBVIlimeted = this.images.findByCid(json['cidCmsImagenBVIlimited']);
    this.idIconTelefono = this.images.findByCid(json['idIconTelefono']);
    this.idIconMovil = this.images.findByCid(json['idIconMovil']);
  }
}
