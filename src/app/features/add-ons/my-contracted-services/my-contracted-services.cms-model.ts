import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class MyContractedServicesCmsModel extends CmsModuleModel {
  /** For a line without any. */
  unavailable = '';
  literalActivate = '';
  literalPendent = '';
  literalRejected = '';
  literalSuspended = '';
  literalDeviceInfo = '';
  literalDeviceImei = '';
  // The backend's states of an insurance
  literalPedding = '';
  literalRefused = '';
  literalNoApli = '';
  literalAccept = '';
  // The states of a customer whose payments are blocked
  stateHotline = '';
  stateFraude = '';
  stateImpago = '';
  urlIconInfo = new CmsImageModel();
  cmsLinkServiceContractedInfo = new CmsLinkModel();
  cmsCancelContractService = new CmsLinkModel();
  cmsLinkDetalleSeguroMovil = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlIconInfo = this.images.findByCid(json['idCmsImageInfoService']);
    this.cmsLinkServiceContractedInfo = this.links.findByCid(json['idCmsLinkServiceContractedInfo']);
    this.cmsCancelContractService = this.links.findByCid(json['idCmsCancelContractService']);
    this.cmsLinkDetalleSeguroMovil = this.links.findByCid(json['idCmsLinkDetalleSeguroMovil']);
  }

  blocksPayments(state: string): boolean {
    return !!state && [this.stateHotline, this.stateFraude, this.stateImpago].includes(state);
  }
}
