import { Injectable } from '@angular/core';

type Answer = (value: unknown) => void;

/** What the phone's shell puts on the window: a call to a native service by name. */
export interface NativeBridgeHost {
  exec(success: Answer, failure: Answer, service: string, action: string, args: unknown[]): void;
}

declare global {
  interface Window {
    brivonaNative?: NativeBridgeHost;
  }
}

/** The one door to the brand's own native plugins. A browser has no bridge. */
@Injectable({ providedIn: 'root' })
export class NativeBridge {
  get available(): boolean {
    return !!window.brivonaNative;
  }

  /** Calls a plugin that may answer more than once. Without a bridge the failure callback runs. */
  exec(service: string, action: string, args: unknown[], success: Answer = () => {}, failure: Answer = () => {}): void {
    if (!window.brivonaNative) return failure('no native bridge');
    try {
      window.brivonaNative.exec(success, failure, service, action, args);
    } catch (error) {
      failure(error);
    }
  }

  /** Calls a plugin that answers once. */
  call<T = unknown>(service: string, action: string, args: unknown[] = []): Promise<T> {
    return new Promise<T>((resolve, reject) =>
      this.exec(service, action, args, (value) => resolve(value as T), reject),
    );
  }
}
