import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectLine } from '@app/customer/active-line/block-line';
import { injectChange } from '@app/shell/change/change';
import { TvAccountProvider } from '../tv-account.provider';
import { ResetPinCardComponent } from './reset-pin-card.component';
import { ResetPinParentalTamselTvCmsModel } from './reset-pin-parental-tamsel-tv.cms-model';

/** Sets the parental PIN back to the default one. */
@Component({
  selector: 'reset-pin-parental-tamsel-tv',
  imports: [ResetPinCardComponent, StepLostComponent],
  template: `
    @if (line) {
      <reset-pin-card [cms]="cms" [locked]="change.locked()" (resetPin)="resetPinCode(line.phoneNumber)" />
    } @else {
      <app-step-lost [text]="cms.literalMsjCambioKo" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResetPinParentalTamselTvComponent {
  protected readonly cms = injectCmsModule(new ResetPinParentalTamselTvCmsModel());
  protected readonly line = injectLine();
  private readonly account = inject(TvAccountProvider);
  protected readonly change = injectChange();

  protected resetPinCode(phoneNumber: string): void {
    void this.change.run({ ...this.cms.changeTexts, send: () => this.account.resetParentalPin(phoneNumber) });
  }
}
