import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectTellInTurn } from '@app/cms/block/turn';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { injectScreenAccount } from '@app/domain/bills/screen-account';
import { injectChange } from '@app/shell/change/change';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { AccountNameComponent } from '../account-name.component';
import { BillingAccountProvider } from '../billing-account/billing-account.provider';
import { BillingCycle } from '../cycles/billing-cycles.cms-model';
import { CycleCardComponent } from '../cycles/cycle-card.component';
import { cycleFlow } from '../cycles/cycle-flow';
import { injectFinishAt } from '../finish-at';
import { formatMessage, refusalText } from './cycle-answer';
import { CycleCheck, CycleStatus } from './cycle-check';
import { InvoicesBillingCycleQueryCmsModel } from './invoices-billing-cycle-query.cms-model';

/**
 * The first and the last page of a change of cycle. It shows the account's cycle and whether that may change now;
 * given `cycleForChange`, it shows the chosen one beside it and sends the change.
 */
@Component({
  selector: 'invoices-billing-cycle-query',
  imports: [
    AccountNameComponent,
    AlertWarningNewComponent,
    BlockFrameComponent,
    CycleCardComponent,
    ModuleTitleComponent,
    StepLostComponent,
  ],
  templateUrl: './invoices-billing-cycle-query.component.html',
  styles: `
    .text-link {
      align-self: start;
      margin-block: -10px;
      padding: 0;
    }

    .message {
      padding-inline: var(--space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoicesBillingCycleQueryComponent {
  protected readonly cms = injectCmsModule(new InvoicesBillingCycleQueryCmsModel());
  protected readonly chosen = this.cms.findCycle(injectPageParam(SharedNavParamKey.cycleForChange));
  protected readonly change = injectChange();
  private readonly flow = injectFlow(cycleFlow);
  protected readonly isLost = !!this.chosen && !this.flow.record();
  private readonly loadAccount = injectScreenAccount(this.chosen && this.flow.record()?.accountId);
  private readonly check = new CycleCheck(this.cms);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly billingAccounts = inject(BillingAccountProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly tellInTurn = injectTellInTurn();
  private readonly openLink = injectOpenLink();
  private readonly close = injectClosePage();
  private readonly finishAt = injectFinishAt(this.flow);

  protected readonly data = blockData(() => this.load(), { onEntry: !this.chosen });
  /** Why the cycle can't change now. */
  protected readonly obstacle = computed(() => {
    const { menssageError1: notAllowed, menssageError2: inProgress, menssageError3: unknown } = this.cms;
    const texts: Record<CycleStatus, string> = { free: '', notAllowed, inProgress, unknown };
    return texts[this.data.value()?.status ?? 'free'];
  });

  protected async navigationChangeCycle(current: BillingCycle): Promise<void> {
    const { cms } = this;
    const question = {
      title: cms.literalTitlePopUpSeveralAccount,
      message: cms.literalDescriptionPopUpSeveralAccount,
      yes: cms.literalOkButton,
      no: cms.literalCancelButton,
    };
    if (this.check.hasSeveralAccounts() && !(await this.alerts.ask(question))) return;
    if (this.beginFlowIfFree())
      await this.openLink(cms.linkChange, give(SharedNavParamKey.actuallityCycleForChange, current.id));
  }

  protected async navigationDetailsCycle({ id }: BillingCycle): Promise<void> {
    await this.openLink(
      this.cms.linkDetails,
      give(SharedNavParamKey.selectedCycleForDetails, id),
      give(SharedNavParamKey.cycleInTransit, !this.beginFlowIfFree()),
    );
  }

  /** After a failure too the flow is over: only a new check can tell what became of the request. */
  protected async invokeChangeCycle(accountId: string, { id }: BillingCycle): Promise<void> {
    if (this.change.locked()) return;
    const { cms } = this;
    await this.change.run({
      send: () => this.billingAccounts.changeInvoiceCycle(this.customerView.getCustomerId(), accountId, id),
      waitText: cms.literalLoading,
      done: (answer) => ({ title: cms.literalTitleRequestOk, message: formatMessage(cms.alertOk, answer) }),
      failed: (_code, failure) => ({
        title: cms.literalTitleRequestKo,
        message: refusalText(failure) || cms.literalGenericErrorWS,
      }),
    });
    await this.finishAt(cms.linkFacturasDashBoard);
  }

  private async load() {
    const account = await this.loadAccount();
    const current = this.cms.findCycle(account.customerBillingCycleSpecification.name);
    if (!current) {
      const notice = { title: this.cms.literalErrorTitle, message: this.cms.literalError };
      void this.tellInTurn({ kind: 'error', ...notice }, this.close);
      throw new Error('unknown billing cycle');
    }
    const status = this.chosen ? undefined : await this.check.getCycleStatus(account);
    return { accountId: account.id, current, status };
  }

  private beginFlowIfFree(): boolean {
    const checked = this.data.value();
    if (checked?.status !== 'free') return false;
    this.flow.begin({ accountId: checked.accountId });
    return true;
  }
}
