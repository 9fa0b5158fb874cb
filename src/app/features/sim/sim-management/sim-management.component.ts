import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { injectCmsModule, onPageEntered } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectLine } from '@app/customer/active-line/block-line';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { CmsProfile } from '@app/shell/session/line-profile';
import { injectSimCodes } from '../sim-codes';
import { SimManagementCmsModel } from './sim-management.cms-model';

/** Number and ICC of the line's card; PIN and PUK only on request, and never after a return to the page. */
@Component({
  selector: 'sim-management',
  imports: [BlockFrameComponent, PhoneNumberPipe, StepLostComponent],
  template: `
    @if (line) {
      <app-block-frame [data]="codes" [errorText]="cms.literalError">
        @if (codes.value(); as sim) {
          <section class="card stack">
            @if (cms.literalTitle) {
              <h2 class="card-title">{{ cms.literalTitle }}</h2>
            }
            <div class="lead">
              <img src="assets/icon/ico-sim-2.svg" alt="" />
              <div>
                <p class="note">{{ cms.literalSubtitle }}</p>
                <p class="figure">{{ line.phoneNumber | phoneNumber }}</p>
              </div>
            </div>
            <dl class="facts" aria-live="polite" aria-atomic="true">
              <div>
                <dt>{{ cms.literalICC }}</dt>
                <dd>{{ sim.ICC }}</dd>
              </div>
              @if (showData()) {
                <div>
                  <dt>{{ cms.literalPIN }}</dt>
                  <dd class="figure">{{ sim.PIN }}</dd>
                </div>
                <div>
                  <dt>{{ cms.literalPUK }}</dt>
                  <dd class="figure">{{ sim.PUK }}</dd>
                </div>
              }
            </dl>
            <button class="button secondary" type="button" (click)="showData.set(!showData())">
              {{ showData() ? cms.literalHideData : cms.literalShowData }}
            </button>
          </section>
        }
      </app-block-frame>
    } @else {
      <app-step-lost [text]="cms.literalError" />
    }
  `,
  styleUrl: '../sim.css',
  styles: ':host { --waiting-height: 245px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SimManagementComponent {
  protected readonly cms = injectCmsModule(new SimManagementCmsModel());
  protected readonly line = injectLine(CmsProfile.MOBILE, CmsProfile.BROADBAND);
  protected readonly codes = injectSimCodes(this.line);
  protected readonly showData = signal(false);

  constructor() {
    onPageEntered(() => this.showData.set(false));
  }
}
