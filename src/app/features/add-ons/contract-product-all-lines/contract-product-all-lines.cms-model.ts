import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { ContractCancelProductCmsModel } from '../contracting/contract-cancel-product.cms-model';

export class ContractProductAllLinesCmsModel extends ContractCancelProductCmsModel {
  literalAllLinea = '';
  literalBotonActivarAll = '';
  /** Before each number. */
  literalLines = '';
  /** Closes the summary. */
  literalBotonContract = '';
  cmsIconMobile = new CmsImageModel();
  cmsIconMobileBlack = new CmsImageModel();
  cmsIconOK = new CmsImageModel();
  cmsIconKO = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsIconMobile = this.images.findByCid(json['cidIconMobile']);
    this.cmsIconMobileBlack = this.images.findByCid(json['cidIconMobileBlack']);
    this.cmsIconOK = this.images.findByCid(json['cidIconOK']);
    this.cmsIconKO = this.images.findByCid(json['cidIconKO']);
  }
}
