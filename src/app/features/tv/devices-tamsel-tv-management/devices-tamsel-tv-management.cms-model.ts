import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readNumber } from '@app/shell/json/read-json';

export class DevicesTamselTvManagementCmsModel extends CmsModuleModel {
  literalSpinnerCargando = '';
  literalSpinnerEliminando = '';
  literalActivado = '';
  literalSinActivar = '';
  /** "$num" is the number of the free place. */
  literalNameDispositivoSinActivar = '';
  literalMensageErrorListaDispositivo = '';
  numMaxDevice = 5;
  listModelDeviceNoDeactivate = '';
  listNameDeviceNoDeactivate = '';
  titleWarning = '';
  /** Here and in the notice of success "<dispositivo>" is the device's name. */
  literalWarningUnlinkDevice = '';
  literalButtonCancelWarning = '';
  literalButtonSuccessWarning = '';
  literalTitleOkEliminarDispositivo = '';
  literalSubtitleOkEliminarDispositivo = '';
  literalTitleErrorEliminarDispositivo = '';
  literalSubtitleErrorEliminarDispositivo = '';
  imageIconDelete = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // A limit that can't be read promises no free place.
    this.numMaxDevice = readNumber(json['numMaxDevice'] ?? this.numMaxDevice);
    this.imageIconDelete = this.images.findByCid(json['cidImageIconDelete']);
  }
}
