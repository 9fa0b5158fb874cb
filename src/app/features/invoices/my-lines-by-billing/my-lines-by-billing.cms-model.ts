import { MyBroadBandCmsModel } from '@app/features/plans/line-lists/my-broad-band/my-broad-band.cms-model';
import { JsonRecord } from '@app/shell/json/read-json';
import { InvoiceAmountCmsModel } from '../invoice-amount.cms-model';

/** The four lists of lines read their keys from the same module. */
export class MyLinesByBillingCmsModel extends InvoiceAmountCmsModel {
  readonly myBroadBandCmsModel = new MyBroadBandCmsModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // It names its picture by the same key as the list of mobiles.
    this.myBroadBandCmsModel.deserializeCmsData({ ...json, cidImagenMovil: json['cidImagenBAM'] });
  }
}
