import { environment } from '@env';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { CmsBaseModel, completeCmsPath } from '../../models/cms-base.model';
import { CmsImageListModel } from '../../models/cms-image.model';
import { CmsLinkListModel } from '../../models/cms-link.model';

/** The general-purpose content of a page. Its keys are its own, not those of other modules. */
export class ModuleGenericModel extends CmsBaseModel {
  title = '';
  htmlBody = '';
  imageRelativeUrl = '';
  readonly links = new CmsLinkListModel();
  iconTitle = '';
  alignIconTitle = '';
  /** "Antiguo" or "Nuevo"; anything else shows nothing. */
  newCSS = '';
  /** "SI" shows the links as cards, "NO" as rows. */
  gridLinks = '';
  readonly images = new CmsImageListModel();
  backgroundColor = '';

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.title = readText(json['Titulo']);
    this.htmlBody = readText(json['Cuerpo']);
    this.imageRelativeUrl = completeCmsPath(environment.env.urlCmsImages, json['Imagen']);
    this.links.deserializeCmsData(json['Enlaces']);
    this.iconTitle = completeCmsPath(environment.env.urlCmsImages, json['iconTitle']);
    this.alignIconTitle = readText(json['alineamientoIconoTitulo']).replace(/^null$/, 'Izquierda');
    this.newCSS = readText(json['estiloTitulo']);
    this.gridLinks = readText(json['gridLinks']);
    this.images.deserializeCmsData(json['listaImagenes']);
    this.backgroundColor = readText(json['BackgroundColor']);
  }
}
