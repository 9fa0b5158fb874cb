import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readCommaList } from '@app/shell/json/read-json';

/** The editors write ids with a bare comma between them. */
export const readIds = (text: unknown): string[] => [...new Set(readCommaList(text))];

/** What the modules of all three steps hold. */
export class TvStepCmsModel extends CmsModuleModel {
  literalDataLoading = '';
  literalMicroError = '';
  literalButton = '';
  literalFeeAmount = '';
  literalCurrency = '';
  cmsImgGenerica = new CmsImageModel();
  cmsLinkSummaryTamselTv = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsImgGenerica = this.images.findByCid(json['cidImgGenerica']);
    this.cmsLinkSummaryTamselTv = this.links.findByCid(json['cidLinkSummaryTamselTv']);
  }
}
