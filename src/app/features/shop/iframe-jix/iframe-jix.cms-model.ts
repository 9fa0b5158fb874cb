import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class IframeJixCmsModel extends CmsModuleModel {
  /** Where the shop lands after a good sign-in, and where after a failed one. */
  urlGoto = '';
  urlGotoOnFail = '';
  literalTitleError = '';
  literalMicroError = '';
  literalSpinner = '';
  /** The shop stands in a frame; else it opens in the browser, from a button. */
  isIframe = true;
  literalNoIframe = '';
  buttonNoIframe = '';
  /** Carries the analytics event of that button. */
  linkExternal = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // Editors write "#" for each "=", which the CMS does not keep in addresses.
    this.urlGoto = this.urlGoto.replaceAll('#', '=');
    this.urlGotoOnFail = this.urlGotoOnFail.replaceAll('#', '=');
    this.linkExternal = this.links.findByCid(json['cidLinkExternal']);
  }
}
