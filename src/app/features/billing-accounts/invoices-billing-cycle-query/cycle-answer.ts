import { HttpErrorResponse } from '@angular/common/http';
import { formatDate } from '@app/shell/format/dates';
import { escapeHtml, replaceCmsParams } from '@app/shell/format/texts';
import { errorRecordOf } from '@app/shell/http/backend-error';
import { isRefusal } from '@app/shell/http/refusal';
import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

const PERIODS = ['OriginBillingCyclePayment', 'AdjustmentBillingCyclePayment'];

/** The editors' text with the four dates of the answer. Nothing without them: the marks would show. */
export function formatMessage(alertOk: string, answer: Json): string {
  const plans = readList(readRecord(answer)['paymentPlan'], readRecord);
  const dates = PERIODS.flatMap((type) => {
    const period = readRecord(plans.find((plan) => plan['planType'] === type)?.['validFor']);
    return [period['startDateTime'], period['endDateTime']].map((date) => formatDate(date));
  });
  if (dates.every(Boolean)) return replaceCmsParams(alertOk, dates);
  return /\$[1-4]/.test(alertOk) ? '' : alertOk;
}

/** Why the backend said no, as HTML. What a request that broke down says is not meant for customers. */
export function refusalText(failure: unknown): string {
  if (failure instanceof HttpErrorResponse || !isRefusal(failure)) return '';
  return escapeHtml(readText(errorRecordOf(failure)['description']));
}
