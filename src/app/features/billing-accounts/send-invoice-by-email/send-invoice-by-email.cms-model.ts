import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class SendInvoiceByEmailCmsModel extends CmsModuleModel {
  titlePage = '';
  infoReceiveInvoicePart1 = '';
  infoReceiveInvoicePart2 = '';
  literalLabelEmail = '';
  literalSendButton = '';
  literalLoading = '';
  titleInvoiceSentOk = '';
  infoInvoiceSentOk = '';
  titleInvoiceSentKo = '';
  infoInvoiceSentKo = '';

  literalInfoInvalidEmail = '';
  literalInfoButtonSendMail = '';
  literalButtonSendMail = '';
  cmsLinkPersonalDataPage = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkPersonalDataPage = this.links.findByCid(json['cidLinkPersonalDataPage']);
  }
}
