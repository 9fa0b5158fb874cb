import { FlowKind } from '@app/cms/flow/flow';

/** From the choice of a billing address to the form for a new one, which ends both pages. */
export const billingAddressFlow = new FlowKind<{ accountId: string }>({
  anyLine: true,
  about: ({ accountId }) => [accountId],
});
