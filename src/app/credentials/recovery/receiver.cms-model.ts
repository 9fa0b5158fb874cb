import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

/** What the two screens share that send the customer a code. */
export class ReceiverCmsModel extends CmsModuleModel {
  literalLogoSubtitle = '';
  literalButtonContinue = '';
  literalTituloOk = '';
  literalMenssageOk = '';
  literalAceptar = '';
  literalTituloKo = '';
  literalMenssageKo = '';
  literalCerrar = '';
  urlImageHeader = '';
  /** To the screen that takes the code. */
  urlLinkTokenPassword = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlImageHeader = this.images.findByCid(json['cidImagenHeaderPassword']).url;
    this.urlLinkTokenPassword = this.links.findByCid(json['cidLinkTokenPassword']);
  }
}
