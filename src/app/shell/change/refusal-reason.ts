import { Notice } from '../overlays/alert-content';

/** Under it the record of a failure says why, in words for the customer. A symbol, since no answer can hold one. */
export const REASON = Symbol('reason');

/**
 * What a screen says of any refusal, mostly that another try may help. Where the record of the failure knows better,
 * its words take that place.
 */
export function withReason(notice: Notice, failure: unknown): Notice {
  const message = (failure as { [REASON]?: string } | undefined)?.[REASON];
  return message ? { ...notice, title: notice.title || 'No hemos podido hacerlo', message } : notice;
}
