import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class SessionDeviceListCmsModel extends CmsModuleModel {
  literalTextoInicial = '';
  literalCajaWarning = '';
  literalDispositivo = '';
  literalNombre = '';
  literalInicio = '';
  literalBotonCerrarSession = '';
  poupConfirmTitle = '';
  poupConfirmDescription = '';
  poupConfirmCancel = '';
  poupConfirmAccept = '';
  poupOKTitle = '';
  poupOKDescription = '';
  poupKOTitle = '';
  poupKODescription = '';
  loadingText = '';
  textError = '';
  textAnySession = '';
  /** The device names that are decoders. */
  setOfBoxCodes = '';
  /** A word by which a device's description gives a decoder away. */
  keyDescriptionStb = '';
  /** Whether a device without a name counts as a decoder. */
  toggleVerifyVoid = false;
  imageAlert = new CmsImageModel();
  imagenCiudad = new CmsImageModel();

  isSTB({ name, description }: { name: string; description: string }): boolean {
    if (!name) return this.toggleVerifyVoid;
    return this.setOfBoxCodes.split(',').includes(name) || description.toLowerCase().includes(this.keyDescriptionStb);
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // Editors write <span colorPink>.
    this.literalTextoInicial = this.literalTextoInicial.replace('colorPink', 'class="colorPink"');
    this.keyDescriptionStb ||= 'descodificador';
    this.imageAlert = this.images.findByCid(json['cidImageAlert']);
    this.imagenCiudad = this.images.findByCid(json['cidImagenCiudad']);
  }
}
