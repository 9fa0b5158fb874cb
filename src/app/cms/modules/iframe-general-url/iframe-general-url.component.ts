import { ChangeDetectionStrategy, Component } from '@angular/core';
import { environment } from '@env';
import { injectCmsModule } from '../../block/block';
import { HTML_DOCUMENT, WebFrameComponent } from '../../frame/web-frame.component';
import { styleEventsCalendar } from './events-calendar-style';
import { IframeGeneralUrlCmsModel } from './iframe-general-url.cms-model';

/** A web page, or a small document that the editor wrote, in a frame. */
@Component({
  selector: 'iframe-general-url',
  imports: [WebFrameComponent],
  template: `<web-frame
    name="iframeGeneralUrl"
    [address]="iframeGeneralUrl"
    [loadingText]="cms.spinnerLoadingTittle"
    (loaded)="changeStyle($event)"
  />`,
  styles: `
    :host {
      display: flex;
      flex: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IframeGeneralUrlComponent {
  protected readonly cms = injectCmsModule(new IframeGeneralUrlCmsModel());
  protected readonly iframeGeneralUrl = this.getIframeUrl();

  protected changeStyle(frame: HTMLIFrameElement): void {
    if (this.cms.changeStyle && !environment.env.browserMode) styleEventsCalendar(frame);
  }

  private getIframeUrl(): string {
    if (this.cms.useScriptsForIframe !== 'YES') return this.cms.urlIframe;
    return HTML_DOCUMENT + encodeURI(this.cms.htmlBody).replaceAll('#', '%23');
  }
}
