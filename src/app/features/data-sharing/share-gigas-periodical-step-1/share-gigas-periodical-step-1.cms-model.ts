import { formatPhoneNumber } from '@app/shell/format/phones';
import { replaceCmsParams } from '@app/shell/format/texts';
import { Question } from '@app/shell/overlays/alert-content';
import { ShareGigasStep1CmsModel } from '../receiver-picker/share-gigas-step-1.cms-model';
import { DataTransferLineModel } from '../transfers/data-transfer.model';

export class ShareGigasPeriodicalStep1CmsModel extends ShareGigasStep1CmsModel {
  activeLinesTitle = '';
  noPeriodicLinesLiteral = '';
  /** Follows an amount directly. */
  literalGB = '';
  literalCancelShareButton = '';
  literalcancelShareTitle = '';
  literalCancelShareMessageI = '';
  literalCancelShareMessageII = '';
  literalCancelShareMessageIII = '';
  literalCancelButton = '';
  literalOkButton = '';
  literalConfirmTitleOK = '';
  literalConfirmOK = '';
  literalConfirmTitleKO = '';
  literalConfirmKO = '';

  getCancelQuestion({ traffic, calledNumber }: DataTransferLineModel): Question {
    const pieces = `${this.literalCancelShareMessageI} $amount${this.literalCancelShareMessageII} $receiver ${this.literalCancelShareMessageIII}`;
    return {
      title: this.literalcancelShareTitle,
      message: replaceCmsParams(pieces, { $amount: traffic, $receiver: formatPhoneNumber(calledNumber) }),
      yes: this.literalOkButton,
      no: this.literalCancelButton,
    };
  }
}
