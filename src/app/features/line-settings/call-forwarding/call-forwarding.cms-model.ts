import { CallCasesCmsModel } from '../line-services/line-settings.cms-model';

export class CallForwardingCmsModel extends CallCasesCmsModel {
  literalCallForwarding = '';
  /** Also what stands below a number that is wrong. */
  literalEnterNumber = '';
  literalButton = '';
  literalGuardarCambios = '';
  literalAlertTitelWarning = '';
  literalAlertSubtitleWarning = '';
}
