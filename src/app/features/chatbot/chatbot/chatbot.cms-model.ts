import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readWords } from '@app/shell/json/read-json';

const DEFAULT_ATTEMPTS = 4;
const DEFAULT_PERIOD = 5000;

export class ChatbotCmsModel extends CmsModuleModel {
  literalRestart = '';
  literalPlaceholder = '';
  literalSelectOption = '';
  /** The longest message; empty for no limit. */
  limiteCaracteres = '';
  /** How many messages a page of the history has. */
  numMessages = '15';

  /** The customer has restarted while with an agent. */
  literalInfoClose = '';
  /** The agent has ended the conversation. */
  literalInfoWatson = '';
  /** No agent could be reached. */
  literalErrorWatson = '';
  literalInfoAgent = '';
  literalInfoAgentNotifications = '';
  literalInfoAgentGoNotifications = '';
  literalInfoAgentNotificationsOk = '';
  literalMicroError = '';
  /** The agent's messages arrive again. */
  literalMicroOk = '';
  literalProcessError = '';
  literalDownloadError = '';
  literalOpeningError = '';

  /** After so many failed reads in a row the customer is told. */
  nAttemptsError = DEFAULT_ATTEMPTS;
  /** Milliseconds between two reads of the agent's messages. */
  agentReadMessageTimer = DEFAULT_PERIOD;

  showMaintenancePage = false;
  titleMaintenancePage = '';
  descriptionMaintenancePage = '';
  imageMaintenancePage = new CmsImageModel();

  iconRestart = new CmsImageModel();
  iconSpeechBubble = new CmsImageModel();
  iconSend = new CmsImageModel();
  iconSendOk = new CmsImageModel();
  iconWarningChat = new CmsImageModel();
  iconCheck = new CmsImageModel();
  iconInfo = new CmsImageModel();
  iconCrossRed = new CmsImageModel();

  /** The pages that a message may link to, by the first segment of its address. */
  listLinks = new Map<string, CmsLinkModel>();
  /** Documents, without dashes, of the customers who get no restart control. */
  userIdsHideShowRestart: string[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    if (this.nAttemptsError <= 0) this.nAttemptsError = DEFAULT_ATTEMPTS;
    if (this.agentReadMessageTimer <= 0) this.agentReadMessageTimer = DEFAULT_PERIOD;
    this.imageMaintenancePage = this.images.findByCid(json['cidImageMaintenancePage']);
    this.iconRestart = this.images.findByCid(json['cidIconRestart']);
    this.iconSpeechBubble = this.images.findByCid(json['cidIconSpeechBubble']);
    this.iconSend = this.images.findByCid(json['cidIconSend']);
    this.iconSendOk = this.images.findByCid(json['cidIconSendOk']);
    this.iconWarningChat = this.images.findByCid(json['cidIconWarningChat']);
    this.iconCheck = this.images.findByCid(json['cidIconCheck']);
    this.iconInfo = this.images.findByCid(json['cidIconInfo']);
    this.iconCrossRed = this.images.findByCid(json['cidIconCrossRed']);
    const keys = readWords(json['listLinks']).filter((key) => Object.hasOwn(json, key));
    this.listLinks = new Map(keys.map((key) => [key, this.links.findByCid(json[key])]));
    this.userIdsHideShowRestart = readWords(json['userIdsHideShowRestart']);
  }
}
