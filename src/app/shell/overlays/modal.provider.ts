import { Injectable, Injector, Type, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { environment } from '@env';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { APP_PAGES } from '@app/shell/navigation/app-pages';
import { BrowserHistory } from '@app/shell/navigation/browser-history';
import { FocusMemory } from './focus-memory';
import { LeaveQuestion } from './leave-question';
import { ModalFrameComponent } from './modal-frame.component';
import { OverlayHandle } from './overlay-handle';

export type ModalParams = Record<string, unknown>;

interface ModalPageOptions {
  showBackdrop?: boolean;
  enableBackdropDismiss?: boolean;
  cssClass?: string;
}

/** An open modal, with the parameters that its page was opened with. */
export class ModalHandle extends OverlayHandle<HTMLIonModalElement> {
  /** The browser is on its way back over the modal's history entry, and will close it then. */
  isStepping = false;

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
  /** Off the stack, but still on the screen. */
  private readonly leaving = new Set<ModalHandle>();
  private readonly injector = inject(Injector);
  private readonly controller = inject(ModalController);
  private readonly history = inject(BrowserHistory);
  private readonly events = inject(EventBus);
  private readonly focus = inject(FocusMemory);
  private readonly leaveQuestion = inject(LeaveQuestion);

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

  /** A second press of the back key is meant for the modal that is closing, not for what lies beneath it. */
  get isClosing(): boolean {
    return this.leaving.size > 0;
  }

  /** Closes the top modal, whose history entry is gone already. Resolves when it has left the screen. */
  popModalView(): Promise<unknown> {
    // Another one may have opened since the step back was asked for.
    const modal = this.modalStack.filter(({ isStepping }) => isStepping).at(-1) ?? this.modalStack.at(-1);
    return modal ? this.takeOff(modal) : Promise.resolve({});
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
    if (this.leaveQuestion.isOpen) {
      void this.leaveQuestion.mayLeave().then((mayLeave) => mayLeave && this.closeAllModals());
      return this.modalStack.length > 0;
    }
    const open = this.modalStack.filter(({ isStepping }) => !isStepping);
    if (!environment.env.browserMode) for (const modal of open) void this.takeOff(modal);
    else if (open.length) this.events.publish(AppEvents.modalStackClose, open.length);
    return open.length > 0;
  }

  /** Closes the top modal that isn't closing yet. */
  async dismissModalByAppMode(): Promise<unknown> {
    if (this.leaveQuestion.isOpen && !(await this.leaveQuestion.mayLeave())) return undefined;
    if (!environment.env.browserMode) return this.popModalView();
    const modal = this.modalStack.filter(({ isStepping }) => !isStepping).at(-1);
    if (!modal) return undefined;
    modal.isStepping = true;
    await this.history.stepBack();
    // The step may have been taken back, as while a change is under way. Those who answer it hear of it just now.
    setTimeout(() => (modal.isStepping = false));
    return undefined;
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
    if (modal.isStepping || !this.modalStack.includes(modal)) return;
    void this.takeOff(modal);
    if (environment.env.browserMode) void this.history.dropEntry();
  }

  private async takeOff(modal: ModalHandle): Promise<void> {
    this.modalStack = this.modalStack.filter((each) => each !== modal);
    this.leaving.add(modal);
    this.events.publish(AppEvents.modalLeaving, modal.element);
    await modal.dismiss().finally(() => this.leaving.delete(modal));
  }
}
