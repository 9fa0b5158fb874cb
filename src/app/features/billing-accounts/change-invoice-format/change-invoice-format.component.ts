/*
 * Shows the format in which an account's bills arrive and lets the customer change to another.
 * Entering the page renews the customer view and derives from it the account, its present option
 * and the main e-mail address. The choices are the remaining options, and a tap sends the selected
 * one and closes the page on success. A change to electronic bills without an e-mail address is
 * diverted to a modal, whose result comes back over the event bus.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { BillingAccountModel } from '@app/customer/billing-account/billing-account.model';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { injectScreenAccount } from '@app/domain/bills/screen-account';
import { injectChange } from '@app/shell/change/change';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { ChoicesComponent } from '@app/shell/form/choices.component';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { AccountNameComponent } from '../account-name.component';
import { BillingAccountProvider } from '../billing-account/billing-account.provider';
import { ChangeInvoiceFormatCmsModel, isElectronic } from './change-invoice-format.cms-model';

/** How the bills of an account arrive, and the other ways in which they could. */
@Component({
  selector: 'change-invoice-format',
  imports: [AccountNameComponent, BlockFrameComponent, ChoicesComponent, IconButtonComponent],
  templateUrl: './change-invoice-format.component.html',
  styleUrls: ['../sign-and-title.css', './change-invoice-format.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeInvoiceFormatComponent {
  protected readonly cms = injectCmsModule(new ChangeInvoiceFormatCmsModel());
  protected readonly openLink = injectOpenLink();
  private readonly customerView = inject(CustomerViewProvider);
  private readonly billingAccounts = inject(BillingAccountProvider);
  private readonly loadAccount = injectScreenAccount();
  private readonly close = injectClosePage();

  protected readonly change = injectChange();
  protected readonly data = blockData(
    async () => {
      // Its address goes with the new format, and would undo what somebody else has changed since the sign-in.
      await this.customerView.lookAgain();
      // The option is undefined when the account's format is not on offer.
      const account = await this.loadAccount();
      return { account, current: this.cms.optionOf(account), email: this.customerView.getMainCustomerEmail() };
    },
    { onEntry: true },
  );
  /**
   * Follows the loaded data, yet can be written to: the bus event puts a new address in, and it
   * stays until the data is read again.
   */
  protected readonly email = linkedSignal(() => this.data.value()?.email ?? '');
  /**
   * Compares by identity, which works because optionOf returns an element of the same array.
   * Without a present option nothing is filtered out, so all options are offered.
   */
  private readonly others = computed(() => this.cms.options.filter((option) => option !== this.data.value()?.current));
  protected readonly choices = computed(() =>
    this.others().map(({ key, title, description, price }) => ({
      value: key,
      label: title,
      detail: `${description} <strong>${price}</strong>`,
    })),
  );
  protected readonly selectedKey = signal('');
  /**
   * Looked up among the other options and not among all, so a choice lapses once it has become the
   * present format. If 'summaryPaperInvoiceType' is chosen and a new reading reports paper with
   * code 300, this turns undefined and nothing can be sent.
   */
  protected readonly selected = computed(() => this.others().find(({ key }) => key === this.selectedKey()));
  protected readonly isElectronic = isElectronic;

  constructor() {
    // The address changes in a modal, and the page beneath a modal isn't entered when that closes.
    onBusEvent(AppEvents.refreshChangeInvoiceFormat, (email: string) => this.email.set(email));
  }

  protected async changeInvoiceFormat(account: BillingAccountModel): Promise<void> {
    const { cms } = this;
    const format = this.selected();
    // Without a selected option there is nothing to send, and the checks below rely on having one.
    if (!format) return;
    // Nobody would get the bill.
    if (isElectronic(format) && !this.email()) return void this.openLink(cms.linkModalChangeMail);
    // The account's present billing address goes along with the format, so the account passed in
    // has to come from the latest reading.
    const isDone = await this.change.run({
      send: () =>
        this.billingAccounts.patchChangeInvoiceFormat(
          this.customerView.getCustomerId(),
          account.id,
          cms.userForPatchRequest,
          format,
          account.billingAddress.getFirstPostalContact().id,
        ),
      waitText: cms.literalLoading,
      done: { title: cms.titleChangeFormatOk, message: cms.infoChangeFormatOk },
      failed: { title: cms.titleChangeFormatKo, message: cms.infoChangeFormatKo },
    });
    // After a refusal the page and the choice stay, so the same change can be sent again.
    if (isDone) await this.close();
  }
}
