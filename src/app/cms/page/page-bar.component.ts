import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { IconComponent } from '@app/shell/icon/icon.component';

/** The bar above a page: where the customer is, whose line it is about, and the way back. */
@Component({
  selector: 'page-bar',
  imports: [IonHeader, IconComponent],
  template: `
    <ion-header class="ion-no-border">
      <div class="bar">
        @if (canGoBack()) {
          <button type="button" class="icon" aria-label="Volver" (click)="goBack.emit()">
            <app-icon src="assets/icon/volver.svg" />
          </button>
        }
        @if (shownAvatar()) {
          <img
            class="avatar"
            [class.icon-avatar]="shownAvatar().startsWith('assets/')"
            [src]="shownAvatar()"
            alt="Page icon"
            aria-hidden="true"
            (error)="shownAvatar.set('')"
          />
        }
        <div class="titles">
          @if (title()) {
            <h1>{{ title() }}</h1>
          }
          @if (subtitle()) {
            <p>{{ subtitle() }}</p>
          }
        </div>
        @if (hasSettings()) {
          <button type="button" class="icon" aria-label="Ajustes de notificaciones" (click)="openSettings.emit()">
            <app-icon src="assets/icon/ico_rueda.svg" />
          </button>
        }
        @if (canClose()) {
          <button type="button" class="icon" aria-label="Cerrar" (click)="closeModal.emit()">
            <app-icon src="assets/icon/ico_aspa.svg" />
          </button>
        }
      </div>
    </ion-header>
  `,
  styleUrl: './page-bar.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageBarComponent {
  readonly title = input('');
  readonly subtitle = input('');
  readonly avatar = input('');
  readonly canGoBack = input(false);
  readonly canClose = input(false);
  readonly hasSettings = input(false);
  readonly goBack = output();
  readonly closeModal = output();
  readonly openSettings = output();

  /** A picture that does not load leaves its place. */
  protected readonly shownAvatar = linkedSignal(() => this.avatar());
}
