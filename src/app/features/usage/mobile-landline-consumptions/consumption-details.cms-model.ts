import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';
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

  private readonly readCallTypes: (json: JsonRecord) => CallType[];

  /** Each kind of line has its own kinds of call. */
  constructor(profile: CmsProfile) {
    super();
    this.readCallTypes = (json) => readCallTypes(json, profile === CmsProfile.MOBILE);
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlIcoFilterOn =
      this.images.findByCid(json['cidIcoFilterOn']).url || 'assets/icon/ico_filtrado_llamadas_on.svg';
    this.urlIcoFilterOff =
      this.images.findByCid(json['cidIcoFilterOff']).url || 'assets/icon/ico_filtrado_llamadas_off.svg';
    this.literalesFiltro.deserializeCmsData(json);
    this.callTypes = this.readCallTypes(json);
  }
}
