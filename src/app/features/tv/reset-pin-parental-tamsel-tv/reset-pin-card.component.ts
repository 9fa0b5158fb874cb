/*
 * Draws a card with a button for resetting a PIN and leaves the reset itself to the parent. A
 * click emits resetPin, and the parent's locked input disables the button.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { ResetPinParentalTamselTvCmsModel } from './reset-pin-parental-tamsel-tv.cms-model';

/** Offers to set a PIN back to the default one. */
@Component({
  selector: 'reset-pin-card',
  imports: [ModuleBodyHtmlComponent, ModuleTitleComponent],
  template: `
    <module-title [title]="cms().literalTitleResetAutomatico" />
    <module-body-html [htmlBody]="cms().htmlBody" />
    <button class="button secondary" type="button" [disabled]="locked()" (click)="resetPin.emit()">
      {{ cms().literalBotonResetPinAutomatico }}
    </button>
  `,
  host: { class: 'card stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResetPinCardComponent {
  /**
   * The model for the TV's PIN fits too, because it extends this one.
   */
  readonly cms = input.required<ResetPinParentalTamselTvCmsModel>();
  readonly locked = input.required<boolean>();
  /**
   * Carries no PIN: the parent decides what to send.
   */
  readonly resetPin = output();
}
