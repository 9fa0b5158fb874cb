import { inject } from '@angular/core';
import { injectTurn } from '@app/cms/block/turn';
import { readNumber } from '@app/shell/json/read-json';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { InvoiceExcessInfoModalComponent } from './invoice-excess-info-modal.component';
import { InvoiceExcessInfoCmsModel } from './invoice-excess-info.cms-model';

/** Each start of the app removes it. */
const OPEN_TIMES = 'nbaExcessModalOpenTimes';

/** Opens the box's pop-up, as often as the editors allow and over no other page. Never rejects. */
export function injectExcessPopUp(cms: InvoiceExcessInfoCmsModel): () => Promise<void> {
  const store = inject(LocalStoreUtilsProvider);
  const modals = inject(ModalProvider);
  const inTurn = injectTurn();
  let latest = 0;

  async function open(): Promise<void> {
    const turn = ++latest;
    if (!(await inTurn()) || turn !== latest) return;
    const times = Math.max(0, readNumber(await store.get(OPEN_TIMES)));
    if (times && times >= cms.maxViewsModal) return;
    await store.set(OPEN_TIMES, times + 1);
    const params = {
      id: 'invoiceExcess',
      title: cms.literalPopupTitle,
      htmlBody: cms.literalPopupMessage,
      link: cms.linkPopupDetail,
      timeoutOfClose: cms.timeNumModal * 1000,
    };
    const options = { cssClass: 'nba-modal-default' };
    await inTurn(() => void modals.createAndPresentModalWithOptions(InvoiceExcessInfoModalComponent, params, options));
  }

  // A store that fails can't keep the count, and the box says the same.
  return () => open().catch(() => undefined);
}
