import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { injectLine } from '@app/customer/active-line/block-line';
import { SvaState } from '@app/customer/line-services/line-service-request.model';
import { Analytics } from '@app/shell/analytics/analytics';
import { injectChange } from '@app/shell/change/change';
import { TickBoxComponent } from '@app/shell/form/tick-box.component';
import { CmsProfile, literalNameOf } from '@app/shell/session/line-profile';
import { AskFirstDirective } from '../line-services/ask-first.directive';
import { flipOf, injectLineServices } from '../line-services/line-services';
import { injectPaymentLock } from '../line-services/payment-lock';
import { ServiceListComponent, ServiceRow } from '../line-services/service-list.component';
import { ListedService, MyLineConfigurationCmsModel, Switchable } from './my-line-configuration.cms-model';

type Row = ServiceRow & ListedService;

/** The services of a mobile line, each with its switch, and the way to its voicemail. */
@Component({
  selector: 'my-line-configuration',
  imports: [
    AskFirstDirective,
    BlockFrameComponent,
    CmsPillComponent,
    ServiceListComponent,
    StepLostComponent,
    TickBoxComponent,
  ],
  template: `
    @if (line) {
      <app-block-frame keepsRoom [data]="services.data" [errorText]="cms.literalMicroError">
        <app-service-list [cms]="cms" [rows]="rows()" [isLocked]="isLocked()" (flip)="flip($event)">
          <ng-template let-row>
            @if (row.dependent && !row.isBlocked && row.service === cms.services[0].service) {
              @let isTicked = services.active().has(row.dependent.service);
              <app-tick-box
                [checked]="isTicked"
                [disabled]="isLocked() || !(row.isOn || isTicked)"
                (askFirst)="switchTo(!isTicked, row.dependent, row)"
              >
                {{ cms.literalDependent }}
              </app-tick-box>
            }
          </ng-template>
        </app-service-list>
      </app-block-frame>
      @if (hasVoicemail) {
        <fieldset class="card" [class.unseen]="services.data.state() === 'loading'" [disabled]="isLocked()">
          <module-link [cmsModuleInput]="cms.linkVoicemail" />
        </fieldset>
      }
    } @else {
      <app-step-lost [text]="cms.literalMicroError" />
    }
  `,
  styles: `
    fieldset {
      min-width: 0;
      margin: 0;
      padding-block: var(--space-s);
      border: 0;
    }

    :disabled module-link {
      opacity: 0.6;
      pointer-events: none;
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyLineConfigurationComponent {
  protected readonly cms = injectCmsModule(new MyLineConfigurationCmsModel());
  protected readonly line = injectLine(CmsProfile.MOBILE, CmsProfile.BROADBAND);
  protected readonly services = injectLineServices(this.line);
  protected readonly isLocked = injectPaymentLock(this.services);
  protected readonly hasVoicemail = !!(this.cms.linkVoicemail.title || this.cms.linkVoicemail.url);
  private readonly change = injectChange();
  private readonly analytics = inject(Analytics);

  protected readonly rows = computed(() => {
    const { cms } = this;
    const active = this.services.active();
    const rows = cms.services.map((listed): Row => {
      const { service } = listed;
      const isBlocked = active.has(cms.movilSVAsBlockCode) && cms.blockable.includes(service);
      return {
        ...listed,
        name: cms.findDescriptionByCmsModuleJsonKey(isBlocked ? `${service}_BLOCK` : service),
        moreInfo: isBlocked ? cms.linkMoreInfoBlocked : listed.moreInfo,
        isOn: active.has(service) !== listed.isInverted,
        isBlocked,
      };
    });
    return rows.filter(({ name }) => name);
  });

  protected flip(row: Row): void {
    this.switchTo(!row.isOn, row, row);
  }

  /** `isOn` is where the control goes, which for an inverted service is not where the service goes. */
  protected switchTo(isOn: boolean, { service, on, off }: Switchable, row: Row): void {
    const change = flipOf(service, this.services.active());
    const isAdded = change.state === SvaState.ALTA;
    void this.change.run({
      ...(isOn ? on : off),
      send: () => this.services.post(change),
      onDone: () => {
        if (row.dependent && !isAdded) this.services.forget(row.dependent.service);
        const label = [
          literalNameOf(this.line?.profile ?? CmsProfile.DEFAULT),
          row.name.toLowerCase(),
          isAdded ? 'on' : 'off',
        ];
        this.analytics.sendEventTrack('miLinea', 'configurarLinea', label.join(':'));
      },
      failed: { title: this.cms.literalAlertTitleError, message: this.cms.literalAlertSubtitleError },
    });
  }
}
