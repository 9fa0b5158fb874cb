import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class HistoricalCmsModel extends CmsModuleModel {
  gigaConsultHistorial1 = '';
  title1 = '';
  title2 = '';
  unit = '';
  literalMicroError = '';
  noItemsLiteral = '';
  /** "Si" adds the section of the periodic transfers. */
  mostrarCesiones = 'No';
}
