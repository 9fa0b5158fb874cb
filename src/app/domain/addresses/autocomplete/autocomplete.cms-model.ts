import { CmsModuleModel } from '@app/cms/models/cms-module.model';

/** Title and label come from the form; the editors need not write any of these. */
export class AutocompleteCmsModel extends CmsModuleModel {
  literalTypeMore = 'Escribe al menos tres letras del nombre.';
  literalSearching = 'Buscando';
  literalEmpty = 'No encontramos nada con ese nombre. Revisa cómo lo has escrito.';
  literalMicroError = 'No hemos podido buscar. Inténtalo de nuevo en unos minutos.';
  literalGeneralError = 'Vuelve al formulario de la dirección y elige allí el dato que quieres rellenar.';
}
