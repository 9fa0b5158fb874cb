import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectLine } from '@app/customer/active-line/block-line';
import { SvaState, SvaTechnicalName } from '@app/customer/line-services/line-service-request.model';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus, onBusEvent } from '@app/shell/events/event-bus';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { numberedProfiles } from '@app/shell/session/line-profile';
import { AskFirstDirective } from '../line-services/ask-first.directive';
import { injectLineServices } from '../line-services/line-services';
import { CallCasesCmsModel } from '../line-services/line-settings.cms-model';
import { injectServiceBatch, rivalsOf } from '../line-services/service-batch';

const VOICEMAIL_NUMBER = '640001222';

class VoiceMailCmsModel extends CallCasesCmsModel {
  /** The sentence that the cases complete. */
  literalCallForwarding = '';
  literalDesactivating = '';
}

/** The cases in which calls go to the voicemail. Each tap is sent at once. */
@Component({
  selector: 'voice-mail',
  imports: [AskFirstDirective, BlockFrameComponent, ModuleTitleComponent, StepLostComponent, SwitchComponent],
  template: `
    @if (line) {
      <app-block-frame keepsRoom [data]="services.data" [errorText]="cms.literalMicroError">
        <section class="card" [attr.aria-label]="cms.title">
          <module-title [title]="cms.title" />
          @if (cms.literalCallForwarding) {
            <p class="soft">{{ cms.literalCallForwarding }}</p>
          }
          <ul class="rows">
            @for (service of cms.cases; track $index) {
              <li>
                <app-switch
                  [label]="cms.findDescriptionByCmsModuleJsonKey(service)"
                  [checked]="services.active().has(service)"
                  (askFirst)="flip(service)"
                />
              </li>
            }
          </ul>
        </section>
      </app-block-frame>
    } @else {
      <app-step-lost text="Elige un móvil o un fijo para ver su buzón de voz." />
    }
  `,
  styleUrl: '../line-services/service-rows.css',
  styles: `
    p {
      margin: var(--space-xs) 0 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VoiceMailComponent {
  protected readonly cms = injectCmsModule(new VoiceMailCmsModel());
  protected readonly line = injectLine(...numberedProfiles);
  protected readonly services = injectLineServices(this.line);
  private readonly postAll = injectServiceBatch(this.services, this.cms);
  private readonly bus = inject(EventBus);

  constructor() {
    onBusEvent(AppEvents.refreshVoiceMailComponent, () => void this.services.data.reload());
  }

  protected async flip(touched: string): Promise<void> {
    const { cms } = this;
    const active = this.services.active();
    const isOn = !active.has(touched);
    const rivals = rivalsOf(touched, isOn, cms.cases, SvaTechnicalName.buzon_unconditional);
    const changes = cms.cases
      .filter((service) => service === touched || (rivals.includes(service) && active.has(service)))
      .map((service) => ({ service, state: active.has(service) ? SvaState.BAJA : VOICEMAIL_NUMBER }));
    const name = cms.findDescriptionByCmsModuleJsonKey(touched);
    const waitText = (isOn ? cms.literalActivating : cms.literalDesactivating) + name;
    if (await this.postAll({ changes, waitText })) this.bus.publish(AppEvents.refreshCallForwardinglComponent);
  }
}
