import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord, readCommaList, readText } from '@app/shell/json/read-json';
import { VerificationCmsModel } from '../verification.cms-model';

export interface ContractedKind {
  codes: string[];
  title: string;
  description: string;
  moreInfoLink: CmsLinkModel;
  bannerImage: CmsImageModel;
}

/** The module's keys for each kind: codes, title, description, link and banner. */
const kindKeys = [
  ['globalCodes', 'literalProductGlobal', 'literalDescGlobal', 'cidCmsLinkMoreInfoGlobal', 'cidBanner'],
  ['screenCodes', 'literalProductScreen', 'literalDescScreen', 'cidCmsLinkMoreInfo', 'cidBannerScreen'],
  [
    'oldInsuranceCodes',
    'literalProductInsurance',
    'literalDescAntiguo',
    'cidCmsLinkMoreInfoAntiguo',
    'cidBannerAntiguo',
  ],
  ['landlineInsuranceCodes', 'literalTitleMM', 'literalDescMM', 'cidCmsLinkMoreInfoMM', 'cidBannerAntiguo'],
];

export class MobileInsuranceDetailsCmsModel extends VerificationCmsModel {
  literalTerminal = '';
  literalImei = '';
  literalSerie = '';
  literalActiveLine = '';
  literalPrice = '';
  literalCurrencyEuro = '';
  literalCurrencyMonth = '';
  literalIva = '';
  literalState = '';
  literalContracted = '';
  literalSupportNumber = '';
  literalLoading = '';
  literalErrorTitle = '';
  literalErrorMessage = '';
  // The backend's states of an insurance
  literalNoApli = '';
  literalPedding = '';
  literalAccept = '';
  literalRefused = '';
  /** The discount of this code is called `literalCustomDiscount`, with its percentage as "$1" and its months as "$2". */
  literalIdCustomDiscount = '';
  literalCustomDiscount = '';
  /** "DD/MM/YYYY". Insurances that began until then are with the former repair service. */
  activationDate = '';
  extLinkZurich = new CmsLinkModel();
  extLinkICP = new CmsLinkModel();
  kinds: ContractedKind[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.extLinkZurich = this.links.findByCid(json['cidExtLinkZurich']);
    this.extLinkICP = this.links.findByCid(json['cidExtLinkICP']);
    this.kinds = kindKeys.map(([codes, title, description, link, banner]) => ({
      codes: readCommaList(json[codes]),
      title: readText(json[title]),
      description: readText(json[description]),
      moreInfoLink: this.links.findByCid(json[link]),
      bannerImage: this.images.findByCid(json[banner]),
    }));
  }
}
