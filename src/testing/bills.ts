import { TestRequest } from '@angular/common/http/testing';
import dayjs from 'dayjs';
import { JsonRecord } from '@app/shell/json/read-json';

/** The bill for a calendar month, "2024-03", as the backend lists it. Its id is that month. */
export function billJson(month: string, amount: number, more: JsonRecord = {}): JsonRecord {
  const start = dayjs(`${month}-01`);
  const day = (date: dayjs.Dayjs) => date.format('YYYY-MM-DD');
  return {
    id: month,
    billDate: day(start.add(1, 'month')),
    billingPeriod: { startDateTime: day(start), endDateTime: day(start.endOf('month')) },
    amountDue: { unit: 'EUR', value: amount },
    ...more,
  };
}

/** Answers with each account's bills, and with their payment state even where nobody has asked for it. */
export const replyWithBills =
  (billsByAccount: Record<string, JsonRecord[]>) =>
  (request: TestRequest): void => {
    const query = new URL(request.request.url, location.href).searchParams;
    const customerBill = billsByAccount[query.get('billingAccount.id') ?? ''] ?? [];
    request.flush({ customerBill, error: { code: customerBill.length ? 0 : 103 } });
  };
