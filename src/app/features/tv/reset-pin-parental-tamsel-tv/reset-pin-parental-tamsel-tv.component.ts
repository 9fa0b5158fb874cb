/*
 * Resets the parental PIN of the chosen TV line, or shows a notice if there is no line. A click on
 * the card reaches resetPinCode, which runs the account's request as a change, and that change
 * also gives the card its lock.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectChange } from '@app/shell/change/change';
import { NoTvLineComponent } from '../no-tv-line.component';
import { TvAccountProvider } from '../tv-account.provider';
import { injectTvLine } from '../tv-line';
import { ResetPinCardComponent } from './reset-pin-card.component';
import { ResetPinParentalTamselTvCmsModel } from './reset-pin-parental-tamsel-tv.cms-model';

/** Sets the parental PIN back to the default one. */
@Component({
  selector: 'reset-pin-parental-tamsel-tv',
  imports: [ResetPinCardComponent, NoTvLineComponent],
  template: `
    @if (line) {
      <reset-pin-card [cms]="cms" [locked]="change.locked()" (resetPin)="resetPinCode(line.phoneNumber)" />
    } @else {
      <no-tv-line />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResetPinParentalTamselTvComponent {
  protected readonly cms = injectCmsModule(new ResetPinParentalTamselTvCmsModel());
  protected readonly line = injectTvLine();
  private readonly account = inject(TvAccountProvider);
  protected readonly change = injectChange();

  protected resetPinCode(phoneNumber: string): void {
    // The request waits inside send until the change calls it. Only the phone number goes along,
    // no PIN.
    void this.change.run({ ...this.cms.changeTexts, send: () => this.account.resetParentalPin(phoneNumber) });
  }
}
