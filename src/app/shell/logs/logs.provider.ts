import { Injectable } from '@angular/core';
import { environment } from '@env';

/** Writes the app's log lines, and nothing at all unless the build's debug logs are on. */
@Injectable({ providedIn: 'root' })
export class LogsProvider {
  componentsLifeCycleLog(tag: string, message: string): void {
    this.appLog(tag, message, '#7a5cd6');
  }

  infoLog(tag: string, message: string): void {
    this.appLog(tag, message, '#027769');
  }

  warningLog(tag: string, message: string): void {
    this.appLog(tag, message, '#b26a00');
  }

  debugLog(tag: string, message: string): void {
    if (environment.enableDebugLogs) console.log(`${tag}: ${message}`);
  }

  errorLog(tag: string, message: string): void {
    if (environment.enableDebugLogs) console.error(`${tag}: ${message}`);
  }

  httpApiRequest(key: string): void {
    this.appLog('HTTP_CLIENT: ', `Calling api for ${key}`, '#1565c0');
  }

  httpNotify(message: string): void {
    this.appLog('HTTP: ', message, '#5d6d7e');
  }

  private appLog(tag: string, message: string, colour: string): void {
    if (environment.enableDebugLogs) console.log(`%c ${tag}${message}`, `color: ${colour}`);
  }
}
