import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class FiberMigrationCmsModel extends CmsModuleModel {
  /** Free texts that name the technologies which count as ADSL, and the prospects of fibre that qualify. */
  arrayTiposAdsl = '';
  arrayTiposEvolucion = '';
  bannerMigracionFibra = new CmsImageModel();
  linkMigracionFibraDatosEnvio = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.bannerMigracionFibra = this.images.findByCid(json['cidBannerMigracionFibra']);
    this.linkMigracionFibraDatosEnvio = this.links.findByCid(json['cidMigracionFibraDatosEnvio']);
  }
}
