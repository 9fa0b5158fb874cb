import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { WebFrameComponent } from '@app/cms/frame/web-frame.component';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';

class IframeInvoiceCmsModel extends CmsModuleModel {
  urlIframe = '';
}

/** The help on bills, which is a site of its own. The back button steps through its pages first. */
@Component({
  selector: 'iframe-invoice',
  imports: [WebFrameComponent],
  template: `<web-frame name="iframeHelp" [address]="cms.urlIframe" [stepsBack]="true" />`,
  styles: `
    :host {
      display: flex;
      flex: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IframeInvoiceComponent {
  protected readonly cms = injectCmsModule(new IframeInvoiceCmsModel());
}
