import { Injectable, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { readRecord, readText } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { NativeBridge } from '@app/shell/native/native-bridge';

const PLUGIN = 'SmsRetrieverPlugin';

/** Android hands the app the SMS that are meant for it, so that the customer need not copy the code. */
@Injectable({ providedIn: 'root' })
export class SmsRetrieverProvider {
  private readonly bridge = inject(NativeBridge);
  private readonly logs = inject(LogsProvider);
  private readonly platform = inject(Platform);

  /** Hands on each code that comes, for a screen where the customer can type it too: other phones tell none. */
  watchForCode(onCode: (code: string) => void): void {
    if (!this.platform.is('android')) return;
    const ignore = () => undefined;
    this.getAppHash(ignore, ignore);
    this.startWatching((code) => code && onCode(code), ignore);
  }

  /** The mark by which Android knows whom an SMS is for. The plugin waits for it before it listens. */
  getAppHash(onSuccess: (hash: string) => void, onFailure: (error: unknown) => void): void {
    this.exec('getAppHash', (hash) => onSuccess(readText(hash)), onFailure);
  }

  /** Hands on the code of each SMS that comes, or an empty text when there is none in it. */
  startWatching(onSuccess: (code: string) => void, onFailure: (error: unknown) => void): void {
    this.exec(
      'startWatching',
      (answer) => onSuccess(this.findCode(readText(readRecord(answer)['Message']))),
      onFailure,
    );
  }

  private findCode(message: string): string {
    // "Tu clave de seguridad es 12345678" begins with a word that is as long as a code.
    const code = /(?=[\w-]*\d)[\w-]{8,11}/.exec(message) ?? /[\w-]{8,11}/.exec(message);
    return code?.[0] ?? '';
  }

  private exec(action: string, onSuccess: (answer: unknown) => void, onFailure: (error: unknown) => void): void {
    this.bridge.exec(PLUGIN, action, [], onSuccess, (error) => {
      this.logs.warningLog('SmsRetrieverProvider', `${action} KO`);
      onFailure(error);
    });
  }
}
