import { Injectable, Injector, Type, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { environment } from '@env';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { APP_PAGES } from '@app/shell/navigation/app-pages';
import { BrowserHistory } from '@app/shell/navigation/browser-history';
import { FocusMemory } from './focus-memory';
import { ModalFrameComponent } from './modal-frame.component';
import { OverlayHandle } from './overlay-handle';

export type ModalParams = Record<string, unknown>;

interface ModalPageOptions {
  showBackdrop?: boolean;
  enableBackdropDismiss?: boolean;
  cssClass?: string;
}

/** An open modal, with the parameters that its page was opened with. */
class ModalHandle extends OverlayHandle<HTMLIonModalElement> {
  constructor(
    readonly data: ModalParams,
    build: () => Promise<HTMLIonModalElement>,
  ) {
    super(build);
  }
}

/** Opens pages as modals and knows which ones are open, the top one last. */
@Injectable({ providedIn: 'root' })
export class ModalProvider {
  modalStack: ModalHandle[] = [];
  private readonly injector = inject(Injector);
  private readonly controller = inject(ModalController);
  private readonly history = inject(BrowserHistory);
  private readonly events = inject(EventBus);
  private readonly focus = inject(FocusMemory);

  /** Opens a CMS page over the whole screen. Resolves when it is up. */
  createAndPresentModal(params: ModalParams): Promise<void> {
    const page = () => this.injector.get(APP_PAGES).CmsPage();
    return this.open(page, params, { enableBackdropDismiss: false, cssClass: 'modal-page' });
  }

  /** Opens any page as a card that is as high as its content. Resolves when it is up. */
  createAndPresentModalWithOptions(
    component: Type<unknown>,
    params: ModalParams = {},
    options: ModalPageOptions = {},
  ): Promise<void> {
    return this.open(async () => component, params, { ...options, cssClass: `modal-notice ${options.cssClass ?? ''}` });
  }

  /** Closes the top modal, whose history entry is gone already. Resolves when it has left the screen. */
  popModalView(): Promise<unknown> {
    return this.modalStack.pop()?.dismiss() ?? Promise.resolve({});
  }

  closeModalById(id: unknown): void {
    this.close(this.modalStack.filter((modal) => modal.data['id'] === id));
  }

  /** Closes the modal that holds this element, if one does. Resolves when it has left the screen. */
  async closeModalAround(element: HTMLElement): Promise<void> {
    const modals = this.modalStack.filter((modal) => modal.element?.contains(element));
    this.close(modals);
    await modals[0]?.dismissed;
  }

  /** In the browser the modals leave through their history entries, one step back for each. */
  closeAllModals(): boolean {
    const count = this.modalStack.length;
    if (environment.env.browserMode) {
      if (count) this.events.publish(AppEvents.modalStackClose, count);
    } else {
      for (const modal of this.modalStack.splice(0)) void modal.dismiss();
    }
    return count > 0;
  }

  dismissModalByAppMode(): Promise<unknown> {
    return environment.env.browserMode ? this.history.stepBack() : this.popModalView();
  }

  findIndexListModal(matches: (modal: ModalHandle) => boolean): number {
    return this.modalStack.findIndex(matches);
  }

  getModalStackLenght(): number {
    return this.modalStack.length;
  }

  private open(page: () => Promise<Type<unknown>>, params: ModalParams, options: ModalPageOptions): Promise<void> {
    const modal = new ModalHandle(params, async () =>
      this.controller.create({
        component: ModalFrameComponent,
        componentProps: { page: await page(), params },
        showBackdrop: options.showBackdrop ?? true,
        backdropDismiss: options.enableBackdropDismiss ?? true,
        cssClass: options.cssClass,
      }),
    );
    this.modalStack.push(modal);
    if (environment.env.browserMode) this.history.addEntry();
    // A tap outside or the Escape key closes a modal without asking this service.
    void modal.dismissed.then(() => this.forget(modal));
    this.focus.returnAfter(modal.dismissed);
    return modal.present();
  }

  private close(modals: ModalHandle[]): void {
    for (const modal of modals) {
      this.forget(modal);
      void modal.dismiss();
    }
  }

  /** Drops a modal that isn't closed by a step back, and with it the history entry that it leaves behind. */
  private forget(modal: ModalHandle): void {
    const index = this.modalStack.indexOf(modal);
    if (index < 0) return;
    this.modalStack.splice(index, 1);
    if (environment.env.browserMode) void this.history.dropEntry();
  }
}
