import { CmsModuleModel } from '../../models/cms-module.model';

export class IframeGeneralUrlCmsModel extends CmsModuleModel {
  urlIframe = '';
  spinnerLoadingTittle = '';
  /** "YES" frames the module's own text, scripts and all, in place of `urlIframe`. */
  useScriptsForIframe = '';
  /** Gives a calendar of sports events the app's type and buttons. */
  changeStyle = false;
}
