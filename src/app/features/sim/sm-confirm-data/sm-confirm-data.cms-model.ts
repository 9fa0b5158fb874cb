/*
 * Holds the texts and images of the summary step. The literals start empty, so a text that the CMS
 * doesn't give shows as nothing instead of `undefined`. This class itself assigns just the images.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { ReplacementStepCmsModel } from '../replacement/replacement-step.cms-model';

export class SmConfirmCmsModel extends ReplacementStepCmsModel {
  literalDataLoading = '';
  literalDate = '';
  literalReplacementReason = '';
  literalFormat = '';
  literalDelivery = '';
  literalShippingAddress = '';
  literalDeliveryMethod = '';
  literalEmail = '';
  literalSMS = '';
  literalByCourier = '';
  literalByPostOffice = '';
  literalTotalCostSIM = '';
  literalIVA = '';
  literalTotalCostESIM = '';
  literalButtonOk = '';
  literalButtonKo = '';
  literalAlertTitle = '';
  literalAlertMessageSIM = '';
  literalAlertMessageESIM = '';
  literalAlertKoTitle = '';
  literalAlertKoMessage = '';
  literalAlertKoMessHasOrder = '';
  imageMapMarker = new CmsImageModel();
  imageNotification = new CmsImageModel();
  imageEditPencil = new CmsImageModel();
  imageUserActive = new CmsImageModel();

  /**
   * The inherited reading comes first, because the lookups below go through the inherited
   * `images`. The JSON names a picture by its cid, under a key that differs from the field:
   * `cidImageMapMarker` ends up in `imageMapMarker`.
   */
  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.imageMapMarker = this.images.findByCid(json['cidImageMapMarker']);
    this.imageNotification = this.images.findByCid(json['cidImageNotification']);
    this.imageEditPencil = this.images.findByCid(json['cidImageEditPencil']);
    this.imageUserActive = this.images.findByCid(json['cidImageUserActive']);
  }
}
