/*
 * Holds the texts and the picture for a customer without lines. The base class reads first,
 * because the picture is then looked up by cid among the inherited images.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class NoActiveLineCmsModel extends CmsModuleModel {
  literalTitleNoServices = '';
  literalText = '';
  imagenSinServicios = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.imagenSinServicios = this.images.findByCid(json['cidImagenSinServicios']);
  }
}
