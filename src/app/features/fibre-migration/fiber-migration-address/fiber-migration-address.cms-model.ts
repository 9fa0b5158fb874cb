import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { AddressFormCmsModel } from '@app/domain/addresses/address-form/address-form.cms-model';
import { JsonRecord } from '@app/shell/json/read-json';

export class FiberMigrationAddressCmsModel extends AddressFormCmsModel {
  literalDescFibraMigracion = '';
  buttonTitle = '';
  literalLoadingSpinner = '';
  microTitle = '';
  microSubtitle = '';
  microErrorTitle = '';
  microErrorSubtitle = '';
  bannerMigracionFibraDatos = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.bannerMigracionFibraDatos = this.images.findByCid(json['cidBannerMigracionFibraDatos']);
  }
}
