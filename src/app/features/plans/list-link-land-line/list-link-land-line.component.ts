import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { AgreementProvider } from '@app/domain/agreements/agreement.provider';
import { ListLinkLandLineCmsModel } from './list-link-land-line.cms-model';

/** How the customer view writes ADSL. */
const ADSL = 'FU';

/** What a landline's customer might add: television, fibre, a mobile. Each link comes when it is known to apply. */
@Component({
  selector: 'list-link-land-line',
  imports: [CmsPillComponent, ModuleTitleComponent],
  template: `
    @if (links().length) {
      <section class="card rows">
        <module-title [title]="cms.title" />
        @for (link of links(); track link) {
          <module-link [cmsModuleInput]="link" />
        }
      </section>
    }
  `,
  styles: `
    .card {
      padding-block: var(--space-s);
    }

    module-title:not(:empty) {
      display: block;
      margin: 12px 0 var(--space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListLinkLandLine {
  protected readonly cms = injectCmsModule(new ListLinkLandLineCmsModel());
  private readonly line = injectLine();
  private readonly agreements = inject(AgreementProvider);
  private readonly customerView = inject(CustomerViewProvider);

  private readonly isFree = blockData(async () => {
    if (!this.line) return false;
    // A line without agreements may be answered with a failure.
    const answer = await this.agreements.getData(this.line.phoneNumber, this.line.profile).catch(() => undefined);
    return !answer?.Agreement.getAllAgreements().length;
  });
  private readonly customer = blockData(async () => {
    await this.customerView.getData();
    return {
      hasAdsl: !!this.line && this.customerView.getPacketTechnologyByService(this.line.service) === ADSL,
      lacksMobile: !this.customerView.getAppMobileLineServices().length,
    };
  });

  protected readonly links = computed(() =>
    [
      ...(this.isFree.value() ? [this.cms.cmsLinkTv] : []),
      ...(this.customer.value()?.hasAdsl ? [this.cms.cmsLinkAdsl] : []),
      ...(this.customer.value()?.lacksMobile ? [this.cms.cmsLinkMovil] : []),
    ].filter(({ url }) => url),
  );
}
