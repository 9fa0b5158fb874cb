import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { isOutdated } from '../missing-code';
import { FocusMemory } from './focus-memory';

const FOCUS_TRAPS = 'ion-modal, ion-alert, ion-popover, ion-menu.show-menu';

/** Offers a reload, which only the customer may begin: it costs a sign-in and what is typed. Needs no code that loads late. */
@Component({
  selector: 'new-version',
  template: `
    @if (isOutdated()) {
      <div class="notice" role="alert">
        <p>
          <strong>Hay una versión nueva de la app.</strong> Algunas partes ya solo se abren con ella. Termina lo que
          estés haciendo y actualízala: volverás a esta página, aunque quizá tengas que entrar otra vez.
        </p>
        <div class="button-row">
          <button class="button" type="button" (click)="reload()">Actualizar</button>
          <button class="button secondary" type="button" (click)="close()">Más tarde</button>
        </div>
      </div>
    }
  `,
  styles: `
    @keyframes let-through {
      from {
        pointer-events: none;
      }
    }

    .notice {
      --focus-ring: var(--sun);
      position: fixed;
      right: 0;
      bottom: calc(var(--space-m) + var(--ion-safe-area-bottom, 0px));
      left: 0;
      width: min(480px, 100vw - 2 * var(--space-m));
      max-height: calc(100% - 2 * var(--space-m));
      margin: auto;
      padding: var(--space-l);
      border-radius: var(--radius-l);
      background: var(--ink);
      box-shadow: var(--shadow);
      color: #fff;
      font-size: var(--text-s);
      line-height: 1.4;
      outline: 1px solid transparent;
      overflow-y: auto;
      /* It comes a moment after a tap, and an impatient second one would reload the page. */
      animation: let-through 1ms 0.7s backwards;
    }

    p {
      margin: 0 0 var(--space-m);
    }

    .secondary {
      box-shadow: inset 0 0 0 1.5px #fff;
      color: #fff;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewVersionComponent {
  protected readonly isOutdated = isOutdated;
  private readonly focus = inject(FocusMemory);

  constructor() {
    // While a modal or the menu is open, the framework would take the focus back into it. No key would reach this notice,
    // and what is typed into a chat that a tag manager has put beside the app would press the modal's buttons.
    const keepFocus = (event: Event) => {
      const isBeside = event.target instanceof Element && !event.target.closest('ion-app');
      if (isBeside && document.querySelector(FOCUS_TRAPS)) event.stopPropagation();
    };
    addEventListener('focus', keepFocus, true);
    inject(DestroyRef).onDestroy(() => removeEventListener('focus', keepFocus, true));
  }

  protected reload(): void {
    if (window.brivonaPlatform) window.brivonaPlatform.reloadApp();
    else location.reload();
  }

  /** It comes back with the next part that doesn't open. */
  protected close(): void {
    isOutdated.set(false);
    this.focus.restore();
  }
}
