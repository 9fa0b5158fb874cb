import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { AddOnGroupsCmsModel } from '../lists/add-on-groups.cms-model';

export class ListContractServicesAgrupationsCmsModel extends AddOnGroupsCmsModel {
  urlIconMinus = new CmsImageModel();
  urlIconPlus = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlIconMinus = this.images.findByCid(json['cidIconMinus']);
    this.urlIconPlus = this.images.findByCid(json['cidIconPlus']);
  }
}
