import { Json, JsonRecord, readFlag, readNumber, readText } from '@app/shell/json/read-json';
import { CmsBaseModel } from './cms-base.model';
import { CmsImageListModel } from './cms-image.model';
import { CmsLinkListModel } from './cms-link.model';

/**
 * A module of a CMS page as its block reads it. A block's own model declares its texts, numbers and flags, and no
 * more: each is filled from the module's key of the same name and keeps its first value when the key is missing.
 * What has another key, or is made of several, is read in `readFields`:
 *
 * ```ts
 * export class WifiListCmsModel extends CmsModuleModel {
 *   literalTitle = '';
 *   literalMicroError = '';
 *   maxNetworks = 10;
 *   showPasswords = false;
 *   routerLink = new CmsLinkModel();
 *
 *   protected override readFields(json: JsonRecord): void {
 *     super.readFields(json);
 *     this.routerLink = this.links.findByCid(json['cidRouterLink']);
 *   }
 * }
 * ```
 */
export class CmsModuleModel extends CmsBaseModel {
  appContentType = '';
  title = '';
  subtitle = '';
  /** HTML as the editor wrote it. */
  htmlBody = '';
  unFoldModule = true;
  readonly links = new CmsLinkListModel();
  readonly images = new CmsImageListModel();
  /** Settings and tables of the block, in a form of its own. */
  jsonField: Json = {};

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.appContentType = readText(json['type']);
    this.title = readText(json['Titulo']);
    this.subtitle = readText(json['SubTitulo']);
    this.htmlBody = readText(json['Cuerpo']);
    this.unFoldModule = json['MostrarDesplegado'] === 'Si';
    this.links.deserializeCmsData(json['Enlaces']).deserializeCmsData([json['Enlace']]);
    this.images.deserializeCmsData(json['Imagenes']);
    if (json['Imagen']) this.images.deserializeCmsData([{ Imagen: json['Imagen'] }]);
    this.jsonField = this.parseData(json['jsonField']);
    this.readOwnFields(json);
  }

  /** An object, also from a text that holds one; anything else is an empty object. */
  parseData(value: Json): Json {
    if (typeof value === 'string') {
      try {
        value = JSON.parse(value);
      } catch {
        return {};
      }
    }
    return typeof value === 'object' && value !== null ? value : {};
  }

  private readOwnFields(json: JsonRecord): void {
    const fields = this as JsonRecord;
    for (const [name, value] of Object.entries(fields)) {
      if (commonFields.has(name)) continue;
      if (typeof value === 'string') fields[name] = readText(json[name], value);
      else if (typeof value === 'number') fields[name] = readNumber(json[name], value);
      // The CMS writes flags as texts.
      else if (typeof value === 'boolean') fields[name] = readFlag(json[name] ?? value, 'true');
    }
  }
}

/** Fields that all modules share; they have keys of their own. */
const commonFields = new Set(Object.keys(new CmsModuleModel()));
