import { UNCONFIRMED } from '@app/shell/change/change';
import { formatPhoneNumber } from '@app/shell/format/phones';
import { escapeHtml } from '@app/shell/format/texts';
import { Attempt } from '@app/shell/few-at-a-time';
import { errorCodeOf, isUnanswered } from '@app/shell/http/refusal';
import { Notice } from '@app/shell/overlays/alert-content';
import { fillSummaryMarks } from '../contracting/summary-marks';
import { OrderedLine } from '../contracting/add-on-contract';
import { ContractProductAllLinesCmsModel } from './contract-product-all-lines.cms-model';

type NamedLine = Pick<OrderedLine, 'phoneNumber'>;

function rowOf({ phoneNumber }: NamedLine, failure: unknown, cms: ContractProductAllLinesCmsModel): string {
  const { url } = cms.cmsIconMobileBlack;
  const icon = url && `<img class="contract-product-all-lines-img-alert" src="${escapeHtml(url)}" alt="" />`;
  const number = escapeHtml(formatPhoneNumber(phoneNumber));
  const reason = cms.getMessageError(errorCodeOf(failure));
  const text = `<span>${cms.literalLines} <b>${number}</b> ${reason}</span>`;
  return `<div class="contract-product-all-lines-container-line">${icon} ${text}</div>`;
}

/** Says line by line which orders didn't go through, which may have, which were not sent or needed, and which did. */
export function summaryOf(
  lines: readonly NamedLine[],
  attempts: readonly Attempt<boolean>[],
  cms: ContractProductAllLinesCmsModel,
): Notice {
  const rows = { refused: '', unconfirmed: '', untried: '', needless: '', done: '' };
  lines.forEach((line, index) => {
    const attempt = attempts[index];
    if (attempt === 'not tried') rows.untried += rowOf(line, undefined, cms);
    else if ('answer' in attempt) rows[attempt.answer ? 'done' : 'needless'] += rowOf(line, undefined, cms);
    else rows[isUnanswered(attempt.failure) ? 'unconfirmed' : 'refused'] += rowOf(line, attempt.failure, cms);
  });
  const part = (text: string, lineRows: string, image = '') =>
    lineRows && fillSummaryMarks(text.includes('$lines') ? text : `${text}$lines`, lineRows, image);
  const parts = [
    part(cms.literalKOContractSubtitle, rows.refused, cms.cmsIconKO.url),
    part(`<p>${UNCONFIRMED}</p>`, rows.unconfirmed),
    part('<p>No hemos llegado a pedirlo. Inténtalo más tarde para:</p>', rows.untried),
    part('<p>Ya estaba contratado, y no lo hemos vuelto a pedir para:</p>', rows.needless),
    part(cms.literalOKContractSubtitle, rows.done, cms.cmsIconOK.url),
  ].filter(Boolean);
  const isAllRefused = parts.length === 1 && rows.refused;
  const isAllDone = parts.length === 1 && rows.done;
  return {
    kind: isAllDone ? 'success' : isAllRefused ? 'error' : 'warning',
    title: cms.literalContractTitle,
    message: parts.join('<div class="padding-alert"></div>'),
    button: cms.literalBotonContract,
    tellsOfDoubt: !!rows.unconfirmed,
  };
}
