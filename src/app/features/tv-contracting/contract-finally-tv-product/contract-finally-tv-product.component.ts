import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule, injectPage, onPageEntered } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { ButtonDownloadAppComponent } from '@app/device/version/button-download-app/button-download-app.component';
import { ResultPanelComponent } from '@app/shell/result/result-panel.component';
import { ContractFinallyTvModuleCmsModel } from './contract-finally-tv-module.cms-model';

/** After contracting the brand's television: how to start watching it. */
@Component({
  selector: 'contract-finally-tv-product',
  imports: [ButtonDownloadAppComponent, ModuleBodyHtmlComponent, ModuleImageComponent, ResultPanelComponent],
  template: `
    <app-result-panel kind="success" [heading]="cms.titleTvFinally">
      @if (cms.textInfo) {
        <p class="info">{{ cms.textInfo }}</p>
      }
      <module-body-html [htmlBody]="cms.htmlBody" />
      <button-download-app
        slot="actions"
        [textButton]="cms.textBtnDownLoad"
        [cmsLinkAndroidHms]="cms.cmsLinkAndroidHms"
        [cmsLinkAndroidGms]="cms.cmsLinkAndroidGms"
        [cmsLinkIos]="cms.cmsLinkIos"
      />
    </app-result-panel>
    @if (cms.cmsImageBottom.url) {
      <module-image [src]="cms.cmsImageBottom.url" [alternativeText]="cms.cmsImageBottom.alternativeText" />
    }
    <module-body-html class="soft" [htmlBody]="cms.textBottomButton" />
  `,
  styles: `
    .info {
      margin: var(--space-s) 0 var(--space-m);
      padding: var(--space-m);
      border-radius: var(--radius-m);
      background: var(--paper);
      color: var(--ink);
      font-weight: 700;
    }

    .soft {
      font-size: var(--text-s);
      text-align: center;
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractFinallyTvProductComponent {
  protected readonly cms = injectCmsModule(new ContractFinallyTvModuleCmsModel());

  constructor() {
    const navigation = inject(NavigationProvider);
    const { stack } = injectPage();
    // Not before the entry: until then the active page is still the wizard's last.
    if (this.cms.changeBackPressed)
      onPageEntered(() => void navigation.removeAllPageExceptDashboardAndPageActive(stack));
  }
}
