import { DestroyRef, Signal, inject, signal } from '@angular/core';
import { ContractHandOver } from '@app/domain/orders/commercial-act/contract-order';
import { within } from '@app/shell/within';
import { NotifyPendingDocumentProvider } from '../pending-document/notify-pending-document.provider';
import { ContractWithSummaryCmsModel } from './contract-with-summary.cms-model';

const SOURCE_SYSTEM = 'ORIGEN_APP';
/** For each question, not for the whole wait: one that was cancelled says nothing. */
const GIVE_UP_AFTER = 45000;

interface ContractDocument {
  /** Nothing during the wait; then its id, "" when it didn't come, or null for a contract that has none. */
  readonly id: Signal<string | null | undefined>;
  waitAgain(): void;
}

/** Waits for the contract's document while the block lives. */
export function injectContractDocument(
  { act, userId }: ContractHandOver,
  cms: ContractWithSummaryCmsModel,
): ContractDocument {
  const documents = inject(NotifyPendingDocumentProvider);
  const block = inject(DestroyRef);
  const documentId = signal<string | null | undefined>(undefined);
  let timer: ReturnType<typeof setTimeout> | undefined;
  block.onDestroy(() => clearTimeout(timer));

  async function ask(repeatsLeft: number): Promise<void> {
    const status = await within(
      GIVE_UP_AFTER,
      documents.getDataNotifyPendingDocument(act.crmProcessId, SOURCE_SYSTEM, userId, act.hash),
    ).catch(() => undefined);
    const isPending = !!status?.state && cms.arrayNotifyPendingDocumentState.includes(status.state);
    if (isPending && repeatsLeft > 0 && !block.destroyed)
      timer = setTimeout(() => ask(repeatsLeft - 1), cms.literalSetTimeOut);
    else documentId.set(status?.gedDocumentId || (status?.state === 'NO APLICA' ? null : ''));
  }

  function waitAgain(): void {
    documentId.set(undefined);
    void ask(cms.numberCallNotifyPendingDocument);
  }

  waitAgain();
  return { id: documentId.asReadonly(), waitAgain };
}
