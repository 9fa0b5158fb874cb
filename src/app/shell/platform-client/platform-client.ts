/**
 * What the app expects of the mobile platform's client: it replaces the app's web files in place and
 * keeps a session of its own with the platform's server. The phone's shell puts it on the window.
 */
export interface PlatformClient {
  readonly environment: 'iphone' | 'ipad' | 'android';
  start(): void;
  /** Runs the listener once the client is up, at once when it already is. */
  onStarted(listener: () => void): void;
  /** Runs the handler whenever the server offers new web files. */
  onUpdateOffered(handler: (update: DirectUpdate) => void): void;
  /** Loads the app anew, with the web files that the last update brought. Until then it needs the former ones. */
  reloadApp(): void;
  readonly authorization: PlatformAuthorization;
  readonly dialogs: NativeDialogs;
}

export interface DirectUpdate {
  start(listener: DirectUpdateListener): void;
  reportFailure(): void;
  cancel(): void;
}

export interface DirectUpdateListener {
  onStart(): void;
  onProgress(completedSize: number, totalSize: number): void;
  /** "SUCCESS", or any other text for a failure. */
  onFinish(status: string): void;
}

interface PlatformAuthorization {
  getServerAddress(): Promise<string>;
  obtainAccessToken(): Promise<unknown>;
  login(securityCheck: string, credentials: { username: string; password: string }): Promise<unknown>;
  logout(securityCheck: string): Promise<unknown>;
}

interface NativeDialogs {
  showBusy(text: string): void;
  hideBusy(): void;
  alert(message: string, closed: () => void, title: string, button: string): void;
}

declare global {
  interface Window {
    brivonaPlatform?: PlatformClient;
  }
}
