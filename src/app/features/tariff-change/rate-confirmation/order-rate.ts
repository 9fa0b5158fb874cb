import { Signal } from '@angular/core';
import { FlowKind, injectFlow } from '@app/cms/flow/flow';
import { ActContents, CrmUserId } from '@app/domain/orders/commercial-act/commercial-act-envelope';
import { injectContractOrder } from '@app/domain/orders/commercial-act/contract-order';
import { give } from '@app/shell/navigation/nav-param';
import { NewPlan, newPlanParam, rateChangedNotice } from '../rates/new-plan.model';
import { ChosenPack, chosenPackParam, injectPackCheck } from '../rates/pack-check';
import { RateConfirmationCmsModel } from './rate-confirmation.cms-model';

interface RateOrder<Choice> {
  /** Nothing on a page that was not reached through the selector. */
  readonly choice: Choice | undefined;
  readonly locked: Signal<boolean>;
  /** Orders the plan and leaves the flow, or hands it to the page that shows the contract. */
  place(plan: NewPlan, contents: Omit<ActContents, 'userId'>): Promise<void>;
}

export function injectRateOrder<Choice extends { readonly pack?: ChosenPack }>(
  kind: FlowKind<Choice>,
  cms: RateConfirmationCmsModel,
): RateOrder<Choice> {
  const flow = injectFlow(kind);
  const choice = flow.record();
  const packCheck = injectPackCheck(choice?.pack, kind);
  const order = injectContractOrder(kind);

  return {
    choice,
    locked: order.locked,
    async place(plan, contents) {
      const params = [give(newPlanParam, plan), give(chosenPackParam, choice?.pack)];
      const summary = { link: cms.urlLinkDownloadDocument, params };
      const isOrdered = await order.place({
        contents: async () => {
          await packCheck.run();
          return { ...contents, userId: CrmUserId.RATES };
        },
        summary: cms.flagViewContractSummary ? summary : undefined,
        done: rateChangedNotice(cms, plan),
        failed: packCheck.orElse(cms.failedNotice),
      });
      await (isOrdered ? flow.finish() : packCheck.leaveIfChanged());
    },
  };
}
