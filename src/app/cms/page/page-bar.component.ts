/*
 * Draws the bar from its inputs alone and reports each button press through an output, so that
 * leaving, closing or opening settings is up to the parent. An empty text or a false flag takes
 * its element out of the bar. The one state it changes itself is the picture shown, which starts
 * as the avatar given and becomes empty when the image fails to load.
 */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal, output } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';

/** The bar above a page: where the customer is, whose line it is about, and the way back. */
@Component({
  selector: 'page-bar',
  imports: [IonHeader, IconButtonComponent],
  template: `
    <ion-header class="ion-no-border">
      <div class="bar">
        @if (canGoBack()) {
          <button app-icon-button icon="assets/icon/volver.svg" aria-label="Volver" (click)="goBack.emit()"></button>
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
        <span class="brand" aria-hidden="true"><img src="assets/icon/logo.svg" alt="" loading="lazy" />brivona</span>
        @if (hasSettings()) {
          <button
            app-icon-button
            icon="assets/icon/ico_rueda.svg"
            aria-label="Ajustes de notificaciones"
            (click)="openSettings.emit()"
          ></button>
        }
        @if (canClose()) {
          <button
            app-icon-button
            icon="assets/icon/ico_aspa.svg"
            aria-label="Cerrar"
            (click)="closeModal.emit()"
          ></button>
        }
      </div>
    </ion-header>
  `,
  styleUrl: './page-bar.component.css',
  host: { '[class.desktop]': '!isMobile' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageBarComponent {
  readonly title = input('');
  readonly subtitle = input('');
  /**
   * A path beginning with `assets/` also gets the class `icon-avatar`; with any other address the
   * picture keeps just `avatar`. A new value replaces the emptiness that an earlier load error
   * left, so the next picture gets its own try.
   */
  readonly avatar = input('');
  readonly canGoBack = input(false);
  readonly canClose = input(false);
  readonly hasSettings = input(false);
  /**
   * Emits without a value and changes nothing here: the button stays until the parent sets
   * `canGoBack` to false.
   */
  readonly goBack = output();
  readonly closeModal = output();
  readonly openSettings = output();

  /**
   * Read once while the component is created, so the host's `desktop` class stays as it was first
   * set.
   */
  protected readonly isMobile = inject(AppUtilsProvider).hasAppInDevice();
  /** A picture that does not load leaves its place. */
  protected readonly shownAvatar = linkedSignal(() => this.avatar());
}
