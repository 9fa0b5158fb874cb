import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';
import { MenuController } from '@ionic/angular/menu-controller';
import { CmsPageId } from '@app/cms/cms-page-id';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { NetworkInfoProvider } from '@app/device/network/network-info.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { DocumentFieldComponent } from '@app/shell/form/document-field.component';
import { FieldComponent } from '@app/shell/form/field.component';
import { FormMessageComponent } from '@app/shell/form/form-message.component';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import {
  normaliseDocument,
  validateCif,
  validateNie,
  validateNif,
  validateNifNieCif,
} from '@app/shell/format/documents';
import { isValidPhoneNumber } from '@app/shell/format/phones';
import { PageAddress } from '@app/shell/navigation/page-address';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { isBesideApp } from '@app/shell/overlays/focus-memory';
import { ToastProvider } from '@app/shell/overlays/toast.provider';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LoginErrorCode, LoginRootModel } from '../identity/login-root.model';
import { LoginStorageProvider } from '../login-data/login-storage.provider';
import { decodePassword, encodePassword } from '../login-data/password-encoding';
import { LoginProvider } from '../login.provider';
import { Maintenance } from '../maintenance';
import { NetworkNotice } from '../network-notice';
import { LoginSession } from '../session/login-session';
import { hideSplashScreen } from '../splash-screen';
import { StartRecords } from '../start-records.provider';
import { LoginNotices } from './login-notices.provider';
import { LoginPagePrvider } from './login-page.provider';
import { RejectedDocuments } from './rejected-documents';

/** What keeps the customer from signing in, and which fields it is about. */
interface Problem {
  message: string;
  userId?: boolean;
  password?: boolean;
}

const COOKIES_BLOCKED =
  'Tu navegador bloquea las cookies, y sin ellas no podemos abrir tu sesión. Permítelas, recarga la página y vuelve a entrar.';

/** Where customers sign in with their document and password. */
@Component({
  selector: 'page-login',
  imports: [DocumentFieldComponent, FieldComponent, FormMessageComponent, IconButtonComponent, SwitchComponent],
  templateUrl: './login.page.html',
  styleUrl: './login.page.css',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPage {
  private readonly stack = inject(IonNav);
  private readonly menu = inject(MenuController);
  private readonly login = inject(LoginProvider);
  private readonly storage = inject(LoginStorageProvider);
  private readonly pageTexts = inject(LoginPagePrvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly openLink = injectOpenLink();
  private readonly address = inject(PageAddress);
  private readonly network = inject(NetworkInfoProvider);
  private readonly maintenance = inject(Maintenance);
  private readonly alerts = inject(AlertProvider);
  private readonly toasts = inject(ToastProvider);
  private readonly notices = inject(LoginNotices);
  private readonly networkNotice = inject(NetworkNotice);
  private readonly analytics = inject(Analytics);
  private readonly isPhone = inject(AppUtilsProvider).hasAppInDevice();
  private readonly userIdField = viewChild.required<DocumentFieldComponent>('userIdField');
  private readonly passwordField = viewChild.required<FieldComponent>('passwordField');

  protected readonly box = signal(this.pageTexts.builtInBox);
  protected readonly subtitle = computed(() => this.config.getConfigModel().literalLoginLogoSubtitle);
  protected readonly ownLogo = 'assets/imgs/logo_brivona_blanco.png';
  protected readonly logo = linkedSignal(() => this.config.getConfigModel().imageLogoBrivonaWhite.url || this.ownLogo);
  protected readonly userId = signal('');
  protected readonly password = signal('');
  protected readonly isPasswordStored = signal(false);
  protected readonly loginBoxPassportMode = signal(false);
  protected readonly session = inject(LoginSession);
  protected readonly enableAutologin = signal(this.session.remembers ?? true);
  protected readonly authenticatingUser = signal(false);
  protected readonly problem = signal<Problem | undefined>(undefined);
  private readonly rejected = new RejectedDocuments();
  private isPassportPrefilled = false;
  private firstAddress?: string;
  private prefilled?: Promise<void>;

  constructor() {
    void inject(StartRecords).forgetPrivacyCampaign();
  }

  /** The page stack calls it at every entry. */
  async ionViewWillEnter(): Promise<void> {
    this.clearProblem();
    this.navigation.setCurrentCmsPageId(CmsPageId.LOGIN);
    this.address.title.set(() => '');
    if (this.firstAddress) void this.address.show(this.firstAddress, 0);
    this.firstAddress ??= location.href;
    const newPasswordUserId = this.navigation.readSharedNavParams<string>(SharedNavParamKey.newPasswordUserId, true);
    // The password that was typed before is the forgotten one.
    if (newPasswordUserId) this.password.set('');
    this.prefillUserId(newPasswordUserId);
    this.prefilled = this.prefillFromStorage();
    void hideSplashScreen();
    this.box.set(await this.pageTexts.getLoginPageFromCms());
    if (this.navigation.readSharedNavParams(SharedNavParamKey.weakPassword, true)) this.weakPassword();
    // Without a network there would be no way to say so.
    void Promise.allSettled([this.alerts.preload(), this.toasts.preload()]);
  }

  async ionViewDidEnter(): Promise<void> {
    // On a phone this would bring up the keyboard over half of the page.
    if (this.isPhone) return;
    await this.prefilled;
    if (isBesideApp()) return;
    if (this.userId()) this.passwordField().focus();
    else this.userIdField().focus();
  }

  protected toggleMenu(): void {
    void this.menu.toggle();
  }

  protected clearProblem(): void {
    this.problem.set(undefined);
  }

  protected showPrivacy(): void {
    this.notices.showPrivacy(this.box());
  }

  protected followPrivacyLink(): void {
    void this.openLink(this.box().cmsLinkPrivacyPolicy);
  }

  protected async startLogin(): Promise<void> {
    if (this.authenticatingUser()) return;
    // Another customer has typed over the passport of the one before.
    const document = normaliseDocument(this.userId());
    if (this.isPassportPrefilled && (validateNif(document) || validateNie(document)))
      this.loginBoxPassportMode.set(false);
    this.problem.set(this.findProblem());
    if (this.problem()) return this.focusProblem();
    this.authenticatingUser.set(true);
    try {
      if (await this.maintenance.isOn()) await this.maintenance.showNotice();
      else if (!this.network.getNetworkReachabilityStatus()) this.networkNotice.show();
      else await this.signIn(this.getDocument());
    } finally {
      this.authenticatingUser.set(false);
    }
  }

  /** Follows the way to a new password. */
  protected async newPassword(eventLabel: string): Promise<void> {
    if (!this.network.getNetworkReachabilityStatus()) return this.networkNotice.show();
    this.navigation.writeSharedNavParams(SharedNavParamKey.changePasswordId, this.userId());
    const passport = this.loginBoxPassportMode() ? 'passport' : '';
    this.navigation.writeSharedNavParams(SharedNavParamKey.changePasswordPassport, passport);
    if (await this.openLink(this.box().cmsLinkNewPassowrd)) this.sendEvent(eventLabel, 'inicio');
  }

  private async signIn(document: string): Promise<void> {
    try {
      const password = encodePassword(this.password());
      await this.login.doLoginUser(document, password, this.getLoginIdType(document), this.enableAutologin(), false);
      this.sendEvent('entrar', 'ok');
      await this.navigation.goToHomeOrDeeplinkPage(this.stack);
    } catch (failure) {
      this.explain(LoginRootModel.of(failure).loginError.code, document);
    }
  }

  private explain(code: number, document: string): void {
    this.sendEvent('entrar', `ko_${code}`);
    const { literalErrorMessageBlocklist, literalErrorHupaServer } = this.box();
    if (code === LoginErrorCode.WEAK_PASSWORD) return this.weakPassword();
    if (code === LoginErrorCode.BLOCKED_CUSTOMER && literalErrorMessageBlocklist) {
      this.problem.set({ message: '', userId: true, password: true });
      return this.notices.showBlocked(this.box());
    }
    const isRejected = code === LoginErrorCode.INVALID_CREDENTIALS;
    const unexplained = navigator.cookieEnabled ? literalErrorHupaServer : COOKIES_BLOCKED;
    const message = isRejected ? this.errorPW3Tries(document) : unexplained;
    const isMarked = isRejected || code === LoginErrorCode.BLOCKED_CUSTOMER;
    this.problem.set({ message, userId: isMarked, password: isMarked });
    if (!isRejected) return;
    // What is typed behind it, or in its place, could not be shown.
    if (this.isPasswordStored()) this.password.set('');
    this.passwordField().focus();
  }

  private errorPW3Tries(document: string): string {
    const { loginErrorMessage, literalPW3TriesError, loginNewPassword } = this.box();
    return this.rejected.add(document) ? `${literalPW3TriesError} "${loginNewPassword}"` : loginErrorMessage;
  }

  private weakPassword(): void {
    const { weakPasswordAlertTitle, weakPasswordAlertMess } = this.box();
    this.alerts.presentWarning(weakPasswordAlertTitle, weakPasswordAlertMess, () => this.newPassword('debil'));
  }

  private findProblem(): Problem | undefined {
    const { literalPasswordAndUserIdEmpty, literalPasswordEmpty, literalUserIdNotValid } = this.box();
    const isPassport = this.loginBoxPassportMode();
    if (!this.userId().trim()) {
      if (!this.password()) return { message: literalPasswordAndUserIdEmpty, userId: true, password: true };
      const { literalPassportEmpty, literalUserIdEmpty } = this.box();
      return { message: isPassport ? literalPassportEmpty : literalUserIdEmpty, userId: true };
    }
    if (!this.password()) return { message: literalPasswordEmpty, password: true };
    if (isPassport || validateNifNieCif(this.getDocument())) return undefined;
    return { message: literalUserIdNotValid, userId: true };
  }

  private focusProblem(): void {
    if (this.problem()?.userId) this.userIdField().focus();
    else this.passwordField().focus();
  }

  private getDocument(): string {
    return this.loginBoxPassportMode() ? this.userId().trim().toUpperCase() : normaliseDocument(this.userId());
  }

  private getLoginIdType(document: string): LoginIdType {
    if (this.loginBoxPassportMode()) return LoginIdType.PASSPORT;
    return validateCif(document) ? LoginIdType.CIF : LoginIdType.NIF_NIE;
  }

  /** Customers sign in with a document; the phone number that a new password may have been for is none. */
  private prefillUserId(userId = ''): void {
    if (!userId || isValidPhoneNumber(userId)) return;
    this.userId.set(userId);
    this.isPassportPrefilled = !validateNifNieCif(normaliseDocument(userId));
    this.loginBoxPassportMode.set(this.isPassportPrefilled);
  }

  /** A slow phone must not put something else in place of what the customer has typed meanwhile. */
  private async prefillFromStorage(): Promise<void> {
    const before = this.userId() + this.password();
    const stored = await this.storage.getLoginData().catch(() => undefined);
    if (this.userId() + this.password() !== before) return;
    this.prefillUserId(stored?.userId);
    if (!stored?.password) return;
    this.password.set(decodePassword(stored.password));
    this.isPasswordStored.set(true);
  }

  private sendEvent(action: string, label: string): void {
    this.analytics.sendEventTrack('caja_logado', action, label);
  }
}
