import { inject } from '@angular/core';
import { CmsProfile } from '@app/shell/session/line-profile';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { CvProductModel } from '../customer-view/cv-product.model';
import { requestNumberOf } from '../customer-view/line-kinds';
import { ActiveUserProvider } from './active-user.provider';

/** The line that a block is about. */
export interface BlockLine {
  /** A TV has no number of its own: the backend knows it by that of its landline or fibre line. */
  readonly phoneNumber: string;
  readonly profile: CmsProfile;
  readonly service: CvProductModel;
  /** "" for a line without a billing account. */
  readonly accountId: string;
}

/**
 * The active line as it is when the block is created; none on a desktop until the customer has chosen one. A message
 * may make another line active while the page waits beneath: the block goes on showing, and sending, for this one.
 *
 * A block that isn't for every kind of line names its kinds: links lead to its page with any line active, and for
 * those of another kind it gets none.
 */
export function injectLine(...kinds: CmsProfile[]): BlockLine | undefined {
  const active = inject(ActiveUserProvider);
  const service = active.getCustomerService();
  const profile = active.getCmsProfile();
  if (kinds.length && !kinds.includes(profile)) return undefined;
  const phoneNumber = requestNumberOf(service, profile, active.getPhoneNumber());
  if (!phoneNumber) return undefined;
  return { phoneNumber, profile, service, accountId: inject(CustomerViewProvider).getBillingAccountId(service) };
}
