import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readList } from '@app/shell/json/read-json';
import { WifiAutoDiagnosisMetricRule, readMetricRule } from './verdicts';

export class WifiAutoDiagnosisCmsModel extends CmsModuleModel {
  literalExcelente = '';
  literalCorrect = '';
  literalIncorrect = '';
  literalTitleMicroError = '';
  literalMicroError = '';
  literalWifiEnabled = '';
  literalMaxDevicesConected = '';
  literalErrorTechnologyInternet = '';
  urlCmsReset = new CmsLinkModel();
  imgDiagnosisWifi = new CmsImageModel();
  imgDiagnosisRouter = new CmsImageModel();
  imgDiagnosisInternet = new CmsImageModel();
  iconSpinner = new CmsImageModel();
  iconCheck = new CmsImageModel();
  iconMedium = new CmsImageModel();
  iconAspa = new CmsImageModel();
  iconNoInternet = new CmsImageModel();
  /** From `jsonField`: `{ "rules": [{ "type": 2, "metricName": "STATUS", "rule": "IGUAL#UP" }] }`. */
  arrayTestMeasure: WifiAutoDiagnosisMetricRule[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlCmsReset = this.links.findByCid(json['cidLinkReset']);
    this.imgDiagnosisWifi = this.images.findByCid(json['cidImageDiagnosisisWifi']);
    this.imgDiagnosisRouter = this.images.findByCid(json['cidImageDiagnosisisRouter']);
    this.imgDiagnosisInternet = this.images.findByCid(json['cidImageDiagnosisisInternet']);
    this.iconSpinner = this.images.findByCid(json['cidIconSpinner']);
    this.iconCheck = this.images.findByCid(json['cidIconCheck']);
    this.iconMedium = this.images.findByCid(json['cidIconMedium']);
    this.iconAspa = this.images.findByCid(json['cidIconAspa']);
    this.iconNoInternet = this.images.findByCid(json['cidIconNoInternet']);
    this.arrayTestMeasure = readList(this.jsonField['rules'], readMetricRule);
  }
}
