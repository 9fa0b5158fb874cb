import { environment } from '@env';
import { Json, JsonRecord, readRecord, readText } from '@app/shell/json/read-json';
import { completeCmsPath } from './cms-base.model';

export enum CmsPageError {
  /** The CMS has no such page. */
  ERROR_104 = 0,
  EMPTY = 1,
}

/** Keys by which a raw module is told apart before a block reads it. */
export const CmsModuleKeys = {
  MODULE_TYPE: 'tipo',
  MODULE_APP_CONTENT_TYPE: 'type',
  /** The type of a recommendation, and the key under which it lists its own modules. */
  MODULE_RECOMENDATION_ID: 'Recomendacion',
} as const;

/** A page of the CMS; its modules stay raw until their blocks read them. */
export class CmsPageModel {
  cid = '';
  name = '';
  tipo = '';
  isModal = false;
  title = '';
  metadataTitle = '';
  modules: JsonRecord[] = [];
  error = CmsPageError.EMPTY;
  /** Came from the network, not from a backup. */
  fromHttpRequest = true;
  avatarImageUrl = '';

  /** An empty page, a copy of another one, or one that was kept in the local store (`toStoragePage`). */
  constructor(source?: CmsPageModel | JsonRecord | null) {
    if (source instanceof CmsPageModel) this.createCmsPageFromCmsPage(source);
    else if (source) this.createCmsPageFromStoragePage(source);
  }

  deserializeCmsData(json: Json, fromHttpRequest = true): this {
    if (json) {
      const page = readRecord(json);
      this.cid = readText(page['cid']);
      this.name = readText(page['name']);
      this.tipo = readText(page['tipo']);
      this.isModal = page['EsModal'] === 'Si';
      this.title = readText(page['Titulo']);
      this.metadataTitle = readText(page['TitleMetadatos']);
      this.modules = readModules(page['Modulos']);
      this.error = page['error'] === '104' ? CmsPageError.ERROR_104 : CmsPageError.EMPTY;
      this.avatarImageUrl = completeCmsPath(environment.env.urlCmsImages, page['Imagen']);
    }
    this.fromHttpRequest = fromHttpRequest;
    return this;
  }

  /** The record that the local store keeps: the page's fields, also those of derived pages, behind underscores. */
  toStoragePage(): JsonRecord {
    return Object.fromEntries(Object.entries(this).map(([name, value]) => [`_${name}`, value]));
  }

  private createCmsPageFromCmsPage(page: CmsPageModel): void {
    this.cid = page.cid;
    this.name = page.name;
    this.tipo = page.tipo;
    this.isModal = page.isModal;
    this.title = page.title;
    this.metadataTitle = page.metadataTitle;
    this.modules = page.modules;
    this.error = page.error;
    this.fromHttpRequest = page.fromHttpRequest;
    this.avatarImageUrl = page.avatarImageUrl;
  }

  private createCmsPageFromStoragePage(record: JsonRecord): void {
    this.cid = readText(record['_cid']);
    this.name = readText(record['_name']);
    this.tipo = readText(record['_tipo']);
    this.isModal = record['_isModal'] === true;
    this.title = readText(record['_title']);
    this.metadataTitle = readText(record['_metadataTitle']);
    this.modules = readModules(record['_modules']);
    this.error = record['_error'] === CmsPageError.ERROR_104 ? CmsPageError.ERROR_104 : CmsPageError.EMPTY;
    this.fromHttpRequest = record['_fromHttpRequest'] !== false;
    this.avatarImageUrl = readText(record['_avatarImageUrl']);
  }
}

/** The answer that carries a page. */
export class CmsPageResponseModel {
  page = new CmsPageModel();
  profile = '';
  fromHttpRequest = false;

  deserialize(json: Json, fromHttp?: boolean): this {
    this.fromHttpRequest = fromHttp === true;
    if (json) {
      const answer = readRecord(json);
      this.page.deserializeCmsData(answer['Page'], fromHttp);
      this.profile = readText(answer['profile']);
    }
    return this;
  }
}

/** Keeps each module in its place: some pages are read by position. */
const readModules = (list: unknown): JsonRecord[] => (Array.isArray(list) ? list.map(readRecord) : []);
