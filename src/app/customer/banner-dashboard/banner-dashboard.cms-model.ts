/*
 * Reads the banner's settings from the JSON of its CMS module: the base class reads its part
 * first, then the pictures are looked up by the cids that the JSON names.
 */
import { JsonRecord } from '@app/shell/json/read-json';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class BannerDashboardCmsModel extends CmsModuleModel {
  literalButton = '';
  /**
   * Turned on by the exact text "true"; "TRUE" leaves it off.
   */
  isBannerOn = false;
  eventCategory = '';
  eventAction = '';
  eventLabelShowPopup = '';
  eventLabelDownload = '';
  eventLabelClose = '';
  logoBrivona = new CmsImageModel();
  /** The message, as a picture. */
  evaluarApp = new CmsImageModel();
  cerrar = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.logoBrivona = this.images.findByCid(json['cidLogoBrivona']);
    this.evaluarApp = this.images.findByCid(json['cidEvaluarApp']);
    this.cerrar = this.images.findByCid(json['cidCerrar']);
  }
}
