import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

/** What every block that offers to insure a device gets from the editors. */
export class InsuranceOfferCmsModel extends CmsModuleModel {
  showMobileInsurance = false;
  /** The characteristic of an insurable order that holds the days left. */
  remainingDaysFromMicro = '';
  /** Above it the offer names `literalLimite` in place of the days. */
  limitDay = '90';
  /** The last day of the campaign, "DD/MM/YYYY". */
  insuranceEndDate = '';
  literalLimite = '';
  /** Before and after the days. */
  mobileInsuranceHtml1 = '';
  mobileInsuranceHtml2 = '';
  /** Before and after `literalLimite`. */
  mobileInsuranceHtml3 = '';
  mobileInsuranceHtml4 = '';
  literalButtonMobileInsurance = '';
  literalCuota = '';
  titleMobileInsurance = '';
  literalInsuranceFor = '';
  /** Page ids, each followed by a comma. */
  pages = '';
  cmsLinkMobileInsurance = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkMobileInsurance = this.links.findByCid(json['cidCmsLinkMobileInsurance']);
  }

  /** For a module that several pages share. */
  isOfferedOn(pageId: string): boolean {
    return this.showMobileInsurance && this.pages.includes(`${pageId},`);
  }
}
