import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord, readCommaList, readText } from '@app/shell/json/read-json';
import { VerificationCmsModel } from '../verification.cms-model';

export interface InsuranceKind {
  /** The page of the documents tells the kind by it. */
  name: string;
  description: string;
  /** Its name in the catalogue, which leaves out the "_". */
  key: string;
  moreInfoLink: CmsLinkModel;
}

/** Name and key of each kind, and the module's keys of its codes, its description and its link. */
const kinds = [
  ['Seguro Global', 'Global', 'globalCodes', 'descGlobal', 'cidCmsLinkMoreInfo'],
  ['Seguro Pantalla', 'Pantalla', 'screenCodes', 'descPantalla', 'cidCmsLinkMoreInfoPantalla'],
  ['Seguro Multimedia', 'Multimedia_Global', 'landLineCodes', 'descMultimedia', 'cidCmsLinkMoreInfoMultimedia'],
];

export class ContractMobileInsuranceCmsModel extends VerificationCmsModel {
  literalDevice = '';
  literalImei = '';
  literalNumSerie = '';
  literalActiveLine = '';
  literalSectionTitle = '';
  literalPrice = '';
  literalCurrency = '';
  literalIva = '';
  /** Stands for each discount. */
  literalPrimerMesGratis = '';
  literalAccept = '';
  litralLegalConditions = '';
  literalAcceptIPID = '';
  literalIPID = '';
  literalContractButton = '';
  literalLoading = '';
  literalOkTitle = '';
  literalOkSubtitle = '';
  literalOkWithVerificationTitle = '';
  literalOkWithVerificationMessage = '';
  literalErrorTitle = '';
  orderKoMsg = '';
  /** For a page without its device. */
  literalErrorSubtitle = '';
  literalMicroErrorSubtitle = '';
  channelAccountCode = '';
  cmsBannerImage = new CmsImageModel();
  cmsLinkMultiSelectDoc = new CmsLinkModel();
  private readonly mapTypesInsurances = new Map<string, InsuranceKind>();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsBannerImage = this.images.findByCid(json['cidBanner']);
    this.cmsLinkMultiSelectDoc = this.links.findByCid(json['cidCmsLinkMultiSelectDoc']);
    this.setTypesInsurances(json);
  }

  typeInsuranceByCode(code: string): InsuranceKind | undefined {
    return this.mapTypesInsurances.get(code);
  }

  private setTypesInsurances(json: JsonRecord): void {
    for (const [name, key, codes, description, link] of kinds) {
      const kind = {
        name,
        key,
        description: readText(json[description]),
        moreInfoLink: this.links.findByCid(json[link]),
      };
      for (const code of readCommaList(json[codes])) this.mapTypesInsurances.set(code, kind);
    }
  }
}
