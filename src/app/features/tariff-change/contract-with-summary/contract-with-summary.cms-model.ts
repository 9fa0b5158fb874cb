import { DownloadTexts } from '@app/domain/documents/document-viewer';
import {
  tvContractedNotice,
  tvRefusedNotice,
} from '@app/features/tv-contracting/contract-state/tv-contract-notices.model';
import { ContractTvServiceCmsModel } from '@app/features/tv-contracting/contract-tamsel-tv-service/contract-tv-service.cms-model';
import { Notice } from '@app/shell/overlays/alert-content';
import { JsonRecord, readText, readTextList } from '@app/shell/json/read-json';
import { ContractSummaryCmsModel } from '../show-contract-summary/contract-summary.cms-model';

export class ContractWithSummaryCmsModel extends ContractSummaryCmsModel {
  literalTitle = '';
  literalButton = '';
  /** The sentence that ends in `literalDownload`; the second piece is HTML. */
  literalSubTitleText1 = '';
  literalSubTitleText2 = '';
  literalSubTitleText3 = '';
  literalDownload = '';
  /** The category under which the backend keeps the document. */
  literalDownloadPdf = '';
  literalDownloading = '';
  literalErrorTitleDownloadPdf = '';
  literalErrorMessageDownloadPdf = '';
  literalErrorTitleOpenPdf = '';
  literalErrorMessageOpenPdf = '';
  eventCategory = '';
  eventAction = '';
  eventLabel = '';
  eventCategoryFinishButton = '';
  eventActionFinishButton = '';
  eventLabelFinishButton = '';
  /** How often to ask again for the document, and after how many milliseconds. */
  numberCallNotifyPendingDocument = 0;
  literalSetTimeOut = 0;
  /** The states in which it is worth asking again: a list, or a text that contains them. */
  arrayNotifyPendingDocumentState: string | string[] = '';

  literalTitleTvServicesBrivona = '';
  literalTitleTvServicesTamsel = '';
  literalAlertTitleBrivonaOk = '';
  literalAlertTitleTamselOk = '';
  literalAlertMessageBrivonaOk1 = '';
  literalAlertMessageTamselOk1 = '';
  literalAlertMessageBrivonaKo = '';
  literalAlertMessageTamselKo = '';
  /** The texts that both kinds of TV share, and the link to the final page. */
  readonly contractTvServicesCms = new ContractTvServiceCmsModel();

  tvNotices(isTvBv: boolean): { done: Notice; failed: Notice } {
    const tv = this.contractTvServicesCms;
    const [title, contracted, refused] = isTvBv
      ? [this.literalAlertTitleBrivonaOk, this.literalAlertMessageBrivonaOk1, this.literalAlertMessageBrivonaKo]
      : [this.literalAlertTitleTamselOk, this.literalAlertMessageTamselOk1, this.literalAlertMessageTamselKo];
    const more = [tv.literalAlertMessageOk2, tv.literalAlertMessageOk3, tv.literalAlertMessageOk4];
    return {
      done: tvContractedNotice(isTvBv, title, [contracted, ...more]),
      failed: tvRefusedNotice(isTvBv, tv.literalAlertTitleKo, [refused, tv.literalAlertMessageKo1]),
    };
  }

  get downloadTexts(): DownloadTexts {
    return {
      spinner: this.literalDownloading,
      downloadErrorTitle: this.literalErrorTitleDownloadPdf,
      downloadErrorText: this.literalErrorMessageDownloadPdf,
      openErrorTitle: this.literalErrorTitleOpenPdf,
      openErrorText: this.literalErrorMessageOpenPdf,
    };
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.contractTvServicesCms.deserializeCmsData(json);
    const states = json['arrayNotifyPendingDocumentState'];
    this.arrayNotifyPendingDocumentState = Array.isArray(states) ? readTextList(states) : readText(states);
  }
}
