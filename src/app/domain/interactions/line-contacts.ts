import { Signal, inject } from '@angular/core';
import { injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { Change, injectChange } from '@app/shell/change/change';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { InteractionRequestModel } from './interaction-request.model';
import { InteractionResponseModel } from './interaction-response.model';
import { InteractionProvider, InteractionQueryType } from './interaction.provider';

/** The name of the interactions that `read` finds. */
export const CUSTOMER_CONTACT = 'CUSTOMER_CONTACT';

export interface ContactAnswer extends Omit<Change<InteractionResponseModel>, 'send'> {
  request: InteractionRequestModel;
  /** That of the block's line without it. */
  type?: string;
}

interface LineContacts {
  /** While an answer is on its way, and for good once one has arrived. */
  readonly locked: Signal<boolean>;
  /** What was answered so far. Nothing when that can't be read: the customer may then answer. */
  read(): Promise<InteractionResponseModel>;
  /** Tells whether the backend took the answer, once its notice is gone. */
  send(answer: ContactAnswer): Promise<boolean>;
}

/** The customer's answers to promotions and contests, for the line of the block. */
export function injectLineContacts(): LineContacts {
  const interactions = inject(InteractionProvider);
  const customer = inject(CustomerViewProvider);
  const change = injectChange({ once: true });
  const line = injectLine();
  const lineType = inject(AppUtilsProvider).cmsProfileToString(line?.profile ?? CmsProfile.DEFAULT);

  async function read(): Promise<InteractionResponseModel> {
    await customer.getData();
    const phoneNumber = line?.phoneNumber ?? '';
    return interactions.getData(lineType, customer.getDocId(), phoneNumber, InteractionQueryType.CUSTOMER_CONTACT);
  }

  return {
    locked: change.locked,
    read: () => read().catch(() => new InteractionResponseModel()),
    send: ({ request, type = lineType, ...texts }) =>
      change.run({
        ...texts,
        // Also after a failure: a post that got no answer may have arrived.
        send: () => interactions.postInteraction(type, request).finally(() => interactions.cleanAll()),
      }),
  };
}
