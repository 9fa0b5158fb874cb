import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class MyTvServicesCmsModel extends CmsModuleModel {
  literalTitleTv = '';
  literalMoreInfo = '';
  /** The name of a service of the group's television. The CMS spells the key so. */
  idServicioTamsetTv = '';
  /** "$1" in its analytics label stands for the letter of the kind of television. */
  myLineCmsLink = new CmsLinkModel();
  mylinkTvContrata = new CmsLinkModel();
  mylinkTvContrataQTV = new CmsLinkModel();
  imagenTV = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.myLineCmsLink = this.links.findByCid(json['cidCmsLinkMyLine']);
    this.mylinkTvContrata = this.readContractLink(json['cidLinkContrata']);
    this.mylinkTvContrataQTV = this.readContractLink(json['cidLinkContrataQTV']);
    this.imagenTV = this.images.findByCid(json['cidImagenTV']);
  }

  private readContractLink(cid: unknown): CmsLinkModel {
    const link = new CmsLinkModel().copyLink(this.links.findByCid(cid));
    link.title = link.title.replace('$class', "class='text-information'");
    return link;
  }
}
