/*
 * Holds the editors' texts and one picture for the bonus page.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class RouterDiagnosisBonusCmsModel extends CmsModuleModel {
  buttonTitle = '';
  literalCajaWarning = '';
  literalAlertTitle = '';
  literalAlertSubtitleI = '';
  literalPhonenumbersList = '';
  literalButtonOk = '';
  literalButtonKo = '';
  literalSpinner = '';
  literalActivateBonoOk = '';
  literalError = '';
  /**
   * Opens the error message when more than one number failed; literalError does so for a single
   * one.
   */
  literalErrorPlural = '';
  literalErrorEnd = '';
  imagenChicoMovil = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // Looked up after super.readFields, as it goes through this.images.
    this.imagenChicoMovil = this.images.findByCid(json['cidImagenChicoMovil']);
  }
}
