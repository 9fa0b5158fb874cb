import { UNCONFIRMED } from '@app/shell/change/change';
import { formatPhoneNumber } from '@app/shell/format/phones';
import { escapeHtml } from '@app/shell/format/texts';
import { errorCodeOf, isUnanswered } from '@app/shell/http/refusal';
import { Notice } from '@app/shell/overlays/alert-content';
import { fillSummaryMarks } from '../contracting/summary-marks';
import { ContractProductAllLinesCmsModel } from './contract-product-all-lines.cms-model';

/** What became of the order for one line. */
export interface LineOutcome {
  phoneNumber: string;
  isDone: boolean;
  failure?: unknown;
}

function rowOf({ phoneNumber, failure }: LineOutcome, cms: ContractProductAllLinesCmsModel): string {
  const { url } = cms.cmsIconMobileBlack;
  const icon = url && `<img class="contract-product-all-lines-img-alert" src="${escapeHtml(url)}" alt="" />`;
  const number = escapeHtml(formatPhoneNumber(phoneNumber));
  const reason = cms.getMessageError(errorCodeOf(failure));
  const text = `<span>${cms.literalLines} <b>${number}</b> ${reason}</span>`;
  return `<div class="contract-product-all-lines-container-line">${icon} ${text}</div>`;
}

/** Says line by line which orders didn't go through, which may have, and then which did. */
export function summaryOf(outcomes: readonly LineOutcome[], cms: ContractProductAllLinesCmsModel): Notice {
  const part = (text: string, lines: LineOutcome[], image: string) => {
    const rows = lines.map((line) => rowOf(line, cms)).join('');
    return rows && fillSummaryMarks(text.includes('$lines') ? text : `${text}$lines`, rows, image);
  };
  const done = outcomes.filter(({ isDone }) => isDone);
  const failed = outcomes.filter(({ isDone }) => !isDone);
  const unconfirmed = failed.filter(({ failure }) => isUnanswered(failure));
  const refused = failed.filter((line) => !unconfirmed.includes(line));
  const parts = [
    part(cms.literalKOContractSubtitle, refused, cms.cmsIconKO.url),
    part(`<p>${UNCONFIRMED}</p>`, unconfirmed, ''),
    part(cms.literalOKContractSubtitle, done, cms.cmsIconOK.url),
  ];
  const failedKind = refused.length === outcomes.length ? 'error' : 'warning';
  return {
    kind: failed.length ? failedKind : 'success',
    title: cms.literalContractTitle,
    message: parts.filter(Boolean).join('<div class="padding-alert"></div>'),
    button: cms.literalBotonContract,
  };
}
