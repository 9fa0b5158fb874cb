/*
 * Holds the editors' settings for the list of contracted channels and for the warnings before a
 * cancellation. `readFields` fills the links, images and warnings by channel after the base class
 * has read the JSON. `getThirdPartiesId` and `findDependant` instead look into `jsonField` when
 * they are called, where the relations between channels and platforms are keyed by id.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readFlag, readRecord, readText, readTextList, readWords } from '@app/shell/json/read-json';
import { TvCancellationItem } from '../channels/contracted-tv-channel.model';
import { ThirdPartiesLinkCmsModel } from '../third-parties-link-tv/third-parties-link-tv.cms-model';

export class ListContractedTamselTvProductsCmsModel extends CmsModuleModel {
  literalLoading = '';
  literalMicroError = '';
  literalGestion = '';
  pagesShowOnlyWeb = '';
  literalAlertBajaCanalDescNegrita = '';
  literalAlertBajaCanalDesc1 = '';
  literalAlertBajaCanalDesc2 = '';
  literalAlertBajaServicioDescNegrita1 = '';
  literalAlertBajaServicioDescNegrita2 = '';
  literalAlertBajaServicioDescNegrita3 = '';
  literalAlertBajaDepenDescNegrita1 = '';
  literalAlertBajaDepenDescNegrita2 = '';
  /** "$1" is the last day of the billing cycle. */
  literalAlertBajaCanalFechaFinCiclo = '';
  literalCancelChannelOnline = '';
  /** The channels that are plans of other companies' platforms. */
  idChannelBwtOtt = '';
  literalAlertBajaBtvOTTService = '';
  literalAlertBajaBtvOTTChannel = '';
  linkToContractedTamselTVProduct = new CmsLinkModel();
  genericaTv = new CmsImageModel();
  imageGenericaDetails = new CmsImageModel();
  /** By channel, with the marks "$dateEnd" and "$channelName". */
  personalisedWarnings = new Map<string, { title: string; message: string }>();
  /**
   * Not a module of its own: `readFields` feeds it this module's JSON.
   */
  readonly thirdPartiesLinkCms = new ThirdPartiesLinkCmsModel();

  /** The ids of the platforms that come with a channel, in one text. */
  getThirdPartiesId(channelId: string): string {
    // Looks two levels deep: if `hasThirdService` is {7: {a: true, b: false}}, channel 7 gives
    // 'a'. Just the boolean true counts, not the text 'true'. Several ids are joined with commas.
    const platforms = readRecord(readRecord(this.jsonField['hasThirdService'])[channelId]);
    return Object.keys(platforms)
      .filter((id) => platforms[id] === true)
      .join();
  }

  /** How a channel is cancelled together with another; nothing if it doesn't depend on that one. */
  findDependant(id: string, dependsOn: string): TvCancellationItem | undefined {
    // The entry sits under the dependent channel and lists those it depends on. If the entry of 8
    // has '7' in `dependencias`, asking for 8 with 7 gives an item, while the reverse needs an
    // entry of 7 that names 8. An entry without an `action` is taken as 'Delete'.
    const { dependencias, action, name, type, isBundle } = readRecord(this.jsonField[id]);
    if (!readTextList(dependencias).includes(dependsOn)) return undefined;
    return {
      id,
      action: action || 'Delete',
      name: readText(name),
      type: readText(type),
      isBundle: readFlag(isBundle, 'true'),
    };
  }

  protected override readFields(json: JsonRecord): void {
    // Has to come first: the lookups below use `links` and `images`, which this class doesn't fill
    // itself.
    super.readFields(json);
    this.linkToContractedTamselTVProduct = this.links.findByCid(json['cidLinkToContractedTamselTVProduct']);
    this.genericaTv = this.images.findByCid(json['cidGenericaTv']);
    this.imageGenericaDetails = this.images.findByCid(json['cidImageGenericaDetails']);
    this.thirdPartiesLinkCms.deserializeCmsData(json);
    // The ids in this list complete the names of the fields to read, as in
    // `literalMessageWarningCancellationChannel7`.
    for (const id of readWords(json['listChannelWithMessageWarningPersonalized'])) {
      const message = readText(json[`literalMessageWarningCancellationChannel${id}`]);
      const title = readText(json[`titleMessageWarningCancellationChannel${id}`]);
      // A title alone makes no entry, but a message without a title does.
      if (message) this.personalisedWarnings.set(id, { title, message });
    }
  }
}
