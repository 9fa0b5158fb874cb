import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterNextRender,
  input,
  output,
  viewChild,
} from '@angular/core';
import { CloseWithPageDirective } from '@app/shell/overlays/close-with-page.directive';

/** A dialog that is open from the start. Its owner removes it when it has `closed`. */
@Component({
  selector: 'domq-modal',
  imports: [CloseWithPageDirective],
  template: `
    <dialog
      #dialog
      appCloseWithPage
      [id]="idModal()"
      [attr.aria-labelledby]="idModal() + '-title'"
      (close)="closed.emit()"
    >
      <div class="head">
        <h2 class="card-title" [id]="idModal() + '-title'">{{ heading() }}</h2>
        <button class="cross" type="button" aria-label="Cerrar ventana modal" (click)="close()">×</button>
      </div>
      <div class="body"><ng-content /></div>
      <div class="foot"><button class="button secondary" type="button" (click)="close()">Cerrar</button></div>
    </dialog>
  `,
  styles: `
    :host {
      display: contents;
    }

    dialog[open] {
      display: flex;
      width: min(34rem, 100vw - 32px);
      max-width: none;
      max-height: calc(100dvh - 48px);
      flex-direction: column;
      padding: 0;
      border: 0;
      border-radius: var(--radius-l);
      background: var(--card);
      color: var(--ink);
    }

    dialog::backdrop {
      background: rgb(0 0 0 / 55%);
    }

    .head {
      display: flex;
      align-items: center;
      justify-content: space-between;
      padding: var(--space-m) var(--space-s) var(--space-xs) var(--space-l);
    }

    .cross {
      width: var(--tap);
      height: var(--tap);
      flex: none;
      border: 0;
      border-radius: 50%;
      background: none;
      color: inherit;
      font-size: var(--text-xl);
      cursor: pointer;
    }

    .body {
      overflow-y: auto;
      padding: var(--space-s) var(--space-l);
    }

    .foot {
      padding: var(--space-s) var(--space-l) var(--space-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DomqModalComponent {
  readonly idModal = input.required<string>();
  readonly heading = input.required<string>();
  /** However it closed, Escape included. */
  readonly closed = output<void>();
  private readonly dialog = viewChild.required<ElementRef<HTMLDialogElement>>('dialog');

  constructor() {
    afterNextRender(() => this.dialog().nativeElement.showModal());
  }

  /** Gives the focus back to where it was, which removing the dialog would not. */
  close(): void {
    this.dialog().nativeElement.close();
  }
}
