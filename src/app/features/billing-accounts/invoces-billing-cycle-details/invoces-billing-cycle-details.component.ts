import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { JsonRecord } from '@app/shell/json/read-json';
import { give } from '@app/shell/navigation/nav-param';
import { BillingCycleId, SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { BillingCyclesCmsModel } from '../cycles/billing-cycles.cms-model';
import { CycleCardComponent } from '../cycles/cycle-card.component';

class InvoicesBillingCycleDetailsCmsModel extends BillingCyclesCmsModel {
  paragraph1 = '';
  buttonText = '';
  menssageErrorLoadView = '';
  linkChange = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkChange = this.links.findByCid(json['linkCidChange']);
  }
}

/** The cycle given as `selectedCycleForDetails`, and the way to another one unless `cycleInTransit` bars it. */
@Component({
  selector: 'invoces-billing-cycle-details',
  imports: [CycleCardComponent, StepLostComponent],
  template: `
    @if (cycle) {
      <app-cycle-card [cycle]="cycle" [legend]="cms.imgLegend">
        @if (!hasCycleInTransit) {
          <p>{{ cms.paragraph1 }}</p>
          <button class="button" type="button" (click)="navigationChangeCycle(cycle.id)">{{ cms.buttonText }}</button>
        }
      </app-cycle-card>
    } @else {
      <app-step-lost [text]="cms.menssageErrorLoadView" />
    }
  `,
  styles: `
    p {
      padding-top: var(--space-m);
      border-top: 1px solid var(--line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvocesBillingCycleDetailsComponent {
  protected readonly cms = injectCmsModule(new InvoicesBillingCycleDetailsCmsModel());
  protected readonly cycle = this.cms.findCycle(injectPageParam(SharedNavParamKey.selectedCycleForDetails));
  protected readonly hasCycleInTransit = injectPageParam(SharedNavParamKey.cycleInTransit);
  private readonly openLink = injectOpenLink();

  protected navigationChangeCycle(current: BillingCycleId): void {
    void this.openLink(this.cms.linkChange, give(SharedNavParamKey.actuallityCycleForChange, current));
  }
}
