import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { CmsProfile } from '@app/shell/session/line-profile';
import { CallType, readCallTypes } from './voice-filter/call-types';
import { VoiceFilterCmsModel } from './voice-filter/voice-filter.model';

export class ConsumptionDetailsCmsModel extends CmsModuleModel {
  voiceLiteral = '';
  dataLiteral = '';
  smsLiteral = '';
  filterBy = '';
  currentPeriod = '';
  previousPeriod = '';
  /** Stands after the total of calls and of data. */
  usageLiteral = '';
  usageSmsLiteral = '';
  literalTvUsage = '';
  voiceUnit = '';
  currencyCode = '';
  spinnerLiteral = '';
  sinConsumosLiteral = '';
  literalMicroError = '';
  literalFilterLink = '';
  literalConsumptionDetailLandline = '';
  urlIcoFilterOn = '';
  urlIcoFilterOff = '';
  literalesFiltro = new VoiceFilterCmsModel();
  callTypes: CallType[] = [];

  /** Each kind of line has its own kinds of call. */
  constructor(private readonly profile: CmsProfile) {
    super();
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlIcoFilterOn = this.images.findByCid(readText(json['cidIcoFilterOn'])).url;
    this.urlIcoFilterOff = this.images.findByCid(readText(json['cidIcoFilterOff'])).url;
    this.literalesFiltro.deserializeCmsData(json);
    this.callTypes = readCallTypes(json, this.profile === CmsProfile.MOBILE);
  }
}
