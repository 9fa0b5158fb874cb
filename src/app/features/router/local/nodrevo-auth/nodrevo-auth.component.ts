/*
 * Logs the customer in to the router at home and hands the result to the page that follows. Two
 * independent requests start with the component: one fills in the stored password, the other asks
 * the router who it is and moves the connection signal on from "checking". A typed password and a
 * scanned one both go through connectNodrevo, which takes it from the password signal. After a
 * login the password is stored, a shared navigation param is set and the page closes. Failures are
 * reduced to a router code, which picks the message and what happens to the field.
 */
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { injectCmsModule, injectIsAway } from '@app/cms/block/block';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { ScannerQrProvider } from '@app/device/files/scanner-qr.provider';
import { injectChange } from '@app/shell/change/change';
import { FieldComponent } from '@app/shell/form/field.component';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { injectIsLeft } from '../../pieces/block-life';
import { EditorIconComponent } from '../../pieces/editor-icon.component';
import { RouterLineComponent } from '../../pieces/router-line.component';
import { RouterRowComponent } from '../../pieces/router-row.component';
import { RouterWaitComponent } from '../../pieces/router-wait.component';
import { NodrevoProvider } from '../plugin/nodrevo.provider';
import { RouterError } from '../plugin/router-answers';
import { injectIsPlatformIn, tryConnectParam } from '../router-pages';
import { NodrevoAuthCmsModel } from './nodrevo-auth.cms-model';

/** The label of a router has it in the third field of its code: "WIFI:T:WPA;S:name;P:password;;". */
const getPasswordFromQR = (text: string): string => text.split(';').at(2)?.split(':').at(1) ?? '';

/**
 * Anything other than a RouterError, such as a plain exception, gives undefined and so ends in the
 * general message.
 */
const codeOf = (failure: unknown) => (failure instanceof RouterError ? failure.routerCode : undefined);

/** Asks for the router's password, typed or scanned, once the phone reaches a router that the app can manage. */
@Component({
  selector: 'nodrevo-auth',
  imports: [
    AlertWarningNewComponent,
    CmsPillComponent,
    EditorIconComponent,
    FieldComponent,
    ModuleImageComponent,
    ModuleTitleComponent,
    RouterLineComponent,
    RouterRowComponent,
    RouterWaitComponent,
  ],
  templateUrl: './nodrevo-auth.component.html',
  styleUrl: '../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NodrevoAuthComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new NodrevoAuthCmsModel());
  private readonly router = inject(NodrevoProvider);
  private readonly scanner = inject(ScannerQrProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly openLink = injectOpenLink();
  private readonly close = injectClosePage();
  private readonly isAway = injectIsAway();
  private readonly isLeft = injectIsLeft();
  protected readonly change = injectChange({ once: true });

  /**
   * Must stay below cms, because field initialisers run from top to bottom and this one reads the
   * model at once. The string is passed by value, so a later change to it is not followed.
   */
  protected readonly scannerQR = injectIsPlatformIn()(this.cms.platformsQRActive);
  /**
   * "none" covers both a router that the app cannot manage and a check that failed.
   */
  protected readonly connection = signal<'checking' | 'none' | 'reached'>('checking');
  protected readonly password = signal('');
  /**
   * Undefined until the view has rendered a field, hence the optional call to focus.
   */
  private readonly field = viewChild(FieldComponent);

  constructor() {
    // The stored password may arrive after the customer has begun to type. If the field already
    // holds "ab", "ab" stays; only an empty field takes the stored one.
    void this.router.getRouterPassword().then((stored) => this.password.update((typed) => typed || stored));
    void this.isNodrevoConnected();
  }

  /**
   * Reports through the connection signal and returns no answer, despite its name. It can run
   * again, since it goes back to "checking" before each request.
   */
  protected async isNodrevoConnected(): Promise<void> {
    const { cms } = this;
    this.connection.set('checking');
    try {
      const identity = await this.router.getRouterIdentity();
      // Any managed type other than the configured one counts as reached, and so does a missing
      // identity. Below this line the identity is therefore known to exist.
      if (identity?.managedType !== cms.managedTypeNotConectNotCompatible) return this.connection.set('reached');
      this.connection.set('none');
      // The customer may have moved on while the router was answering, so isAway is asked after
      // the wait: a late answer must not open a link over another page.
      if (identity.routerType === cms.routerTypeNotCompatible && !this.isAway())
        await this.openLink(cms.linkNotCompatible);
    } catch {
      this.connection.set('none');
    }
  }

  /**
   * Takes the password once at the start, so edits made while waiting do not alter what is sent or
   * stored. The flag isScanned only decides what a 401 does to the field: a scanned password is
   * cleared, a typed one stays and gets the focus.
   */
  protected async connectNodrevo(isScanned = false): Promise<void> {
    const password = this.password();
    let isWrong = false;
    const isDone = await this.change.run({
      send: () => this.logIn(password),
      waitText: this.cms.literalSpinnerConnecting,
      // The result of run tells only whether the change went through, so the callback notes a 401
      // in isWrong for the steps after it.
      failed: (_code, failure) => {
        isWrong = codeOf(failure) === 401;
        return { title: this.cms.literalTitleError, message: this.messageOf(failure) };
      },
    });
    // Nobody has typed what was scanned: it makes room, and brings up no keyboard.
    if (isWrong && isScanned) this.password.set('');
    else if (isWrong) this.field()?.focus();
    // Neither a failed login nor a page already left may set the param or close anything. The
    // param is written before closing, so it is in place when this page goes.
    if (!isDone || this.isLeft()) return;
    this.navigation.writeSharedNavParams(tryConnectParam, true);
    await this.close();
  }

  /**
   * The promise follows the scanner alone; the login that a good scan starts runs on by itself.
   */
  protected scanQr(): Promise<void> {
    return this.scanner.decodeQr(
      (text) => void this.scannerOK(text),
      () => void this.errorScanner(),
    );
  }

  private scannerOK(text: string): Promise<void> {
    // "WIFI:T:WPA;S:name;P:password;;" splits at the semicolons into "WIFI:T:WPA", "S:name",
    // "P:password" and two empty parts; the third, split at its colon, gives "password". A text
    // with fewer than three parts gives an empty string and ends in the alert, with no login
    // tried.
    const password = getPasswordFromQR(text);
    if (!password) return this.errorScanner();
    // Has to come before connectNodrevo, which reads the signal and takes no password as an
    // argument.
    this.password.set(password);
    return this.connectNodrevo(true);
  }

  private errorScanner(): Promise<void> {
    return this.alerts.tell({ kind: 'error', title: this.cms.literalTitleError, message: this.cms.literalRouterError });
  }

  /** Without its cause a lost answer is a failure like any other: a login changes nothing, and may be repeated. */
  private async logIn(password: string): Promise<void> {
    // The code survives the new error, so a 401 is still a 401 for connectNodrevo and messageOf.
    await this.router.login(password).catch((failure: unknown) => {
      throw new RouterError(codeOf(failure));
    });
    // Reached only after the login succeeded, so a refused password does not replace the stored
    // one.
    await this.router.setRouterPassword(password);
  }

  /**
   * Only 401 and 461 have texts of their own. Any other code, or none at all, gets
   * literalRouterError.
   */
  private messageOf(failure: unknown): string {
    const code = codeOf(failure);
    if (code === 401) return this.cms.literalIncorrectPW;
    return code === 461 ? this.cms.literalRouterError461 : this.cms.literalRouterError;
  }
}
