import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText, readWords } from '@app/shell/json/read-json';
import { readConfigThird } from '../platforms/config-third';

export type OsDeviceAccess = 'Ios' | 'Huawei' | 'Android';

/** What the editors have written about one platform. */
interface PlatformTexts {
  readonly titleLanding: string;
  /** For an active subscription, and for any other. */
  readonly literalParagraphLanding: string;
  readonly literalParagraphDefault: string;
  readonly titleLinks: string;
  readonly cidImageLogoLanding: CmsImageModel;
  readonly cidMoreInfo: CmsLinkModel;
  readonly cidLinkRecoveryAccount: CmsLinkModel;
  /** In the order in which they are shown, the recovery among them. */
  readonly managementLinks: readonly CmsLinkModel[];
}

export class ThirdPartiesLandingTvCmsModel extends CmsModuleModel {
  literalLegalCardPart1 = '';
  literalLegalCardPart2 = '';
  literalLegalCardPart3 = '';
  literalLegalCardPart4 = '';
  /** "$1" is the day on which the subscription began. */
  literalParagraphActivation = '';
  literalParagraphNotActivation = '';
  literalBtnActivation = '';
  titleError = '';
  msgError = '';
  noConditionsServicesIds = '';
  cmsIconCheckOkLanding = new CmsImageModel();
  cmsIconWarningLanding = new CmsImageModel();
  configThird = readConfigThird({});
  /** Most keys end in the id of a platform or of its family. */
  private json: JsonRecord = {};

  getPlatform(id: string, os: OsDeviceAccess): PlatformTexts | undefined {
    const { json } = this;
    const isKnown = [readWords(json['arrayValuesServicesLanding']), this.configThird.idProductThirdBasic].every((ids) =>
      ids.includes(id),
    );
    if (!isKnown) return undefined;
    const link = (key: string) => this.links.findByCid(json[key + id]);
    const cidLinkRecoveryAccount = link('cidLinkRecoveryAccount');
    return {
      titleLanding: readText(json[`titleLanding${id}`]),
      literalParagraphLanding: readText(json[`literalParagraphLanding${id}`]),
      literalParagraphDefault: readText(json[`literalParagraphDefault${id}`]),
      titleLinks: readText(json[`titleLinks${id}`]),
      cidImageLogoLanding: this.images.findByCid(json[`cidImageLogoLanding${id}`]),
      cidMoreInfo: link('cidMoreInfo'),
      cidLinkRecoveryAccount,
      managementLinks: [
        link('cidLinkReset'),
        cidLinkRecoveryAccount,
        link('cidLinkManagementeUser'),
        link(`cidLinkSuported${os}`),
        link('cidLinkManagementDevices'),
      ],
    };
  }

  /** The sentence about the conditions of a family of platforms. Editors drop the consent policy by the address "*". */
  getLegalSentence(idParent: string): (string | CmsLinkModel)[] {
    const conditions = this.links.findByCid(this.json[`cidLegalConditions${idParent}`]);
    const policy = this.links.findByCid(this.json['cidConsentPolicy']);
    const consent = policy.url && !policy.url.endsWith('*') ? [this.literalLegalCardPart3, policy] : [];
    return [this.literalLegalCardPart1, conditions, this.literalLegalCardPart2, ...consent, this.literalLegalCardPart4];
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.json = json;
    this.cmsIconCheckOkLanding = this.images.findByCid(json['cidIconCheckOkLanding']);
    this.cmsIconWarningLanding = this.images.findByCid(json['cidIconWarningLanding']);
    this.configThird = readConfigThird(this.jsonField);
  }
}
