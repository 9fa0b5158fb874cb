import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { readOptionForm } from '@app/cms/option-form/option-form';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { environment } from '@env';
import { LeaveForms } from './leave-answers';

export class UnsubscribeServiceCmsModel extends CmsModuleModel {
  titleUnsubscribe = '';
  subTitleUnsubscribe = '';
  progressTitlePhase1 = '';
  progressTitlePhase2 = '';
  btnComeBack = '';
  btnProgress = '';
  btnSend = '';
  literalSelectLineLinesMobiles = '';
  literalLandLineService = '';
  literalMobileService = '';
  /** Stands before each number. */
  literalLine = '';
  maxCharactersUnsubscribe = '';
  placeHolderAnswerUnsubscribe = '';
  maxCharactersOperator = '';
  placeHolderOperator = '';
  literalCharacters = '';
  titleError = '';
  msgError = '';
  urlIconLandLine = '';
  urlIconMobile = '';
  cmsLinkEndUnsubscribeService = new CmsLinkModel();
  forms = this.readForms({});

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const { localIconsPath } = environment;
    this.urlIconLandLine =
      this.images.findByCid(json['cidImageIconLandLine']).url || `${localIconsPath}icon_landline.svg`;
    this.urlIconMobile = this.images.findByCid(json['cidImageIconMobile']).url || `${localIconsPath}icon_mobile.svg`;
    this.cmsLinkEndUnsubscribeService = this.links.findByCid(json['cidLinkEndUnsubscribeService']);
    this.forms = this.readForms(json);
  }

  private readForms(json: JsonRecord): LeaveForms {
    const form = (key: string) => readOptionForm(this.jsonField, readText(json[key]));
    return { reasons: form('idFormReasons'), operators: form('idFormOperators'), prices: form('idFormPrices') };
  }
}
