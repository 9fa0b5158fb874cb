/// <reference types="google.maps" />
import { Injectable, signal } from '@angular/core';
import { environment } from '@env';
import { within } from '@app/shell/within';

export interface MapPosition {
  readonly lat: number;
  readonly lng: number;
}

type Libraries = google.maps.ImportLibraryMap;

const GIVE_UP_AFTER = 10000;

/**
 * Fetches Google Maps at first use, one library at a time. No code outside this folder names `google`: what a screen
 * needs of it gets a view or a service here, which speaks in plain records and must expect `load` to fail.
 */
@Injectable({ providedIn: 'root' })
export class MapsLoader {
  /** Google tells so only after a map was drawn, and paints its own error over it. */
  readonly isKeyRefused = signal(false);
  private isSetUp = false;

  /** Rejects without a key, when Google is blocked, and when it stays silent. */
  load<Name extends keyof Libraries>(library: Name): Promise<Libraries[Name]> {
    return within(GIVE_UP_AFTER, this.import(library));
  }

  private async import<Name extends keyof Libraries>(library: Name): Promise<Libraries[Name]> {
    const key = environment.googleApiKey;
    const isOnPage = typeof google !== 'undefined' && !!google.maps;
    if (!key && !isOnPage) throw new Error('no key for the maps');
    const { importLibrary, setOptions } = await import('@googlemaps/js-api-loader');
    if (!this.isSetUp) {
      this.isSetUp = true;
      Object.assign(window, { gm_authFailure: () => this.isKeyRefused.set(true) });
      setOptions({ key, language: 'es', region: 'ES' });
    }
    return importLibrary(library);
  }
}
