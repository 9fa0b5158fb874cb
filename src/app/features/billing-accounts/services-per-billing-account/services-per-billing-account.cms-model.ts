import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ServicesPerBillingAccountsCmsModel extends CmsModuleModel {
  literalTitle = '';
  literalLine = '';
  literalLines = '';
  literalContract = '';
  literalSpinner = '';
  literalMicroError = '';
  literalNoAccounts = 'Aquí solo aparecen las cuentas que se pagan por domiciliación bancaria.';
  literalAddress = '';
  literalAccountStateTitle = '';
  literalAccountStateDesc = '';
  literalEnCurso = '';

  literalBankAccount = '';
  literalTitleEditBankAccount = '';
  literalBankAccountInfo = '';
  literalBankPlaceholder = '';
  literal24Char = '';
  literalErrorValidation = '';
  literalButtonValidate = '';
  literalButtonCancel = '';
  literalUpdateData = '';
  literalAlertTitle = '';
  literalAlertSubtitle = '';
  literalAlertTitleError = '';
  literalAlertSubtitleError = '';

  iconMinus = new CmsImageModel();
  iconMore = new CmsImageModel();
  iconEdit = new CmsImageModel();
  iconInfo = new CmsImageModel();
  iconAlert = new CmsImageModel();
  cmsLinkChangeBillingAddress = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    for (const icon of ['iconMinus', 'iconMore', 'iconEdit', 'iconInfo', 'iconAlert'] as const)
      this[icon] = this.images.findByCid(json[icon]);
    this.cmsLinkChangeBillingAddress = this.links.findByCid(json['cidCmsLinkChangeBillingAddress']);
  }

  get editIcon(): string {
    return this.iconEdit.url || 'assets/icon/pencil.svg';
  }
}
