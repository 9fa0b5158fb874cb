import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readFlag, readText } from '@app/shell/json/read-json';
import { CmsEventAnalyticModel } from '@app/cms/models/cms-event-analytic.model';

export class NbaModalCmsModel extends CmsModuleModel {
  textButton = '';
  htmlBody1 = '';
  htmlBody2 = '';
  /** Empty for no limit. */
  maxViews = '';
  /** Seconds until it closes by itself; 0 for never. */
  timeNum = 0;
  backdropDismiss = false;
  backdrop = false;
  readonly eventAnalytic = new CmsEventAnalyticModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.htmlBody1 = readText(json['Cuerpo1']);
    this.htmlBody2 = readText(json['Cuerpo2']);
    this.backdropDismiss = readFlag(json['closeClickingOutside'], 'true');
    this.backdrop = readFlag(json['layer'], 'true');
    this.eventAnalytic.deserializeCmsData(json['Event']);
  }
}
