/** What the screen framework's overlay elements have in common. */
interface OverlayElement extends HTMLElement {
  present(): Promise<void>;
  dismiss(data?: unknown, role?: string): Promise<boolean>;
  onDidDismiss(): Promise<unknown>;
}

/**
 * An overlay that its caller holds at once, while the framework builds the element a moment later.
 * A dismissal that comes before the element is up wins: nothing appears.
 */
export class OverlayHandle<E extends OverlayElement = OverlayElement> {
  /** Resolves when the overlay has left the screen, for whatever reason, or will never reach it. */
  readonly dismissed: Promise<void>;
  /** There once the framework has built it. */
  element?: E;
  /** Gets the element before it shows. Its controls take taps while it is still coming in, before `present` resolves. */
  onBuilt?: (element: E) => void;
  private readonly markDismissed: () => void;
  private opening?: Promise<void>;
  /** It has left the screen, or is to leave it. */
  closed = false;

  constructor(private readonly build: () => Promise<E>) {
    let resolve = () => {};
    this.dismissed = new Promise((done) => (resolve = done));
    this.markDismissed = resolve;
  }

  /** Resolves when the overlay stands on the screen. */
  present(): Promise<void> {
    return (this.opening ??= this.open());
  }

  async dismiss(): Promise<void> {
    this.closed = true;
    if (!this.element) return this.markDismissed();
    await this.element.dismiss();
  }

  private async open(): Promise<void> {
    if (this.closed) return;
    try {
      const element = await this.build();
      if (this.closed) return element.remove();
      this.element = element;
      this.onBuilt?.(element);
      void element.onDidDismiss().then(() => {
        this.closed = true;
        this.markDismissed();
      });
      await element.present();
    } catch (error) {
      this.closed = true;
      this.markDismissed();
      throw error;
    }
  }
}
