import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class NodrevoWifiChangePwCmsModel extends CmsModuleModel {
  errorMsgPassLength = '';
  errorMsgPassCharacters = '';
  errorMsgSSIDCharacters = '';
  literalError = '';
  literalRouterError = '';
  literalButtonCancel = '';
  literalButtonAccept = '';
  literalName = 'Nombre de la red';
  literalPassword = 'Contraseña';
  /** Follows every change of one band where the other sends the same name. */
  literalOtherBand = `Tu router tiene otra red «$1», que sigue con los datos de antes. Cámbialos también en
    «Mi Wi-Fi», «Mis redes»: allí verás las dos.`;
}
