import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { formatAmount } from '@app/shell/format/amount.pipe';
import { replaceCmsParams } from '@app/shell/format/texts';
import { repairAmountParam, replacementAmountParam } from '../device-params';
import { MoreInfoFranchisesCmsModel } from './more-info-franchises.cms-model';

/** The editors' text about an insurance, with the franchises of the chosen offer in it. */
@Component({
  selector: 'more-info-franchises',
  imports: [ModuleBodyHtmlComponent, ModuleTitleComponent],
  template: `
    <section class="card stack">
      <module-title [title]="cms.title" />
      <module-body-html [htmlBody]="htmlBody" />
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MoreInfoFranchisesComponent {
  protected readonly cms = injectCmsModule(new MoreInfoFranchisesCmsModel());
  protected readonly htmlBody = replaceCmsParams(this.cms.htmlBody, {
    $repairAmount: this.transformAmount(injectPageParam(repairAmountParam)),
    $replacementAmount: this.transformAmount(injectPageParam(replacementAmountParam)),
  });

  private transformAmount(amount?: string): string {
    return amount ? formatAmount(amount) : this.cms.defaultAmount;
  }
}
