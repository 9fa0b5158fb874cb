/*
 * Holds the texts, icons and the link that the activation timelines take from their CMS module.
 * The JSON names images and links by cid only, so readFields looks each one up in the collections
 * of the module.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ActivationDeadlinesGraphicCmsModel extends CmsModuleModel {
  literalPhoneNumber = '';
  literalCellphoneNumber = '';
  literalBroadBand = '';
  literalOrderDate = '';
  literalBotonMasInfo = '';
  literalDiasTiempoMedio = '';
  literalDiaTiempoMedio = '';
  literalInfoLineasAdicionales = '';
  literalEstimateDelivery = '';
  literalDaysWithoutGraphic = '';
  /** A ")" follows it, so it opens a bracket. */
  literalDayWithoutGraphic = '';
  literalLoading = '';
  literalMicroError = '';
  literalWarningRenove = '';

  /**
   * Each link and image starts as an empty model, so a reader can take the url of an icon without
   * a null check.
   */
  cmsLinkPersonalDetails = new CmsLinkModel();
  iconoMovil = new CmsImageModel();
  iconoFijo = new CmsImageModel();
  urlIconoBandaAncha = new CmsImageModel();
  iconoMas = new CmsImageModel();
  iconoMenos = new CmsImageModel();
  imagenChica = new CmsImageModel();
  urlAlertIcon = new CmsImageModel();
  urlIconoWarningRenove = new CmsImageModel();

  /**
   * The base class reads its part first, because the look-ups below use its links and images.
   */
  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // The key differs from the name of the field: this is the link to the page of all orders,
    // which the timelines open.
    this.cmsLinkPersonalDetails = this.links.findByCid(json['cmsLinkOrderInProgress']);
    this.iconoMovil = this.images.findByCid(json['cidIconoMovil']);
    this.iconoFijo = this.images.findByCid(json['cidIconoFijo']);
    this.urlIconoBandaAncha = this.images.findByCid(json['cidIconoBandaAncha']);
    this.iconoMas = this.images.findByCid(json['cidIconoMas']);
    this.iconoMenos = this.images.findByCid(json['cidIconoMenos']);
    this.imagenChica = this.images.findByCid(json['cidImagenChica']);
    this.urlAlertIcon = this.images.findByCid(json['cidAlertIcon']);
    this.urlIconoWarningRenove = this.images.findByCid(json['cidIconoWarningRenove']);
  }
}
