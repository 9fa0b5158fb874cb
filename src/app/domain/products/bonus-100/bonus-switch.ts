import { Signal, computed, inject, linkedSignal } from '@angular/core';
import { BlockData, blockData } from '@app/cms/block/block-data';
import { injectLine } from '@app/customer/active-line/block-line';
import { Analytics } from '@app/shell/analytics/analytics';
import { injectChange } from '@app/shell/change/change';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus, onBusEvent } from '@app/shell/events/event-bus';
import { Question } from '@app/shell/overlays/alert-content';
import { escapeHtml } from '@app/shell/format/texts';
import { CmsProfile } from '@app/shell/session/line-profile';
import { Bonus100CmsModel } from './bonus-100.cms-model';
import { Bonus100Provider } from './bonus-100.provider';

export interface BonusSwitch {
  /** Nothing for a line that doesn't get the switch. */
  readonly bonus: Signal<{ name: string } | undefined>;
  /** The search for `bonus`, for a block that shows its wait and its failure. */
  readonly offer: BlockData<unknown>;
  /** What is true of the line; nothing while that is unknown. */
  readonly isActive: Signal<boolean | undefined>;
  readonly disabled: Signal<boolean>;
  /** Switching on may cost money, so the customer is asked first. */
  turn(isOn: boolean): Promise<void>;
}

interface BonusSwitchOptions {
  /** Without it, switching off asks nothing. */
  questionBeforeOff?: Question;
  /** The dashboard's switch is for any line. It follows the changes of the others, and tells nobody of its own. */
  isOnDashboard?: boolean;
}

/** The switch of the 100 MB bonus, for the line that the block was created for. */
export function injectBonusSwitch(
  cms: Bonus100CmsModel,
  { questionBeforeOff, isOnDashboard }: BonusSwitchOptions = {},
): BonusSwitch {
  const provider = inject(Bonus100Provider);
  const analytics = inject(Analytics);
  const bus = inject(EventBus);
  const line = isOnDashboard ? injectLine() : injectLine(CmsProfile.MOBILE);
  const change = injectChange();

  const find = async () => line && provider.find(line, cms.arrayProductsToHideBono100);
  const known = line && provider.findKnown(line, cms.arrayProductsToHideBono100);
  const offer = blockData(find, { onEntry: true, known });
  const bonus = offer.value;
  // Each answer is a record of its own, so that it also replaces what a change has set since an equal one.
  const state = blockData(async () => line && (await find()) && { isOn: await provider.isActive(line) }, {
    onEntry: true,
  });
  const isActive = linkedSignal(() => (state.state() === 'ready' ? state.value()?.isOn : undefined));
  if (isOnDashboard) onBusEvent(AppEvents.refreshBonusDashboardData, () => void state.reload());

  function onDone(isOn: boolean): void {
    isActive.set(isOn);
    if (isOnDashboard) return;
    bus.publish(AppEvents.refreshBonusDashboardData);
    analytics.sendEventTrack('miLinea', isOn ? 'activarBono' : 'desactivarBono', 'bono100Mb');
  }

  async function turn(isOn: boolean): Promise<void> {
    if (!line || change.locked()) return;
    const question = isOn
      ? { title: cms.literalConfirmActivateTitle, message: cms.literalConfirmActivateSubtitle }
      : questionBeforeOff;
    await change.run({
      ask: question && { ...question, yes: cms.literalAceptButton, no: cms.literalCancelButton },
      send: () => provider.setActive(line, isOn),
      waitText: (isOn ? cms.literalActivating : cms.literalDesactivating) + escapeHtml(bonus()?.name ?? ''),
      onDone: () => onDone(isOn),
      done: isOn
        ? { title: cms.literalActivated, message: cms.literalSubtitleActivated }
        : { title: cms.literalDesactivated, message: cms.literalSubtitleDesactivated },
      failed: { title: cms.literalTitleError, message: cms.literalSubtitleError },
    });
  }

  return {
    bonus,
    offer,
    isActive,
    disabled: computed(() => isActive() === undefined || change.locked()),
    turn,
  };
}
