/*
 * Shows a button that toggles Ionic's menu and, over its corner, a dot. The dot needs both
 * conditions of the template: isPhone is tested first, so the invitation is not even asked where
 * the app is not on a device.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { RateAppInvitation } from '../rate-app';

/** Opens and closes the side menu. A dot on it announces the invitation to rate the app. */
@Component({
  selector: 'menu-button',
  imports: [IconButtonComponent],
  template: `
    <button app-icon-button icon="assets/icon/menu.svg" aria-label="Menú" (click)="toggle()"></button>
    @if (isPhone && rateApp.isDue()) {
      <span class="dot"></span>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      border-radius: 50%;
      background: var(--menu-button-background, transparent);
    }

    .dot {
      position: absolute;
      top: 2px;
      right: 2px;
      width: 10px;
      height: 10px;
      border-radius: 50%;
      background: var(--sun);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuButtonComponent {
  private readonly menu = inject(MenuController);
  protected readonly rateApp = inject(RateAppInvitation);
  /**
   * Asked once, when the component is created; isDue, in contrast, is asked whenever the template
   * is checked.
   */
  protected readonly isPhone = inject(AppUtilsProvider).hasAppInDevice();

  protected toggle(): void {
    // The toggle is asynchronous and its outcome is not used, so the click does not wait for it.
    void this.menu.toggle();
  }
}
