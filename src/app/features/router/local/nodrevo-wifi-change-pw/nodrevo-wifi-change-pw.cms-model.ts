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
}
