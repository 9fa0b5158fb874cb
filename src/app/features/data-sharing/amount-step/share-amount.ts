import { Signal, computed, inject, signal } from '@angular/core';
import { BlockData, blockData } from '@app/cms/block/block-data';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageHint, injectPageParam } from '@app/cms/navigation/page-param';
import { BlockLine } from '@app/customer/active-line/block-line';
import { injectChange } from '@app/shell/change/change';
import { ChangeDoubts } from '@app/shell/change/change-doubts';
import { formatPhoneNumber } from '@app/shell/format/phones';
import { replaceCmsParams } from '@app/shell/format/texts';
import { injectGivingLine } from '../giving-line';
import { ShareType, receiverParam, shareDoubtsParam } from '../transfers/data-transfer.model';
import { ServicesProvider } from '../transfers/services.provider';
import { ShareGigasStep2CmsModel } from './share-gigas-step-2.cms-model';
import { amountOfSteps, wholeStepsIn } from './whole-steps';

/** The amount that the customer chooses for a share, and its sending. */
export interface ShareAmount {
  readonly receiver: string;
  readonly maxSteps: BlockData<number>;
  /** GB, as is `maxValue`. */
  readonly amount: Signal<number>;
  readonly maxValue: Signal<number>;
  readonly locked: Signal<boolean>;
  move(steps: 1 | -1): void;
  send(): Promise<void>;
}

/** How many GB the line may still give, where `percentage` of its plan may be given away. */
type GetRoom = (line: BlockLine, percentage: number) => Promise<number>;

/** Nothing without a giving line, a receiver from the first step, or a step to count in. */
export function injectShareAmount(
  cms: ShareGigasStep2CmsModel,
  type: ShareType,
  getRoom: GetRoom,
): ShareAmount | undefined {
  const line = injectGivingLine();
  const receiver = injectPageParam(receiverParam);
  const step = cms.amountToAdd;
  if (!line || !receiver || step <= 0) return undefined;

  const services = inject(ServicesProvider);
  const close = injectClosePage();
  const change = injectChange({ once: true });
  const doubts = injectPageHint(shareDoubtsParam);
  if (doubts) inject(ChangeDoubts).shareWith(doubts);
  const maxSteps = blockData(async () => wholeStepsIn(await getRoom(line, cms.maxPercentageToShare), step), {
    isEmpty: (count) => !count,
  });
  const steps = signal(0);
  const amount = computed(() => amountOfSteps(steps(), step));

  const send = async () => {
    const gigabytes = amount();
    const isDone = await change.run({
      ask: {
        title: cms.alertConfirmTitle,
        message: replaceCmsParams(cms.alertDescription, [
          String(gigabytes).replace('.', ','),
          formatPhoneNumber(receiver),
        ]),
        yes: cms.literalOkButton,
        no: cms.literalCancelButton,
      },
      send: () => services.postData(line, receiver, gigabytes, type),
      waitText: cms.loadingSpinnerLiteral,
      done: { title: cms.literalAlertTitle, message: cms.literalAlertSubtitle },
      failed: (code) => cms.getRefusalNotice(code),
    });
    if (isDone) await close();
  };

  return {
    receiver,
    maxSteps,
    amount,
    maxValue: computed(() => amountOfSteps(maxSteps.value() ?? 0, step)),
    locked: change.locked,
    move: (by) => steps.update((count) => Math.min(Math.max(count + by, 0), maxSteps.value() ?? 0)),
    send,
  };
}
