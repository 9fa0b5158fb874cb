import { CmsBaseModel } from '@app/cms/models/cms-base.model';
import { CmsEventAnalyticModel } from '@app/cms/models/cms-event-analytic.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord, readNumber, readText } from '@app/shell/json/read-json';

const colourClasses = new Map([
  ['yellow', 'alert-background-warning'],
  ['magenta', 'alert-background-info'],
  ['red', 'alert-background-error'],
]);

export class NbaCampaignCmsModel extends CmsBaseModel {
  title = '';
  htmlBody = '';
  readonly link = new CmsLinkModel();
  /** In one run of the app. */
  maxVisualizations = 1;
  /** Milliseconds until it closes by itself; 0 for never. */
  timeout = 1000;
  bgColor = '';
  readonly eventAnalytic = new CmsEventAnalyticModel();

  get colourClass(): string {
    return colourClasses.get(this.bgColor.toLowerCase()) ?? 'alert-background-success';
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const maxViews = readNumber(json['maxViews']);
    this.title = readText(json['Titulo']);
    this.htmlBody = readText(json['Cuerpo']);
    this.link.deserializeCmsData(json['Enlace']);
    this.maxVisualizations = maxViews > 0 ? maxViews : 1;
    this.timeout = 1000 * readNumber(json['Timeout'] ?? 1);
    this.bgColor = readText(json['BackgroundColor']);
    this.eventAnalytic.deserializeCmsData(json['Event']);
  }
}
