import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord, readCommaList } from '@app/shell/json/read-json';
import { CmsProfile } from '@app/shell/session/line-profile';
import { AddOnGroupsCmsModel } from '../lists/add-on-groups.cms-model';
import { Alternatives } from '../lists/offered-add-ons';

export class ListContractServicesCmsModel extends AddOnGroupsCmsModel {
  /** Catalogue ids, with commas. */
  idProductosMovil = '';
  idProductosFijo = '';
  idIdentificacionLlamadas = '';
  idIdentificacionLlamadas1 = '';
  idIdentificacionLlamadas2 = '';
  idBrivonaPorElMundo = '';
  idBrivonaPorUKDiario = '';
  idBrivonaPorUKSemanal = '';
  cmsLinkAgrupacion = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkAgrupacion = this.links.findByCid(json['cidCmsLinkAgrupacion']);
  }

  productIdsFor(profile: CmsProfile): string[] {
    return readCommaList(profile === CmsProfile.MOBILE ? this.idProductosMovil : this.idProductosFijo);
  }

  get ukIds(): string[] {
    return [this.idBrivonaPorUKDiario, this.idBrivonaPorUKSemanal].filter(Boolean);
  }

  get alternatives(): Alternatives[] {
    return [this.ukIds, readCommaList(this.idIdentificacionLlamadas)];
  }

  /** Offered although the backend doesn't name them among a line's compatible add-ons. */
  get alwaysCompatibleIds(): string[] {
    return [this.idBrivonaPorElMundo, this.idIdentificacionLlamadas1, this.idIdentificacionLlamadas2].filter(Boolean);
  }
}
