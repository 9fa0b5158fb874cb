import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { LinkByConditionCmsModel, LinkCondition } from './link-by-condition.cms-model';

/**
 * A link for customers with certain lines. Within another block's view it reads the keys of that block's module.
 */
@Component({
  selector: 'link-by-condition',
  imports: [CmsPillComponent],
  template: `
    @if (link(); as link) {
      <module-link [class.card]="cms.margin" [cmsModuleInput]="link" />
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkByConditionComponent {
  protected readonly cms = injectCmsModule(new LinkByConditionCmsModel());
  private readonly customer = inject(CustomerViewProvider);
  private readonly logs = inject(LogsProvider);
  protected readonly link = blockData(() => this.findLink()).value;

  private async findLink(): Promise<CmsLinkModel | undefined> {
    try {
      await this.customer.getData();
      return this.chooseLink();
    } catch {
      this.logs.warningLog('LinkByConditionComponent', 'getCustomerViewData KO');
      return undefined;
    }
  }

  private chooseLink(): CmsLinkModel | undefined {
    const { condition, cmsLink, cmsLinkNoCondition } = this.cms;
    const hasMobiles = this.customer.getAllTelephoneNumbersMobiles().length > 0;
    const hasLandlines = this.customer.getAllTelephoneNumbersLands().length > 0;
    if (condition === LinkCondition.USER_WITH_MOBILE) return hasMobiles ? cmsLink : undefined;
    if (condition !== LinkCondition.USER_WITH_FIXED) return undefined;
    const hasNoFixed = this.customer.isStandAloneMobile() || (!hasMobiles && !hasLandlines);
    return hasNoFixed ? cmsLinkNoCondition : cmsLink;
  }
}
