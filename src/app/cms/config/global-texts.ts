import { Injectable, inject } from '@angular/core';
import { readRecord, readText } from '@app/shell/json/read-json';
import { AppTexts } from '@app/shell/overlays/app-texts';
import { GlobalAppConfigProvider } from './global-app-config.provider';

/** The global configuration's texts for the shell, which knows them only by key. */
@Injectable({ providedIn: 'root' })
export class GlobalTexts extends AppTexts {
  private readonly config = inject(GlobalAppConfigProvider);

  get(key: string): string {
    return readText(readRecord(this.config.getConfigModel())[key]);
  }
}
