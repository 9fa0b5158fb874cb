import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readCommaList, readText } from '@app/shell/json/read-json';

/** What the modules of all blocks that switch services have. */
class ServicesCmsModel extends CmsModuleModel {
  literalActivating = '';
  literalAlertTitle = '';
  literalAlertSubtitle = '';
  literalAlertTitleError = '';
  literalMicroError = '';
  private json: JsonRecord = {};

  /** Editors name a service under its technical name. */
  findDescriptionByCmsModuleJsonKey(key: string): string {
    return readText(this.json[key]);
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.json = json;
  }
}

/** A list of the cases in which calls go elsewhere: all, when busy, when unanswered, when out of reach. */
export class CallCasesCmsModel extends ServicesCmsModel {
  /** Their technical names, in the order of the rows. */
  cases: string[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cases = readCommaList(json['arraySvaTechnicalIdentifier']);
  }
}

/** The settings of a mobile or a landline. */
export class LineSettingsCmsModel extends ServicesCmsModel {
  literalMoreInfo = '';
  literalAlertSubtitleError = '';
  literalLineConfigurationDisabledMessagePart1 = '';
  /** Whom to call for a customer who is about to fall behind. */
  literalLineConfigurationDisabledMessagePart2 = '';
  /** Whom to call for everybody else. */
  literalLineConfigurationDisabledMessagePart4 = '';
  literalLineConfigurationDisabledMessagePart5 = '';
  literalLineConfigurationDisabledMessagePart6 = '';
  urlIconAlert = new CmsImageModel();
  linkMoreInfoBlocked = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlIconAlert = this.images.findByCid(json['cidIconAlert']);
    this.linkMoreInfoBlocked = this.links.findByCid(json['cidLinkMoreInfoBlocked']);
  }
}
