import { computed, inject, signal } from '@angular/core';
import { BlockPage, injectPage } from '@app/cms/block/block';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

/** The bill that a page is about: its chart chooses it, its detail and its buttons follow. */
class ShownBill {
  private readonly account = inject(BilledAccount);
  private readonly choice = signal({
    accountId: this.account.id(),
    billId: injectPageParam(SharedNavParamKey.invoice) ?? '',
    sendAnalytics: false,
  });

  /** "" stands for the newest bill. A bill is forgotten with its account. */
  readonly id = computed(() => (this.choice().accountId === this.account.id() ? this.choice().billId : ''));
  readonly sendAnalytics = computed(() => !!this.id() && this.choice().sendAnalytics);

  loadViewInvoice(billId: string, sendAnalytics: boolean): void {
    this.choice.set({ accountId: this.account.id(), billId, sendAnalytics });
  }
}

const shownBills = new WeakMap<BlockPage, ShownBill>();

/** The same for all blocks of a page, whenever they are created; a page beneath keeps its own. */
export function injectShownBill(): ShownBill {
  const page = injectPage();
  const shown = shownBills.get(page) ?? new ShownBill();
  shownBills.set(page, shown);
  return shown;
}
