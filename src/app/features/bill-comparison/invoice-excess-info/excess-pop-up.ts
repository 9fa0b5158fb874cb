import { inject } from '@angular/core';
import { injectPlace } from '@app/cms/navigation/page-exit';
import { readNumber } from '@app/shell/json/read-json';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { InvoiceExcessInfoModalComponent } from './invoice-excess-info-modal.component';
import { InvoiceExcessInfoCmsModel } from './invoice-excess-info.cms-model';

/** Each start of the app removes it. */
const OPEN_TIMES = 'nbaExcessModalOpenTimes';

/** Opens the box's pop-up, as often as the editors allow and only over the box's own page. Never rejects. */
export function injectExcessPopUp(cms: InvoiceExcessInfoCmsModel): () => Promise<void> {
  const store = inject(LocalStoreUtilsProvider);
  const modals = inject(ModalProvider);
  const { stack, element } = injectPlace();

  async function isInSight(): Promise<boolean> {
    const top = await stack.getActive();
    return !!top?.element?.contains(element) && !modals.getModalStackLenght();
  }

  async function open(): Promise<void> {
    const times = Math.max(0, readNumber(await store.get(OPEN_TIMES)));
    if ((times && times >= cms.maxViewsModal) || !(await isInSight())) return;
    await store.set(OPEN_TIMES, times + 1);
    const params = {
      id: 'invoiceExcess',
      title: cms.literalPopupTitle,
      htmlBody: cms.literalPopupMessage,
      link: cms.linkPopupDetail,
      timeoutOfClose: cms.timeNumModal * 1000,
    };
    await modals.createAndPresentModalWithOptions(InvoiceExcessInfoModalComponent, params, {
      cssClass: 'nba-modal-default',
    });
  }

  // A store that fails can't keep the count, and the box says the same.
  return () => open().catch(() => undefined);
}
