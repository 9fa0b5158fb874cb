import { Injectable, Injector, Type, inject } from '@angular/core';
import { onMissingCode } from '../missing-code';
import { OverlayHandle } from './overlay-handle';

/** Opens small menus beside what was tapped, and knows which are open, the top one last. */
@Injectable({ providedIn: 'root' })
export class PopoverProvider {
  private readonly injector = inject(Injector);
  private readonly popovers = new Set<OverlayHandle<HTMLIonPopoverElement>>();

  /** Resolves when the popover is gone, with what its content gave to `closeLast`; with nothing otherwise. */
  async createAndPressentPopover<Result>(
    component: Type<unknown>,
    event: Event,
    data: Record<string, unknown>,
    options: { cssClass?: string; htmlAttributes?: Record<string, string> } = {},
  ): Promise<Result | undefined> {
    let result: Result | undefined;
    const popover = new OverlayHandle(async () => {
      // The back button needs this service from the start; few customers ever see a popover.
      const { PopoverController } = await import('@ionic/angular/popover-controller').catch(onMissingCode);
      const element = await this.injector
        .get(PopoverController)
        .create({ ...options, component, event, componentProps: data });
      void element.onWillDismiss<Result>().then(({ data }) => (result = data));
      return element;
    });
    this.popovers.add(popover);
    try {
      await popover.present();
      await popover.dismissed;
      return result;
    } finally {
      this.popovers.delete(popover);
    }
  }

  /** Tells whether one was open. */
  closeLast(result?: unknown): boolean {
    const popover = [...this.popovers].at(-1);
    if (!popover) return false;
    this.popovers.delete(popover);
    void (popover.element?.dismiss(result) ?? popover.dismiss());
    return true;
  }
}
