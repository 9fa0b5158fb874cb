import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { OrderErrorCode } from '@app/domain/orders/order-error.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ContractCancelProductCmsModel extends CmsModuleModel {
  literalLinea = '';
  literalServicio = '';
  literalEstado = '';
  literalActivado = '';
  literalDesactivado = '';
  literalPrecio = '';
  currencyCodeLiteral = '';
  literalIva = '';
  literalErrorMicroPrice = '';
  literalLegalConditions1 = '';
  literalLegalConditions2 = '';
  literalBotonActivar = '';
  literalBotonDesactivar = '';
  literalConfirmDeactivateTitle = '';
  literalConfirmDeactivateSubtitle = '';
  literalAceptButton = '';
  literalCancelButton = '';
  /** While the orders for several lines run. */
  literalSpinnerContract = '';
  /** While the order for one line runs, whatever it orders. */
  literalSpinnerCancel = '';
  literalContractTitle = '';
  literalOKContractSubtitle = '';
  literalKOContractSubtitle = '';
  literalCancelTitle = '';
  literalOKCancelSubtitle = '';
  literalKOCancelSubtitle = '';
  literalKoOrderInProgress = '';
  literalKoOrderInProgressDebt = '';
  literalMessageErrorDefault = '';
  literalDownloadPdf = '';
  literalErrorDownloadPdfTitle = '';
  literalErrorDownloadPdfSubtitle = '';
  literalErrorOpenPdfTitle = '';
  literalErrorOpenPdfSubtitle = '';
  categoryAnalitic = '';
  iconSpinner = new CmsImageModel();
  cmsLinkMasInfo = new CmsLinkModel();
  cmsLinkDesistimiento = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.literalKOCancelSubtitle ||= this.literalKOContractSubtitle;
    this.iconSpinner = this.images.findByCid(json['cidIconSpinner']);
    this.cmsLinkMasInfo = this.links.findByCid(json['cidCmsLinkMasInfo']);
    this.cmsLinkDesistimiento = this.links.findByCid(json['cidCmsLinkDesistimiento']);
  }

  /** Why an order was refused, where another order or a debt is the reason; else "". */
  getMessageError(code?: number): string {
    if (code === OrderErrorCode.DEBT) return this.literalKoOrderInProgressDebt;
    const isBusy = code === OrderErrorCode.IN_PROGRESS || code === OrderErrorCode.OTHER_IN_PROGRESS;
    return isBusy ? this.literalKoOrderInProgress : '';
  }
}
