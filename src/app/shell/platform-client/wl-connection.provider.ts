import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { maskPhoneNumber } from '../format/phones';
import { LogsProvider } from '../logs/logs.provider';
import { AlertProvider } from '../overlays/alert.provider';
import { AppTexts } from '../overlays/app-texts';
import type {} from './platform-client';

const securityCheck = 'UserLogin';

/**
 * The app's side of the mobile platform: a session with its server beside the customer's own, and the
 * last step of an update of the web files. Nothing in the app waits for it or fails with it.
 */
@Injectable({ providedIn: 'root' })
export class WlConnectionProvider {
  private readonly logs = inject(LogsProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly texts = inject(AppTexts);

  addMobilePlatformScriptToIndex(): void {
    if (environment.env.browserMode) return;
    const script = document.createElement('script');
    script.src = 'assets/platform-client/start-up.js';
    script.dataset['debug'] = String(environment.enableDebugLogs);
    document.head.append(script);
  }

  /** Once the client is up, the document hears "mfpready". */
  initializeWlNative(): void {
    if (!environment.env.browserMode) window.brivonaPlatform?.start();
  }

  async doLoginMfServer(phoneNumber: string): Promise<void> {
    const authorization = window.brivonaPlatform?.authorization;
    if (!authorization) return;
    try {
      authorization.getServerAddress().then(
        (address) => this.log(`authorization server ${address}`),
        (error) => this.log(`authorization server KO ${String(error)}`),
      );
      await authorization.obtainAccessToken();
      await authorization.login(securityCheck, { username: phoneNumber, password: '' });
      this.log('doLoginMfServer OK');
    } catch (error) {
      this.log(`doLoginMfServer KO ${String(error)}`);
    }
  }

  async doLogoutMfServer(): Promise<void> {
    try {
      await window.brivonaPlatform?.authorization.logout(securityCheck);
      this.log('doLogoutMfServer OK');
    } catch (error) {
      this.log(`doLogoutMfServer KO ${String(error)}`);
    }
  }

  /** The device's facts are for the log only. */
  onMfpDirectUpdateEventReceived(status: string, phoneNumber: string, device = ''): void {
    this.log(`direct update ${status}, ${maskPhoneNumber(phoneNumber)} ${device}`);
    if (status !== 'success') return;
    const reload = () => window.brivonaPlatform?.reloadApp();
    if (this.texts.get('showAlertDirectUpdate') !== 'true') return reload();
    this.alerts.presentAlertWithImages(
      this.texts.get('titleAlertDirectUpdate'),
      undefined,
      this.texts.get('messageAlertDirectUpdate'),
      reload,
      undefined,
      'buttonImageDu',
      reload,
      this.texts.get('buttonTextAlertDirectUpdate'),
    );
  }

  private log(message: string): void {
    this.logs.debugLog('WlConnectionProvider', message);
  }
}
