import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { SafeHtmlPipe } from '@app/shell/format/safe-html.pipe';
import { IconButtonComponent } from '@app/shell/form/icon-button.component';
import { ModalProvider } from '@app/shell/overlays/modal.provider';

/** What all the windows about rating the app show; the texts are the editors' own. */
export interface RateAppModalData {
  title: string;
  htmlBody: string;
}

@Component({
  selector: 'rate-app-card',
  imports: [IconButtonComponent, SafeHtmlPipe],
  template: `
    <header>
      <h1>{{ data().title }}</h1>
      <button app-icon-button icon="assets/icon/ico_aspa.svg" aria-label="Cerrar" (click)="closeModal()"></button>
    </header>
    <div class="soft" [innerHTML]="data().htmlBody | safeHtml"></div>
    <ng-content />
  `,
  styleUrl: './rate-app-card.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RateAppCardComponent {
  /** Names the window for closing it. */
  readonly id = input.required<string>();
  readonly data = input.required<RateAppModalData>();
  private readonly modals = inject(ModalProvider);

  /** The next window opens before this one closes, so that the page beneath does not shine through. */
  choose(handler: () => void): void {
    handler();
    this.closeModal();
  }

  closeModal(): void {
    this.modals.closeModalById(this.id());
  }
}
