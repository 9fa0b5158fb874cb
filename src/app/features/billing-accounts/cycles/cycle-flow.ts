import { FlowKind } from '@app/cms/flow/flow';

/** Begins only once the account has passed the check, so that no link leads around it to the confirmation. */
export const cycleFlow = new FlowKind<{ accountId: string }>();
