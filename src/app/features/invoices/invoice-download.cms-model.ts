import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { DownloadTexts } from '@app/domain/documents/document-viewer';

/** What the blocks share that offer a bill's PDF. */
export class InvoiceDownloadCmsModel extends CmsModuleModel {
  literalDescargandoFactura = '';
  literalErrorDescargaFacturaTitulo = '';
  literalErrorDescargaFacturaDescripcion = '';
  literalErrorAperturaPdfTitulo = '';
  literalErrorAperturaPdfDescripcion = '';
  eventCategory = '';
  eventAction = '';

  get downloadTexts(): DownloadTexts {
    return {
      spinner: this.literalDescargandoFactura,
      downloadErrorTitle: this.literalErrorDescargaFacturaTitulo,
      downloadErrorText: this.literalErrorDescargaFacturaDescripcion,
      openErrorTitle: this.literalErrorAperturaPdfTitulo,
      openErrorText: this.literalErrorAperturaPdfDescripcion,
    };
  }
}
