import { environment } from '@env';
import { Json, JsonRecord, readList, readText } from '@app/shell/json/read-json';
import { CmsBaseModel, completeCmsPath } from './cms-base.model';

/** Marks a path as one of the app's own files. */
const LOCAL_MARKER = 'local_mi_brivona_app';

export class CmsImageModel extends CmsBaseModel {
  title = '';
  url = '';
  alternativeText = '';

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const path = readText(json['Imagen']);
    this.title = readText(json['Titulo']);
    this.url = path.includes(LOCAL_MARKER)
      ? path.replace(`${LOCAL_MARKER}/`, '')
      : completeCmsPath(environment.env.urlCmsImages, path);
    this.alternativeText = readText(json['TextoAlternativo']);
  }
}

/** The images of a module in the editor's order. */
export class CmsImageListModel {
  readonly cmsImages: CmsImageModel[] = [];

  deserializeCmsData(list: Json): this {
    this.cmsImages.push(...readList(list, (image) => new CmsImageModel().deserializeCmsData(image)));
    return this;
  }

  /** The image whose number a key of the module names; a new one without an address when it names none. */
  findByCid(cid: unknown): CmsImageModel {
    return this.cmsImages.find((image) => image.cid && image.cid === readText(cid)) ?? new CmsImageModel();
  }

  /** One of the app's own files as an image, for a module that names none. */
  getLocalImage(path: string): CmsImageModel {
    return new CmsImageModel().deserializeCmsData({ Imagen: `${LOCAL_MARKER}/${path}` });
  }
}
