import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { JsonRecord } from '@app/shell/json/read-json';
import { give } from '@app/shell/navigation/nav-param';
import { BillingCycleId, SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { TabsComponent } from '@app/shell/tabs/tabs.component';
import { BillingCyclesCmsModel } from '../cycles/billing-cycles.cms-model';
import { CycleCardComponent } from '../cycles/cycle-card.component';

class InvoicesBillingCycleChangeCmsModel extends BillingCyclesCmsModel {
  /** Stands before the name of the cycle. */
  buttonText = '';
  addTextCycleTitleActually = '';
  linkQueryResumen = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkQueryResumen = this.links.findByCid(json['linkCidQueryResumen']);
  }
}

/** The four cycles, to choose another than the one given as `actuallityCycleForChange`. */
@Component({
  selector: 'invoces-billing-cycle-change',
  imports: [CycleCardComponent, StepLostComponent, TabsComponent],
  template: `
    @if (shown(); as cycle) {
      @let isCurrent = cycle.id === currentCycle;
      <div class="stack">
        <app-tabs aria-label="Ciclos de facturación" [tabs]="tabs" [(selected)]="selected" />
        <app-cycle-card
          role="tabpanel"
          [attr.aria-label]="cycle.title"
          [cycle]="cycle"
          [mark]="isCurrent ? cms.addTextCycleTitleActually : ''"
          [legend]="cms.imgLegend"
        >
          @if (!isCurrent) {
            <button class="button" type="button" (click)="navigationChangeToQueryCycle(cycle.id)">
              {{ cms.buttonText }} {{ cycle.title }}
            </button>
          }
        </app-cycle-card>
      </div>
    } @else {
      <app-step-lost />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvocesBillingCycleChangeComponent {
  protected readonly cms = injectCmsModule(new InvoicesBillingCycleChangeCmsModel());
  protected readonly currentCycle = injectPageParam(SharedNavParamKey.actuallityCycleForChange);
  protected readonly tabs = this.cms.cycles.map(({ id, title }) => ({ type: id, text: title }));
  protected readonly selected = signal(this.currentCycle);
  protected readonly shown = computed(() => this.cms.findCycle(this.selected()));
  private readonly openLink = injectOpenLink();

  protected navigationChangeToQueryCycle(cycle: BillingCycleId): void {
    void this.openLink(this.cms.linkQueryResumen, give(SharedNavParamKey.cycleForChange, cycle));
  }
}
