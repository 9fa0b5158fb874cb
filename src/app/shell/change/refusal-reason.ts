import { Notice } from '../overlays/alert-content';

/** Under it the record of a failure says why, in words for the customer. A symbol, since no answer can hold one. */
export const REASON = Symbol('reason');

/** What a screen says of any refusal, and after it the reason, where the record of the failure knows that. */
export function withReason(notice: Notice, failure: unknown): Notice {
  const reason = (failure as { [REASON]?: string } | undefined)?.[REASON];
  if (!reason) return notice;
  const { message = '' } = notice;
  return {
    ...notice,
    title: notice.title || 'No hemos podido hacerlo',
    message: `${message && `<div>${message}</div>`}<p>${reason}</p>`,
  };
}
