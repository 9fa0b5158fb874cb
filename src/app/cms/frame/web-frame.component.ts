import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  OnInit,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { environment } from '@env';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { SafePipe } from '@app/shell/format/safe.pipe';
import { toFrameAddress } from '@app/shell/native/system-browser';
import { BrowserHistory } from '@app/shell/navigation/browser-history';
import { LoadingProvider, LoadingSpinner } from '@app/shell/overlays/loading.provider';
import { SessionState } from '@app/shell/session/session-state';
import { injectPage, onPage, onPageEntered } from '../block/block';
import { NavigationProvider } from '../navigation/navigation.provider';

/** The address of a document that is its own text. It has no origin, so its scripts cannot reach the app. */
export const HTML_DOCUMENT = 'data:text/html;charset=utf-8,';

/**
 * Another site's page within one of ours, as high as what is left of the screen. With `stepsBack`, the back
 * button steps through the documents that the customer opened in it, and leaves our page from the first one.
 */
@Component({
  selector: 'web-frame',
  imports: [SafePipe],
  template: `
    @if (source()) {
      <iframe
        #frame
        [id]="name()"
        [name]="name()"
        [title]="page.cmsPage()?.title || 'Página web'"
        [src]="source() | safe: 'resourceUrl'"
        allowfullscreen
        allow="payment *; publickey-credentials-get *"
        (load)="onLoad(frame)"
      ></iframe>
      @if (isLate()) {
        <p class="card" role="status">Si sigue en blanco, sal y vuelve a entrar.</p>
      }
    } @else {
      <p class="card" role="alert">No hemos podido abrir esta página.</p>
    }
  `,
  styleUrl: './web-frame.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WebFrameComponent implements OnInit {
  readonly name = input.required<string>();
  readonly address = input.required<string>();
  readonly loadingText = input('');
  readonly stepsBack = input(false);
  /** A document is there, the first one or a later one. */
  readonly loaded = output<HTMLIFrameElement>();

  protected readonly page = injectPage();
  private readonly navigation = inject(NavigationProvider);
  private readonly loading = inject(LoadingProvider);
  private readonly session = inject(SessionState);
  private readonly browserHistory = inject(BrowserHistory);
  private readonly host: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly source = computed(() => {
    const address = this.address();
    return address.startsWith(HTML_DOCUMENT) ? address : address && toFrameAddress(address);
  });
  private spinner?: LoadingSpinner;
  /** The spinner has had its time, and the first document isn't there. */
  protected readonly isLate = signal(false);
  private readonly patience = setTimeout(() => this.isLate.set(true), environment.loadingSpinnerDefaultTimeout);
  private takesBackSteps = false;

  constructor() {
    onBusEvent(AppEvents.onBackButtonPressedInPageWithIframe, (page: HTMLElement) => {
      if (this.takesBackSteps && page.contains(this.host)) history.back();
    });
    // The end of another frame, on a page above this one, has switched it off.
    onPageEntered(() => this.takesBackSteps && this.takeBackSteps());
    onPage('leaving', () => this.loading.dismissLoadingSpinner(this.spinner));
    const onPopState = () => void this.leavePage();
    if (!environment.env.browserMode) window.addEventListener('popstate', onPopState);
    inject(DestroyRef).onDestroy(() => {
      window.removeEventListener('popstate', onPopState);
      if (this.takesBackSteps) NavigationProvider.iframeCustomNavigationActive = false;
      clearTimeout(this.patience);
      this.loading.dismissLoadingSpinner(this.spinner);
    });
  }

  ngOnInit(): void {
    if (this.source() && this.page.isOnTop)
      this.spinner = this.loading.createAndPresentLoadingSpinner(this.loadingText());
  }

  protected onLoad(frame: HTMLIFrameElement): void {
    // The browser also reports the empty document that stands there before the first one.
    if (!frame.getAttribute('src')) return;
    this.loading.dismissLoadingSpinner(this.spinner);
    clearTimeout(this.patience);
    this.isLate.set(false);
    if (environment.env.browserMode) this.browserHistory.noteFrame(frame);
    if (this.stepsBack()) this.takeBackSteps();
    this.loaded.emit(frame);
  }

  /**
   * The browser keeps one history for the app and its frames, and steps back through the frame's entries first.
   * The next one is the page's own. On a phone pages have none, so the frame adds one.
   */
  private takeBackSteps(): void {
    if (!this.takesBackSteps && !environment.env.browserMode) history.pushState(history.state, '');
    this.takesBackSteps = true;
    // By this mark the back button tells our page from one whose frame takes no steps.
    this.host.toggleAttribute('data-steps-back', true);
    NavigationProvider.iframeCustomNavigationActive = true;
  }

  private async leavePage(): Promise<void> {
    const shown = await this.page.stack.getActive();
    if (!this.takesBackSteps || !shown?.element?.contains(this.host)) return;
    NavigationProvider.iframeCustomNavigationActive = false;
    await this.navigation.onNavBarBackPressed(this.page.stack, this.session.signedIn());
  }
}
