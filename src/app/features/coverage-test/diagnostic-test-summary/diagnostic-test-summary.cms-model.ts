import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { DiagnosticTestStepCmsModel } from '../diagnostic-test-step.cms-model';

/** One key lists values with commas, and each value is the key of its own text. */
function readListedTexts(json: JsonRecord, listKey: string): Map<string, string> {
  const values = readText(json[listKey]).split(',');
  return new Map(values.map((value) => [value, readText(json[value])]));
}

export class DiagnosticTestSummaryCmsModel extends DiagnosticTestStepCmsModel {
  literalTitle = '';
  literalButtonFinish = '';
  /** After an error. */
  literalButtonClose = '';
  literalConfirmTitle = '';
  /** Without it the button closes the test at once. */
  literalConfirmSubtitle = '';
  literalButtonConfirm = '';
  literalTitleErrorTest = '';
  literalTextErrorTest = '';
  showPopUpErrorTest = false;
  idTest = '0';
  /** For each line and calendar day. */
  numMaxAttempts = 1;
  literalMaxAttempts = '';
  /** The answer's characteristic that holds the result code, in capitals. */
  characteristicResult = '';
  /** The field of an incident whose value chooses its text. */
  fieldSearchIncidence = '';
  cmsImageTitle = new CmsImageModel();
  cmsImageStatistics = new CmsImageModel();
  cmsImageWarning = new CmsImageModel();
  cmsLinkFinish = new CmsLinkModel();
  private resultTexts = new Map<string, string>();
  private incidentTexts = new Map<string, string>();

  getLiteralResult(code = ''): string {
    return this.resultTexts.get(code) ?? '';
  }

  getValueIncidence(value = ''): string {
    return this.incidentTexts.get(value) ?? '';
  }

  /** The rows beneath the result. */
  getLinks(): CmsLinkModel[] {
    return this.links.getAll().filter((link) => link !== this.cmsLinkFinish);
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // Editors switch the test off by emptying the field.
    if (json['numMaxAttempts'] === '') this.numMaxAttempts = 0;
    this.cmsImageTitle = this.images.findByCid(json['cidImageTitle']);
    this.cmsImageStatistics = this.images.findByCid(json['cidImageStatistics']);
    this.cmsImageWarning = this.images.findByCid(json['cidImageWarning']);
    this.cmsLinkFinish = this.links.findByCid(json['cidLinkFinish']);
    this.resultTexts = readListedTexts(json, 'listCodeResult');
    this.incidentTexts = readListedTexts(json, 'listValueIncidences');
  }
}
