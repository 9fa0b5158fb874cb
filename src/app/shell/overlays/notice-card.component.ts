import { ChangeDetectionStrategy, Component, effect, inject, input, output } from '@angular/core';
import { IconButtonComponent } from '../icon/icon-button.component';
import { ModalProvider } from './modal.provider';

/**
 * What every page looks like that `ModalProvider` opens as a card: a title with the cross that closes it, and below
 * them what the page has to say.
 */
@Component({
  selector: 'notice-card',
  imports: [IconButtonComponent],
  template: `
    <div class="head">
      <h1 class="card-title">{{ title() }}</h1>
      <button
        app-icon-button
        icon="assets/icon/ico_aspa.svg"
        aria-label="Cerrar"
        (click)="crossed.emit(); closeModal()"
      ></button>
    </div>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-m);
    }

    .head {
      display: flex;
      align-items: center;
      gap: var(--space-s);
    }

    h1 {
      flex: 1;
    }

    button {
      margin-right: calc(-1 * var(--space-s));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoticeCardComponent {
  /** The `id` among the parameters that the page was opened with. */
  readonly id = input.required<string>();
  readonly title = input.required<string>();
  /** After how many milliseconds the card closes by itself; 0 for never. */
  readonly closesAfter = input(0);
  /** The cross was tapped; no other way of closing the card says so. */
  readonly crossed = output();
  private readonly modals = inject(ModalProvider);

  constructor() {
    effect((onCleanup) => {
      if (this.closesAfter() <= 0) return;
      const timer = setTimeout(() => this.closeModal(), this.closesAfter());
      onCleanup(() => clearTimeout(timer));
    });
  }

  closeModal(): void {
    this.modals.closeModalById(this.id());
  }
}
