import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readCommaList, readText } from '@app/shell/json/read-json';
import { CmsProfile } from '@app/shell/session/line-profile';

export interface AddOnGroup {
  agrupation: string;
  title: string;
  subtitle: string;
}

/** Groups are compared by it, and the keys of their texts begin with it. */
export const groupKeyOf = (name: string): string => name.toLowerCase().replaceAll(' ', '_');

/** What both lists of add-ons get from the editors. */
export class AddOnGroupsCmsModel extends CmsModuleModel {
  literalMicroError = '';
  /** Names of groups, with commas. */
  idAgrupacionMovil = '';
  idAgrupacionFijo = '';
  arrayAgrupation: AddOnGroup[] = [];
  cmsLinkContrataGenerico = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkContrataGenerico = this.links.findByCid(json['cidCmsLinkContrataGenerico']);
    const keys = [this.idAgrupacionMovil, this.idAgrupacionFijo].flatMap(readCommaList).map(groupKeyOf);
    this.arrayAgrupation = keys.map((agrupation) => ({
      agrupation,
      title: readText(json[`${agrupation}_titulo`]),
      subtitle: readText(json[`${agrupation}_subtitulo`]),
    }));
  }

  groupNamesFor(profile: CmsProfile): string[] {
    return readCommaList(profile === CmsProfile.MOBILE ? this.idAgrupacionMovil : this.idAgrupacionFijo);
  }

  findGroup(key: string): AddOnGroup | undefined {
    return this.arrayAgrupation.find(({ agrupation }) => agrupation === key);
  }
}
