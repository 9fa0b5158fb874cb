/*
 * Holds the texts, images and links of the module that lists the purposes, read from the CMS's
 * JSON. Images and links arrive as ids and are looked up among those of the module. Every field
 * starts with an empty value, so templates can read it before anything has been filled in.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ListPurposeOpenGatewayCmsModel extends CmsModuleModel {
  literalSubtitle = '';
  literalLinea = '';
  literalSelectLines = '';
  literalButtonSelectLines = '';
  literalManage = '';
  literalLoading = '';
  literalMicroError = '';
  literalNoPurpose = '';
  titleMsgError = '';
  messageError = '';
  /** The line bears the picture that the address book has for it. */
  showContact = false;
  cmsImageDown = new CmsImageModel();
  cmsImageChevron = new CmsImageModel();
  cmsImageMobileDefault = new CmsImageModel();
  cmsImageError = new CmsImageModel();
  cmsLinkMoreInfo = new CmsLinkModel();
  cmsLinkListApplicationsByPurpose = new CmsLinkModel();

  /**
   * The texts and the flag need no line here, as the base class fills them from keys of the same
   * name. It has to run first, since the lookups below search the images and links that it holds.
   */
  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsImageDown = this.images.findByCid(json['cidImageDown']);
    this.cmsImageChevron = this.images.findByCid(json['cidImageChevron']);
    this.cmsImageMobileDefault = this.images.findByCid(json['cidImageMobileDefault']);
    this.cmsImageError = this.images.findByCid(json['cidImageError']);
    this.cmsLinkMoreInfo = this.links.findByCid(json['cidLinkMoreInfo']);
    this.cmsLinkListApplicationsByPurpose = this.links.findByCid(json['cidLinkListApplicationsByPurpose']);
  }
}
