/*
 * Turns the customer's billing account ids into radio choices and passes a pick on to the rest of
 * the dashboard. The ids are read once at creation and again after loading; the choices and the
 * chosen one derive from the resulting value. FormerAccount holds the pick beyond this component's
 * life. A pick goes through emitEvent, where the order of storing, cancelling and publishing
 * matters.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { ChoicesComponent } from '@app/shell/form/choices.component';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { FormerAccount } from './former-account';

/** Lets a former customer choose the billing account whose invoices the app shows. */
@Component({
  selector: 'baja-dashboard-selector',
  imports: [BlockFrameComponent, ChoicesComponent, ModuleTitleComponent],
  template: `
    <app-block-frame [data]="accounts" emptyText="No tienes cuentas de facturación.">
      <div class="card">
        <module-title [title]="cms.title" />
        <app-choices [legend]="cms.title" [choices]="choices()" [value]="chosen()" (valueChange)="emitEvent($event)" />
      </div>
    </app-block-frame>
  `,
  styles: `
    .card {
      display: grid;
      gap: var(--space-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BajaDashboardSelector {
  protected readonly cms = injectCmsModule(new CmsModuleModel());
  private readonly customerView = inject(CustomerViewProvider);
  private readonly account = inject(FormerAccount);
  private readonly http = inject(HttpDefaultClientProvider);
  private readonly bus = inject(EventBus);
  private readonly logs = inject(LogsProvider);

  /**
   * Has to stand above accounts, whose initialiser reads it: fields are set in the order of their
   * declaration.
   */
  private readonly knownIds = this.customerView.getBillingAccountsId();
  /**
   * Ids from before the load are handed over as known. An empty list is handed over as undefined,
   * so it doesn't pass for an answer.
   */
  protected readonly accounts = blockData(() => this.getCustomerViewData(), {
    isEmpty: (ids) => !ids.length,
    known: this.knownIds.length ? this.knownIds : undefined,
  });
  protected readonly choices = computed(() => (this.accounts.value() ?? []).map((id) => ({ value: id, label: id })));
  /** The first account until the customer chooses another one, which outlasts a redrawn dashboard. */
  protected readonly chosen = linkedSignal({ source: this.accounts.value, computation: () => this.account.id() });

  /** What is still asked for is about the account shown before. */
  protected emitEvent(id: string): void {
    // Overrides the linked value at once. When a new list makes it compute again, FormerAccount
    // gives the same id, provided that the list still has it.
    this.chosen.set(id);
    // Stored before the event goes out, so that a listener asking FormerAccount for the id gets
    // the new one.
    this.account.choose(id);
    // Comes before the event: the other way round, requests that listeners start for the new
    // account could be cancelled with the old ones.
    this.http.cancelAllPendingHttpSubscriptions();
    this.bus.publish(AppEvents.refreshDashboardBaja, id);
  }

  private async getCustomerViewData(): Promise<string[]> {
    try {
      await this.customerView.getData();
    } catch (failure) {
      this.logs.warningLog('BajaDashboardSelector', 'getCustomerViewData KO');
      // Thrown on after logging, so that a failed load isn't taken for a customer without
      // accounts.
      throw failure;
    }
    return this.customerView.getBillingAccountsId();
  }
}
