import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { injectCmsModule, injectIsAway, onPageEntered } from '@app/cms/block/block';
import { injectReading } from '@app/cms/block/reading';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectLine } from '@app/customer/active-line/block-line';
import { give } from '@app/shell/navigation/nav-param';
import { checkVersionProvider } from '@app/device/version/check-version.provider';
import { environment } from '@env';
import { RouterLineComponent } from '../../pieces/router-line.component';
import { NodrevoSession } from '../plugin/nodrevo-session';
import { injectIsPlatformIn, nodrevoAvailableParam, tryConnectParam } from '../router-pages';
import { LocationNotice } from './location-notice';
import { RouterCheck } from './router-check';
import { RouterManagementCmsModel } from './router-management.cms-model';

/** The entry to the router at home. At each entry of its page it logs in, or leads to where the customer can go on. */
@Component({
  selector: 'router-management',
  imports: [ModuleImageComponent, ModuleTitleComponent, RouterLineComponent],
  template: `
    <router-line [label]="cms.literalInternet" [image]="cms.imgIconFijoMagenta.url" />
    <section class="card stack">
      <module-title [title]="cms.literalMyRouter" />
      @if (imgInfo) {
        <button class="store" type="button" (click)="version.goToMarket()">
          <img
            [src]="cms.imgRouterNotAvailable.url"
            [alt]="cms.imgRouterNotAvailable.alternativeText || 'Descarga la app'"
          />
        </button>
      } @else if (router(); as router) {
        <p>
          <b>{{ cms.literalNodrevo }}</b>&ngsp;<span class="soft">{{ router.name }}</span>
        </p>
        <module-image class="wide" [src]="router.image?.url" />
      } @else {
        <p class="soft">Todavía no has conectado con tu router.</p>
        <module-image class="wide" [src]="cms.iconRouterDefault.url" />
        @if (isChecked()) {
          <button class="button" type="button" (click)="routerInfo()">Conectar</button>
        }
      }
    </section>
  `,
  styleUrl: '../../pieces/router-cards.css',
  styles: `
    module-image {
      --picture-ratio: 16 / 9;

      width: min(320px, 100%);
      margin-inline: auto;
    }

    .store {
      border-radius: var(--radius-m);
    }

    .store img {
      width: min(320px, 100%);
      aspect-ratio: auto 16 / 11;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RouterManagementComponent {
  protected readonly cms = injectCmsModule(new RouterManagementCmsModel());
  private readonly line = injectLine();
  private readonly check = inject(RouterCheck);
  private readonly session = inject(NodrevoSession);
  private readonly location = inject(LocationNotice);
  private readonly platform = inject(Platform);
  private readonly navigation = inject(NavigationProvider);
  private readonly duringReading = injectReading();
  protected readonly version = inject(checkVersionProvider);
  private readonly isPlatformIn = injectIsPlatformIn();
  private readonly openLink = injectOpenLink();
  private readonly close = injectClosePage();
  private readonly isAway = injectIsAway();
  private latestCheck = 0;
  private isAtLogin = false;

  /** A browser can't reach the router: it shows where to get the app. */
  protected readonly imgInfo = environment.env.browserMode && !environment.env.mockNodrevo;
  /** Who is still here after a check, such as by closing the notice, may start another. */
  protected readonly isChecked = signal(false);
  protected readonly router = signal<{ name: string; image?: CmsImageModel } | undefined>(undefined);

  constructor() {
    this.session.loadRouterImages(this.cms);
    if (this.imgInfo) return;
    if (this.platform.is('ios') && this.isPlatformIn(this.cms.platformsActive)) this.location.requestLocation();
    onPageEntered(() => void this.routerInfo());
  }

  protected async routerInfo(): Promise<void> {
    const hasLoggedIn = this.navigation.readSharedNavParams<boolean>(tryConnectParam, true);
    // Whoever turns back at the login page would only be sent there again.
    if (this.isAtLogin && !hasLoggedIn) return this.close();
    this.isAtLogin = false;

    if (!this.check.isNodrevo(this.line?.phoneNumber ?? '', this.cms)) return this.linkRouterNotCompatible(false);
    if (this.hasPlatformsNotActive()) return this.linkRouterNotCompatible(true);

    const check = ++this.latestCheck;
    const verdict = await this.duringReading(this.check.connect(this.cms), this.cms.literalSpinnerLoading);
    this.isChecked.set(true);
    const needsNotice =
      verdict === 'needsPassword' && this.platform.is('android') && (await this.location.isLocationMissing());
    if (this.isAway() || check !== this.latestCheck || verdict === 'noNews') return;

    if (typeof verdict === 'object')
      return this.router.set({ name: verdict.routerName, image: this.session.switchImage() });
    this.router.set(undefined);
    if (verdict === 'unmanageable') return this.linkRouterNotCompatible(false);
    if (needsNotice) return this.location.openModal(this.cms, () => void this.linkRouterNodrevo());
    return this.linkRouterNodrevo();
  }

  private hasPlatformsNotActive(): boolean {
    return this.isPlatformIn('ios,android') && !this.isPlatformIn(this.cms.platformsActive);
  }

  private async linkRouterNodrevo(): Promise<void> {
    if (!this.isAway()) this.isAtLogin = await this.openLink(this.cms.linkRouterNodrevo);
  }

  private async linkRouterNotCompatible(isRouterAccepted: boolean): Promise<void> {
    await this.openLink(this.cms.linkRouterDiagnosis, give(nodrevoAvailableParam, isRouterAccepted));
  }
}
