import { Injectable, Injector, inject } from '@angular/core';
import { onMissingCode } from '../missing-code';
import { onPageChange } from '../navigation/page-change';

type ToastPosition = 'top' | 'middle' | 'bottom';

const loadController = () => import('@ionic/angular/toast-controller').catch(onMissingCode);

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
    if (dismissOnPageChange) void toast.onDidDismiss().then(onPageChange(() => void toast.dismiss()));
  }

  presentInfoToast(title: string, subtitle?: string, duration?: number): Promise<void> {
    const message = subtitle ? `${title} ${subtitle}` : title;
    return this.presentToast(message, 'bottom', 'success', true, 'X', true, duration);
  }
}
