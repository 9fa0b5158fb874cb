import { Injectable, Injector, inject } from '@angular/core';

type ToastPosition = 'top' | 'middle' | 'bottom';

const loadController = () => import('@ionic/angular/toast-controller');

/** A short message at the edge of the screen. */
@Injectable({ providedIn: 'root' })
export class ToastProvider {
  private readonly injector = inject(Injector);

  /** Fetches what draws toasts ahead of the first one, which may be about a lost network. */
  async preload(): Promise<void> {
    await loadController();
  }

  async presentToast(
    message: string,
    position: ToastPosition = 'bottom',
    cssClass = '',
    showCloseButton = false,
    closeButtonText = 'X',
    dismissOnPageChange = false,
    duration?: number,
  ): Promise<void> {
    const { ToastController } = await loadController();
    const toast = await this.injector.get(ToastController).create({
      message,
      position,
      cssClass,
      duration,
      buttons: showCloseButton
        ? [{ text: closeButtonText, role: 'cancel', htmlAttributes: { 'aria-label': 'Cerrar' } }]
        : [],
    });
    await toast.present();
    if (dismissOnPageChange) closeWithPage(toast);
  }

  presentInfoToast(title: string, subtitle?: string, duration?: number): Promise<void> {
    const message = subtitle ? `${title} ${subtitle}` : title;
    return this.presentToast(message, 'bottom', 'success', true, 'X', true, duration);
  }
}

function closeWithPage(toast: HTMLIonToastElement): void {
  const close = () => void toast.dismiss();
  // Every page stack of the app tells when it begins to change.
  // Caught on its way down, for it doesn't bubble.
  document.addEventListener('ionNavWillChange', close, { once: true, capture: true });
  void toast.onDidDismiss().then(() => document.removeEventListener('ionNavWillChange', close, true));
}
