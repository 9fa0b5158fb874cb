import { Signal, computed, inject, signal } from '@angular/core';
import { onPageEntered } from '@app/cms/block/block';
import { FlowKind } from '@app/cms/flow/flow';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { Change, injectChange } from '@app/shell/change/change';
import { GivenParam, give, navParam } from '@app/shell/navigation/nav-param';
import { Notice } from '@app/shell/overlays/alert-content';
import { ActContents, CommercialActEnvelope, CrmUserId } from './commercial-act-envelope';
import { PendingContract } from './commercial-act.model';
import { CommercialActProvider } from './commercial-act.provider';

/** A sale whose contract waits to be read, on its way to the page that concludes it. */
export interface ContractHandOver extends PendingContract {
  readonly userId: CrmUserId;
  /** The wizard that ends with it. */
  readonly flow: FlowKind<object>;
  /** To be called once the act has been concluded. */
  onOrdered(): void;
}

export const contractHandOverParam = navParam<ContractHandOver>('request');

interface Sale {
  /** Runs behind the spinner, so it may check something first. When it throws, nothing is sent. */
  contents: () => ActContents | Promise<ActContents>;
  /** For a contract that is read first: the page that shows it, and what that page is to sum up. */
  summary?: { link: CmsLinkModel; params: GivenParam[] };
  waitText?: string;
  done: Notice;
  failed: Change<unknown>['failed'];
}

interface ContractOrder {
  /** While a request runs or the summary opens, and for good once the act has taken effect. */
  readonly locked: Signal<boolean>;
  /** True when the act took effect here and its notice is gone: finish the flow then. Never rejects. */
  place(sale: Sale): Promise<boolean>;
}

/** For a contract that didn't come. Nothing is ordered before it is read, so there is nothing to look for. */
const NOT_PREPARED: Notice = {
  kind: 'error',
  title: 'No hemos podido preparar el contrato',
  message: 'Todavía no has contratado nada. Inténtalo de nuevo en unos minutos.',
};

/** A check that gets no answer has sent nothing yet: it must not pass for an order without an answer. */
async function contentsOf({ contents }: Sale): Promise<ActContents> {
  try {
    return await contents();
  } catch {
    throw new Error('The act has no contents');
  }
}

/** The last button of a wizard that sells by a commercial act. */
export function injectContractOrder(flow: FlowKind<object>): ContractOrder {
  const envelope = inject(CommercialActEnvelope);
  const acts = inject(CommercialActProvider);
  const change = injectChange({ once: true });
  const openLink = injectOpenLink();
  /** On the page of the summary. What is ordered here stays locked by the change itself. */
  const isOrdered = signal(false);
  const isHandingOver = signal(false);
  const locked = computed(() => change.locked() || isHandingOver() || isOrdered());
  onPageEntered(() => isHandingOver.set(false));

  async function place(sale: Sale): Promise<boolean> {
    if (locked()) return false;
    const { summary, waitText, done, failed } = sale;
    if (!summary) {
      const send = async () => acts.postData(envelope.wrap(await contentsOf(sale)));
      return change.run({ send, waitText, done, failed });
    }
    await change.run({
      send: async (): Promise<ContractHandOver> => {
        const sold = await contentsOf(sale);
        const pending = await acts.prepareContract(envelope.wrap(sold));
        return { ...pending, userId: sold.userId, flow, onOrdered: () => isOrdered.set(true) };
      },
      waitText,
      altersNothing: true,
      onDone: async (handOver) => {
        isHandingOver.set(true);
        const hasOpened = await openLink(summary.link, give(contractHandOverParam, handOver), ...summary.params);
        if (!hasOpened) isHandingOver.set(false);
      },
      failed,
      lost: NOT_PREPARED,
      cutOff: NOT_PREPARED,
    });
    return false;
  }

  return { locked, place };
}
