import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChildren } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { confirmLeaving } from '@app/cms/navigation/confirm-leaving';
import { injectLine } from '@app/customer/active-line/block-line';
import { SvaState, SvaTechnicalName } from '@app/customer/line-services/line-service-request.model';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus, onBusEvent } from '@app/shell/events/event-bus';
import { FieldComponent } from '@app/shell/form/field.component';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { isValidPhoneNumber } from '@app/shell/format/phones';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { numberedProfiles } from '@app/shell/session/line-profile';
import { ActiveServices, ServiceChange, injectLineServices } from '../line-services/line-services';
import { injectServiceBatch, rivalsOf } from '../line-services/service-batch';
import { CallForwardingCmsModel } from './call-forwarding.cms-model';

/** One case as the customer has set it, saved or not. */
interface Forwarding {
  service: string;
  isOn: boolean;
  phoneNumber: string;
  /** Its number failed the check of the last save. */
  isWrong?: boolean;
}

/** The switches of the voicemail, which stand on the same page, act at once. */
const UNSAVED = {
  title: '¿Salir sin guardar?',
  message: 'Los desvíos que no has guardado seguirán como estaban.',
  yes: 'Salir',
  no: 'Seguir aquí',
};

/** The backend may put a country code before the number. */
const numberOf = (service: string, active?: ActiveServices) => active?.get(service)?.slice(-9);

/** The cases in which calls go to another number. Nothing is sent until the customer saves. */
@Component({
  selector: 'call-forwarding',
  imports: [BlockFrameComponent, FieldComponent, ModuleTitleComponent, StepLostComponent, SwitchComponent],
  template: `
    @if (line) {
      <app-block-frame [data]="services.data" [errorText]="cms.literalMicroError">
        <form
          class="card"
          novalidate
          [attr.aria-label]="cms.title"
          (submit)="$event.preventDefault(); saveChanges($event.submitter)"
        >
          <module-title [title]="cms.title" />
          <ul class="rows">
            @for (row of rows(); track $index) {
              <li>
                <app-switch
                  [label]="cms.findDescriptionByCmsModuleJsonKey(row.service)"
                  [checked]="row.isOn"
                  (checkedChange)="flip(row.service, $event)"
                />
                @if (row.isOn) {
                  <app-field
                    type="tel"
                    [label]="cms.literalCallForwarding"
                    [placeholder]="cms.literalEnterNumber"
                    [error]="row.isWrong ? cms.literalEnterNumber : ''"
                    [value]="row.phoneNumber"
                    (valueChange)="type(row.service, $event)"
                  />
                }
              </li>
            }
          </ul>
          @if (rows().length) {
            <button class="button" type="submit">{{ cms.literalButton }}</button>
          }
        </form>
      </app-block-frame>
    } @else {
      <app-step-lost text="Elige un móvil o un fijo para ver sus desvíos." />
    }
  `,
  styleUrl: '../line-services/service-rows.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CallForwardingComponent {
  protected readonly cms = injectCmsModule(new CallForwardingCmsModel());
  protected readonly line = injectLine(...numberedProfiles);
  protected readonly services = injectLineServices(this.line);
  private readonly postAll = injectServiceBatch(this.services, this.cms);
  private readonly alerts = inject(AlertProvider);
  private readonly bus = inject(EventBus);

  /** What the customer has set and not saved yet. It outlasts every new read of the line. */
  private readonly unsaved = signal<ReadonlyMap<string, Forwarding>>(new Map());
  protected readonly rows = computed(() =>
    this.cms.cases.map((service): Forwarding => {
      const phoneNumber = numberOf(service, this.services.active());
      const saved = { service, isOn: phoneNumber !== undefined, phoneNumber: phoneNumber ?? '' };
      return this.unsaved().get(service) ?? saved;
    }),
  );

  private readonly fields = viewChildren(FieldComponent);

  constructor() {
    confirmLeaving(UNSAVED, () => this.changes().length > 0);
    onBusEvent(AppEvents.refreshCallForwardinglComponent, () => void this.services.data.reload());
  }

  protected flip(touched: string, isOn: boolean): void {
    const rivals = rivalsOf(touched, isOn, this.cms.cases, SvaTechnicalName.desvio_unconditional);
    this.set(
      { service: touched, isOn, phoneNumber: '' },
      ...rivals.map((service) => ({ service, isOn: false, phoneNumber: '' })),
    );
  }

  protected type(service: string, phoneNumber: string): void {
    this.set({ service, isOn: true, phoneNumber });
  }

  protected async saveChanges(button: HTMLElement | null): Promise<void> {
    const { cms } = this;
    const typed = this.rows().filter(({ isOn }) => isOn);
    const wrong = typed.filter(({ phoneNumber }) => !isValidPhoneNumber(phoneNumber));
    if (wrong.length) {
      this.fields()[typed.indexOf(wrong[0])].focus();
      return this.set(...wrong.map((row) => ({ ...row, isWrong: true })));
    }
    const changes = this.changes();
    if (!changes.length) {
      const message = cms.literalAlertSubtitleWarning;
      return this.alerts.tell({ kind: 'warning', title: cms.literalAlertTitelWarning, message });
    }
    // The field that has the focus after the Enter key goes with a number that is refused.
    if (document.activeElement instanceof HTMLInputElement) button?.focus({ preventScroll: true });
    const secondFactor = { operation: 'modifyCall-forwarding' };
    // What wasn't made must not stand there as if it were, not even beneath the notice about it.
    const showLine = () => this.unsaved.set(new Map());
    const waitText = cms.literalGuardarCambios;
    const made = await this.postAll({ changes, waitText, secondFactor, beforeNotice: showLine });
    if (!made) return;
    if (made.size) this.bus.publish(AppEvents.refreshVoiceMailComponent);
    // Without the code nothing more is sent, and what was typed waits for the next try.
    this.unsaved.update((rows) => new Map([...rows].filter(([service]) => !made.has(service))));
    if (made.size < changes.length) await this.services.data.reload();
  }

  private set(...changed: Forwarding[]): void {
    this.unsaved.update((rows) => new Map([...rows, ...changed.map((row) => [row.service, row] as const)]));
  }

  /** What goes on comes before what goes off, so that no call is lost in between. */
  private changes(): ServiceChange[] {
    const active = this.services.active();
    const on = this.rows().filter((row) => row.isOn && row.phoneNumber !== numberOf(row.service, active));
    const off = this.rows().filter((row) => !row.isOn && active.has(row.service));
    return [
      ...on.map(({ service, phoneNumber }) => ({ service, state: phoneNumber })),
      ...off.map(({ service }) => ({ service, state: SvaState.BAJA })),
    ];
  }
}
