import { environment } from '@env';
import { Json, JsonRecord, readFlag, readList, readText } from '@app/shell/json/read-json';
import { LineOnScreen } from '@app/shell/session/session-state';
import { CmsBaseModel, completeCmsPath } from './cms-base.model';
import { CmsEventAnalyticModel } from './cms-event-analytic.model';

export enum CmsLinkType {
  INTERNAL = 0,
  EXTERNAL = 1,
}

/** A link of a module: to another page of the CMS, or out of the app. */
export class CmsLinkModel extends CmsBaseModel {
  type = CmsLinkType.INTERNAL;
  /** Always a whole address: that of an internal link has the CMS host before its path. */
  url = '';
  externalTarget = '_self';
  urlCmsImage = '';
  /** Path of one of the app's own icons. */
  localImagePath = '';
  title = '';
  subtitle = '';
  /** Name of a border style, such as "border-bottom". */
  border = '';
  /** The link shares its address on the network `rrss` in place of opening it. */
  share = false;
  rrss = '';
  eventAnalytic = new CmsEventAnalyticModel();
  /** The line that its page is about, if not the active one. */
  line?: LineOnScreen;

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.type = json['tipo'] === 'Externo' ? CmsLinkType.EXTERNAL : CmsLinkType.INTERNAL;
    this.url = completeCmsPath(this.type === CmsLinkType.INTERNAL ? environment.env.hostCms : '', json['url']);
    this.externalTarget = readText(json['Target']);
    this.urlCmsImage = completeCmsPath(environment.env.urlCmsImages, json['Imagen']);
    this.localImagePath = completeCmsPath(environment.localIconsPath, json['RutaLocalImagen']);
    this.title = readText(json['Titulo']);
    this.subtitle = readText(json['SubTitulo']);
    this.border = readText(json['TipoBorde']);
    this.share = readFlag(json['share'], 'true');
    this.rrss = readText(json['rrss']);
    this.eventAnalytic.deserializeCmsData(json['Event']);
  }

  /** Takes over all but the identity of another link, for a screen that changes the copy and not the shared one. */
  copyLink(source: CmsLinkModel | null | undefined): this {
    if (!source) return this;
    const { cid, moduleType } = this;
    const eventAnalytic = new CmsEventAnalyticModel().deserializeCmsData(source.eventAnalytic);
    return Object.assign(this, source, { cid, moduleType, eventAnalytic });
  }

  /** A copy that reads or leads otherwise. */
  with(changes?: Partial<Pick<CmsLinkModel, 'title' | 'subtitle' | 'url' | 'urlCmsImage' | 'line'>>): CmsLinkModel {
    return Object.assign(new CmsLinkModel().copyLink(this), changes);
  }
}

/** The links of a module in the editor's order. */
export class CmsLinkListModel {
  readonly cmsLinks: CmsLinkModel[] = [];

  deserializeCmsData(list: Json): this {
    this.cmsLinks.push(...readList(list, (link) => new CmsLinkModel().deserializeCmsData(link)));
    return this;
  }

  /** The link whose number a key of the module names; a new one without an address when it names none. */
  findByCid(cid: unknown): CmsLinkModel {
    return this.cmsLinks.find((link) => link.cid && link.cid === readText(cid)) ?? new CmsLinkModel();
  }

  getAll(): CmsLinkModel[] {
    return this.cmsLinks;
  }
}
