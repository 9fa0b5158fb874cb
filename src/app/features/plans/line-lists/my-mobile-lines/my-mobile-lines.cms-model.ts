import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { ChangeRateLinkConfig } from '@app/domain/products/rates/link-change-rate.provider';
import { JsonRecord } from '@app/shell/json/read-json';

export class MyMobileLinesCmsModel extends CmsModuleModel implements ChangeRateLinkConfig {
  literalSingleMobileLines = '';
  literalMultipleMobileLines = '';
  /** The heading of a planned leave, and what stands before its date. */
  literalEndDate = '';
  literalButtonEndDate = '';
  literalMoreInfo = '';
  literalChangeRate = '';
  arrayProductsToShowLinkMonolineAdditionalLine = '';
  arrayProductsToShowLinkMultiline = '';
  showChangeRate = true;
  myLineCmsLink = new CmsLinkModel();
  cmsLinkChangeRateCellphoneMonolineAdditionalLine = new CmsLinkModel();
  cmsLinkChangeRateCellphoneMultiline = new CmsLinkModel();
  imagenMovil = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // Unlike other flags, any text switches this one off, "true" too.
    this.showChangeRate = (json['showChangeRate'] ?? true) === true;
    this.myLineCmsLink = this.links.findByCid(json['cidCmsLinkMyLine']);
    this.cmsLinkChangeRateCellphoneMonolineAdditionalLine = this.links.findByCid(json['cidLinkMonolinea']);
    this.cmsLinkChangeRateCellphoneMultiline = this.links.findByCid(json['cidLinkMultilinea']);
    this.imagenMovil = this.images.findByCid(json['cidImagenMovil']);
  }
}
