import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { injectPageHint } from '@app/cms/navigation/page-param';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { SelectComponent } from '@app/shell/form/select.component';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

class SelectBillAccountCmsModel extends CmsModuleModel {
  /** Only "false" hides it. */
  show = '';
  literalSelect = '';
}

/**
 * Chooses the account whose bills a desktop shows, by making one of its lines the active one. On a phone the line
 * selector does that, and a former customer has a selector of their own.
 */
@Component({
  selector: 'select-bill-account',
  imports: [SelectComponent],
  template: `
    @if (cms.show !== 'false' && billingAccounts.length > 1) {
      <app-select
        [label]="cms.literalSelect"
        [options]="billingAccounts"
        [value]="account.id()"
        (valueChange)="account.choose($event)"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectBillAccountComponent {
  protected readonly cms = injectCmsModule(new SelectBillAccountCmsModel());
  protected readonly account = inject(BilledAccount);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly isOffered = !inject(AppUtilsProvider).hasAppInDevice() && !this.account.isFormerCustomer();

  protected readonly billingAccounts = (this.isOffered ? this.customerView.getBillingAccountsId() : [])
    .filter((id) => this.account.linesOf(id).length)
    .map((id) => ({ value: id, label: id }));

  constructor() {
    const given = injectPageHint(SharedNavParamKey.billinAccount);
    const ofLine = this.account.id();
    const start = this.billingAccounts.find(({ value }) => value === ofLine) ?? this.billingAccounts.at(0);
    if (start) void this.account.choose(given || start.value);
  }
}
