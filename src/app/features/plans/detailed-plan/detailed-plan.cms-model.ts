import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class DetailedPlanCmsModel extends CmsModuleModel {
  literalLoading = '';
  literalDataError = '';
  literalSpinnerDownloadPdf = 'Descargando PDF';
  titleErrorDownloadPdf = 'Error al descargar PDF';
  subtitleErrorDownloadPdf = '';
}
