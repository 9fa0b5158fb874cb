import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { RoamingBonus } from '../detailed-usage/usage-markers';

/** What the editors say about one roaming bonus: its name, and two lines for each call and each data record. */
export interface RoamingBonusTexts {
  name: string;
  call: [string, string];
  data: [string, string];
  /** How long the bonus lasts, inside the explanation. */
  duration: string;
}

/** The keys of a bonus end in its name. */
function readBonusTexts(json: JsonRecord, bonus: string): RoamingBonusTexts {
  const text = (key: string) => readText(json[key + bonus]);
  return {
    name: text('literal'),
    call: [text('literalBonoVoice'), text('literalVoice')],
    data: [text('literalBonoData'), text('literalData')],
    duration: text('literalShowDetailedConsumed3'),
  };
}

const readBonuses = (json: JsonRecord): Record<RoamingBonus, RoamingBonusTexts> => ({
  world: readBonusTexts(json, 'World'),
  ukDaily: readBonusTexts(json, 'UkDaily'),
  ukWeekly: readBonusTexts(json, 'UkWeekly'),
});

export class ExtraAmountCmsModel extends CmsModuleModel {
  literalOffBono = '';
  literalLlamadas = '';
  literalDatos = '';
  literalSMS = '';
  literalTotal = '';
  currencyCode = '';
  voiceUnit = '';
  spinnerLiteral = '';
  literalMicroError = '';
  literalB100 = '';
  literalRoaming = '';
  literalOtherCosts = '';
  literalShowDetailedConsumed1 = '';
  literalShowDetailedConsumed2 = '';
  literalShowDetailedConsumed4 = '';
  literalShowDetailedConsumed5 = '';
  urlIconPlus = '';
  urlIconMinus = '';
  urlIconBono100 = '';
  urlIconRoaming = '';
  urlIconOtherCosts = '';
  urlIconMobile = '';
  cmsLinkToDetailedPage = new CmsLinkModel();
  bonuses = readBonuses({});

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const image = (key: string) => this.images.findByCid(json[key]).url;
    this.urlIconPlus = image('cidIconPlus');
    this.urlIconMinus = image('cidIconMinus');
    this.urlIconBono100 = image('cidBono100');
    this.urlIconRoaming = image('cidIconRoaming');
    this.urlIconOtherCosts = image('cidIconOtherCosts');
    this.urlIconMobile = image('cidIconMobile');
    this.cmsLinkToDetailedPage = this.links.findByCid(json['idCmsLinkDetailedUsagePage']);
    this.bonuses = readBonuses(json);
  }
}
