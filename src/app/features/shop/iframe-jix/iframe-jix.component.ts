import { ChangeDetectionStrategy, Component, DestroyRef, ElementRef, OnInit, inject, signal } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { WebFrameComponent } from '@app/cms/frame/web-frame.component';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { openExternallyLater } from '@app/shell/native/system-browser';
import { pagesOf } from '@app/shell/navigation/page-stack';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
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

  private readonly page = injectPage();
  private readonly customer = inject(CustomerViewProvider);
  private readonly tokens = inject(LogadoUnicoProvider);
  private readonly loading = inject(LoadingProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly analytics = inject(Analytics);
  private readonly logs = inject(LogsProvider);
  private readonly destroyRef = inject(DestroyRef);
  private readonly host: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngOnInit(): void {
    if (this.cms.isIframe) void this.generateTokenAppJix();
  }

  protected async generateTokenAppJix(): Promise<void> {
    const open = this.cms.isIframe ? (address: string) => this.iframeJixUrl.set(address) : this.openInBrowser();
    const spinner = this.loading.createAndPresentLoadingSpinner(this.cms.literalSpinner);
    const endWait = this.destroyRef.onDestroy(() => this.loading.dismissLoadingSpinner(spinner));
    try {
      open(await this.getSignedInAddress());
    } catch {
      this.logs.errorLog('IframeJixComponent', 'address of the shop KO');
      open(NOWHERE);
      this.presentError();
    }
    this.loading.dismissLoadingSpinner(spinner);
    endWait();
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
  private presentError(): void {
    if (this.destroyRef.destroyed) return;
    const { isIframe, literalTitleError, literalMicroError } = this.cms;
    const closePage = () => void this.closePage();
    this.alerts.presentError(literalTitleError, literalMicroError, isIframe ? closePage : undefined);
  }

  /** Above it there may be the page of a message by now, which stays. */
  private async closePage(): Promise<void> {
    const { stack } = this.page;
    const covered = (await pagesOf(stack)).slice(0, -1).find(({ element }) => element?.contains(this.host));
    if (covered) await this.navigation.removeViewPrevious(stack, covered);
    else await this.navigation.returnPreviousView(stack);
  }
}
