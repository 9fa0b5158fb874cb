import { DestroyRef, inject } from '@angular/core';
import { RestartableData, blockData } from '@app/cms/block/block-data';
import { ContractHandOver } from '@app/domain/orders/commercial-act/contract-order';
import { within } from '@app/shell/within';
import { NotifyPendingDocumentProvider } from '../pending-document/notify-pending-document.provider';
import { ContractWithSummaryCmsModel } from './contract-with-summary.cms-model';

const SOURCE_SYSTEM = 'ORIGEN_APP';
/** For each question, not for the whole wait: one that was cancelled says nothing. */
const GIVE_UP_AFTER = 45000;

/** The id of the contract's document, for which it waits while the block lives; "" for a contract that has none. */
export function injectContractDocument(
  { act, userId }: ContractHandOver,
  cms: ContractWithSummaryCmsModel,
): RestartableData<string> {
  const documents = inject(NotifyPendingDocumentProvider);
  const block = inject(DestroyRef);

  async function find(repeatsLeft: number): Promise<string> {
    const { state, gedDocumentId } = await within(
      GIVE_UP_AFTER,
      documents.getDataNotifyPendingDocument(act.crmProcessId, SOURCE_SYSTEM, userId, act.hash),
    );
    if (state && cms.arrayNotifyPendingDocumentState.includes(state) && repeatsLeft > 0) {
      await new Promise((resolve) => setTimeout(resolve, cms.literalSetTimeOut));
      if (!block.destroyed) return find(repeatsLeft - 1);
    }
    if (!gedDocumentId && state !== 'NO APLICA') throw new Error('the document did not come');
    return gedDocumentId;
  }

  return blockData(() => find(cms.numberCallNotifyPendingDocument), { isLong: true });
}
