import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectLine } from '@app/customer/active-line/block-line';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { CmsProfile } from '@app/shell/session/line-profile';
import { injectSimCodes } from '../sim-codes';
import { PukCodeCmsModel } from './puk-code.cms-model';

/** The PUK of the line's card, for a page of the help. It names the line: a wrong PUK uses up the card's tries. */
@Component({
  selector: 'puk-code',
  imports: [BlockFrameComponent, PhoneNumberPipe, StepLostComponent],
  template: `
    @if (line) {
      <app-block-frame [data]="codes">
        <p class="card">
          {{ cms.literalPukCode }} <strong>{{ codes.value()?.PUK }}</strong>
          <span class="note">Línea {{ line.phoneNumber | phoneNumber }}</span>
        </p>
      </app-block-frame>
    } @else {
      <app-step-lost text="Elige una línea móvil para ver su PUK." />
    }
  `,
  styleUrl: '../sim.css',
  styles: `
    strong {
      display: block;
      font-size: var(--text-xxl);
      letter-spacing: 0.04em;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PukCodeComponent {
  protected readonly cms = injectCmsModule(new PukCodeCmsModel());
  protected readonly line = injectLine(CmsProfile.MOBILE, CmsProfile.BROADBAND);
  protected readonly codes = injectSimCodes(this.line);
}
