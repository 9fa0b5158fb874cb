import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class DetailIncidentsCmsModel extends CmsModuleModel {
  /** How long a closed incident stays in the list, counted from the day that it was opened. */
  daysToOldestIncident = 30;
  literalCommonText = '';
  literalHasIncidents = '';
  literalNoHasIncidents = '';
  /** The incident's number follows at once: editors end it with a blank. */
  literalTitle = '';
  defaultEndDateLiteral = '';
  literalMicroError = '';
  iconMas = '';
  iconMenos = '';
  imageNoIncidents = new CmsImageModel();

  /** The status texts, among which `IncidentStatusRuleTable` chooses. */
  it01 = '';
  it02 = '';
  it03 = '';
  it05 = '';
  it07 = '';
  it09 = '';
  it13 = '';
  it14 = '';
  it15 = '';
  cer02 = '';
  cer03 = '';

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.imageNoIncidents = this.images.findByCid(json['imageNoIncidents']);
  }
}
