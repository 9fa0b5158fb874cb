import { Injectable, inject } from '@angular/core';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { BackNavigationProvider } from './back-navigation.provider';

/** What only the web page sets up: the browser's history steers pages and modals. */
@Injectable({ providedIn: 'root' })
export class BrowserStartProvider {
  private readonly bus = inject(EventBus);
  private readonly modals = inject(ModalProvider);
  private readonly backNavigation = inject(BackNavigationProvider);

  initializeBrowserModeConfig(): void {
    this.bus.subscribe(AppEvents.modalStackClose, (count: number) => void this.closeModals(count));
    if (location.protocol !== 'file:')
      window.addEventListener('popstate', () => void this.backNavigation.onBrowserBack());
  }

  private async closeModals(count: number): Promise<void> {
    for (let left = count; left > 0; left--) await this.modals.dismissModalByAppMode();
  }
}
