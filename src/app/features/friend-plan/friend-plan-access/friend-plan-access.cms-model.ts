import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readCommaList } from '@app/shell/json/read-json';

export class FriendPlanAccessCmsModel extends CmsModuleModel {
  literalTitel = '';
  literalSubTitel = '';
  literalBoton = '';
  /** The state of a guest who has not activated the plan yet. */
  literalPendingHiring = '';
  hideAccess = false;
  /** Who may see the box; everybody while it is empty. */
  listDNI: string[] = [];
  cmslinkForm = new CmsLinkModel();
  cmsImagenBoton = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmslinkForm = this.links.findByCid(json['idLinkForm']);
    this.cmsImagenBoton = this.images.findByCid(json['idImagenBoton']);
    this.listDNI = readCommaList(json['listDNI']);
  }
}
