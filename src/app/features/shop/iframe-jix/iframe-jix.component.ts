import { ChangeDetectionStrategy, Component, OnInit, inject, signal } from '@angular/core';
import { injectCmsModule, injectIsAway } from '@app/cms/block/block';
import { injectReading } from '@app/cms/block/reading';
import { injectTellInTurn } from '@app/cms/block/turn';
import { WebFrameComponent } from '@app/cms/frame/web-frame.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { openExternallyLater } from '@app/shell/native/system-browser';
import { LogadoUnicoProvider } from '@app/signin/tokens/logado-unico.provider';
import { IframeJixCmsModel } from './iframe-jix.cms-model';

/** No address that may be opened: a tab that waits for one closes, and a frame says that there is nothing. */
const NOWHERE = 'about:blank';

/** The online shop with the customer signed in, in a frame or in the browser. */
@Component({
  selector: 'iframe-jix',
  imports: [WebFrameComponent],
  template: `
    @if (!cms.isIframe) {
      <section class="card">
        <p>{{ cms.literalNoIframe }}</p>
        <button class="button" type="button" (click)="generateTokenAppJix()">{{ cms.buttonNoIframe }}</button>
      </section>
    } @else if (iframeJixUrl(); as address) {
      <web-frame name="iframeJix" [address]="address" [loadingText]="cms.literalSpinner" [stepsBack]="true" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
    }

    p {
      margin: 0 0 var(--space-l);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IframeJixComponent implements OnInit {
  protected readonly cms = injectCmsModule(new IframeJixCmsModel());
  protected readonly iframeJixUrl = signal('');

  private readonly closePage = injectClosePage();
  private readonly customer = inject(CustomerViewProvider);
  private readonly tokens = inject(LogadoUnicoProvider);
  private readonly duringReading = injectReading();
  private readonly tellInTurn = injectTellInTurn();
  private readonly isAway = injectIsAway();
  private readonly analytics = inject(Analytics);
  private readonly logs = inject(LogsProvider);

  ngOnInit(): void {
    if (this.cms.isIframe) void this.generateTokenAppJix();
  }

  protected async generateTokenAppJix(): Promise<void> {
    const open = this.cms.isIframe ? (address: string) => this.iframeJixUrl.set(address) : this.openInBrowser();
    try {
      const address = await this.duringReading(this.getSignedInAddress(), this.cms.literalSpinner);
      open(this.cms.isIframe || !this.isAway() ? address : NOWHERE);
    } catch {
      this.logs.errorLog('IframeJixComponent', 'address of the shop KO');
      open(NOWHERE);
      await this.presentError();
    }
  }

  /** Each visit takes a new token: one works only once. */
  private async getSignedInAddress(): Promise<string> {
    await this.customer.getData();
    const { documentId, documentType } = this.customer.getCustomerPersonalData();
    const token = await this.tokens.postData(documentId, documentType);
    return this.tokens.getData(documentId, token, this.cms.urlGoto, this.cms.urlGotoOnFail);
  }

  private openInBrowser(): (address: string) => void {
    this.cms.linkExternal.eventAnalytic.sendEvent(this.analytics);
    return openExternallyLater();
  }

  /** A page that was to show only the shop closes with the notice. */
  private async presentError(): Promise<void> {
    const { isIframe, literalTitleError: title, literalMicroError: message } = this.cms;
    await this.tellInTurn({ kind: 'error', title, message }, isIframe ? this.closePage : undefined);
  }
}
