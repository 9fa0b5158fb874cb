/*
 * Shows a description that the previous page handed over as a page parameter, cleaned as HTML
 * before it is displayed. If nothing is left to show, the page says that the step was lost.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { cleanHtml } from '@app/shell/format/clean-html.pipe';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

/** The long description of the consent that the customer asked about. */
@Component({
  selector: 'policy-more-info',
  imports: [ModuleBodyHtmlComponent, StepLostComponent],
  template: `
    @if (description) {
      <module-body-html class="card" [htmlBody]="description" />
    } @else {
      <app-step-lost />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PolicyMoreInfoComponent {
  /**
   * Read once, when the page is created. A missing parameter and an empty text are treated alike
   * by the template.
   */
  protected readonly description = cleanHtml(injectPageParam(SharedNavParamKey.moreInfoPolicyPrivacy));
}
