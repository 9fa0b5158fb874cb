import { CmsModuleModel } from '@app/cms/models/cms-module.model';

/** What every block with the switch of the 100 MB bonus has. */
export class Bonus100CmsModel extends CmsModuleModel {
  /** Offering ids between commas: a line with any of them doesn't get the switch. */
  arrayProductsToHideBono100 = '';
  literalConfirmActivateTitle = '';
  literalConfirmActivateSubtitle = '';
  literalAceptButton = '';
  literalCancelButton = '';
  /** The name of the bonus follows these two directly. */
  literalActivating = '';
  literalDesactivating = '';
  literalActivated = '';
  literalSubtitleActivated = '';
  literalDesactivated = '';
  literalSubtitleDesactivated = '';
  literalTitleError = '';
  literalSubtitleError = '';
}
