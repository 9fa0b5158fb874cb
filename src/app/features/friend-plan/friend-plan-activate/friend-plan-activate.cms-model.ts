import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';

const EXPLAINED_CODES = [1, 3, 4, 7, 10, 11, 13, 14, 15, 23, 31, 43];

export class FriendPlanActivateCmsModel extends CmsModuleModel {
  literalSubTitel = '';
  literalNumberFriend = '';
  literalTexDocumentDni = '';
  literalError = '';
  literalText = '';
  literalLegalConditionsText = '';
  literalBoton = '';
  literalTitelOK = '';
  literalMessageOK = '';
  literalTitelKo = '';
  literalMesageKo = '';
  /** Why an activation was refused, by the backend's code. */
  readonly codeErrors = new Map<number | undefined, string>();
  literalLegalConditions = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.literalLegalConditions = this.links.findByCid(json['idLegalConditions']);
    this.literalLegalConditions.title = this.literalLegalConditionsText;
    for (const code of EXPLAINED_CODES) this.codeErrors.set(code, readText(json[`codeError${code}`]));
  }
}
