import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { EnergyContractCmsModel } from '../contracts/energy-contract.cms-model';

export class EnergyProductsCmsModel extends EnergyContractCmsModel {
  literalSpinner = '';
  literalHeaderDescription = '';
  literalTitleContractedServices = '';
  literalNoData = '';
  literalMicroError = '';
  /** For how long a terminated contract stays listed. */
  daysToShow = 90;
  imageNoData = new CmsImageModel();
  imageError = new CmsImageModel();
  imageGas = new CmsImageModel();
  imageElectricity = new CmsImageModel();
  linkBrivonaEnergyDetails = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.imageNoData = this.images.findByCid(json['cidImageNoData']);
    this.imageError = this.images.findByCid(json['cidImageError']);
    this.imageGas = this.images.findByCid(json['cidImageGas']);
    this.imageElectricity = this.images.findByCid(json['cidImageElectricity']);
    this.linkBrivonaEnergyDetails = this.links.findByCid(json['cidEnergyDetailsLink']);
  }
}
