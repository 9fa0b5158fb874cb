import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { CustomerBillState } from '@app/domain/bills/customer-bill.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { BillStateLabel } from '../bill-row/bill-row.component';

export class InvoicesListTwelveCmsModel extends CmsModuleModel {
  literalPagada = '';
  literalNoPagada = '';
  literalProcesoPago = '';
  literalNoFacturas = '';
  literalMicroError = '';
  /** The arrow at the end of each row. */
  urlIconAspa = new CmsImageModel();
  cmsLinkToVerFactura = new CmsLinkModel();
  readonly stateLabels = new Map<string, BillStateLabel>();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const icon = (key: string) => this.images.findByCid(json[key]).url;
    this.urlIconAspa = this.images.findByCid(json['cidIconAspa']);
    this.cmsLinkToVerFactura = this.links.findByCid(json['cidCmsLinkToVerFactura']);
    this.stateLabels
      .set(CustomerBillState.PAID, { text: this.literalPagada, tone: 'good', icon: icon('cidIconCheck') })
      .set(CustomerBillState.UNPAID, { text: this.literalNoPagada, tone: 'bad', icon: icon('cidIconAspaRoja') })
      .set(CustomerBillState.ONHOLD, { text: this.literalProcesoPago, tone: 'warn', icon: icon('cidIconAlert') });
  }
}
