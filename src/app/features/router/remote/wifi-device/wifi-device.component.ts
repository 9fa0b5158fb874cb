import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { injectChange } from '@app/shell/change/change';
import { FieldComponent } from '@app/shell/form/field.component';
import { Question } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { EditorIconComponent } from '../../pieces/editor-icon.component';
import { RouterRowComponent } from '../../pieces/router-row.component';
import { DeviceNamesStorageProvider } from '../devices/device-names-storage.provider';
import { MacFilter, UnfinishedFilter, UnknownFilter } from '../devices/mac-filter';
import { RemoteDevice, deviceParam } from '../devices/remote-devices';
import { WifiDeviceCmsModel } from './wifi-device.cms-model';

const BLOCK_QUESTION: Question = {
  title: '¿Bloqueas este dispositivo?',
  message: 'No podrá entrar en tu Wi-Fi. Si es el que estás usando, te quedarás sin conexión.',
  yes: 'Bloquear',
};

const LET_OTHERS_IN_QUESTION: Question = {
  title: '¿Seguimos adelante?',
  message: `Tu router no nos ha dicho qué dispositivos tiene bloqueados, y aún no hemos cambiado nada. Si sigues, los
    demás que estuvieran bloqueados podrían volver a entrar en tu Wi-Fi.`,
  yes: 'Seguir',
};

/** One device of the remote lists. The customer can give it a name, and block it. */
@Component({
  selector: 'wifi-device',
  imports: [EditorIconComponent, FieldComponent, RouterRowComponent, StepLostComponent],
  template: `
    @if (device) {
      @let isConnected = device.enabled && enabled();
      <section class="card stack">
        <router-row
          large
          [image]="cms.iconPhone.url"
          [name]="name() || device.macAddress"
          [status]="isConnected ? cms.literalConnected : cms.literalNoConnected"
          [statusIcon]="isConnected ? 'assets/icon/ico_device_wifi.svg' : ''"
          [tone]="isConnected ? 'good' : 'soft'"
        >
          @if (device.macAddress) {
            <button
              #pencil
              class="icon-button"
              type="button"
              aria-label="Cambiar el nombre"
              [attr.aria-expanded]="editable()"
              (click)="editData()"
            >
              <editor-icon fallback="pencil" [image]="cms.iconEdit" />
            </button>
          }
        </router-row>
        @if (editable()) {
          <form (submit)="$event.preventDefault(); confirmEdit(device)">
            <app-field label="Nombre" autocapitalize="sentences" [maxlength]="24" [(value)]="typedName">
              <button class="icon-button" type="submit" aria-label="Guardar el nombre">
                <editor-icon fallback="tick" [image]="cms.iconCheck" />
              </button>
              <button class="icon-button" type="button" aria-label="Cancelar" (click)="closeEdit()">
                <editor-icon fallback="ico_aspa" [image]="cms.iconClose" />
              </button>
            </app-field>
          </form>
        }
        @if (device.macAddress) {
          <button
            class="button secondary"
            type="button"
            [disabled]="change.locked() || isReading()"
            (click)="modifyStatus(device)"
          >
            {{ enabled() ? 'Bloquear' : 'Desbloquear' }}
          </button>
        }
      </section>
    } @else {
      <app-step-lost [text]="cms.literalError" />
    }
  `,
  styleUrl: '../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WifiDeviceComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new WifiDeviceCmsModel());
  protected readonly device = injectPageParam(deviceParam);
  private readonly names = inject(DeviceNamesStorageProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly injector = inject(Injector);
  private readonly filter = inject(MacFilter);
  protected readonly change = injectChange();
  private readonly field = viewChild(FieldComponent);
  private readonly pencil = viewChild<ElementRef<HTMLElement>>('pencil');

  protected readonly name = signal(this.device?.name ?? '');
  protected readonly typedName = signal('');
  protected readonly editable = signal(false);
  protected readonly enabled = signal(!!this.device?.enabled);
  protected readonly isReading = signal(false);

  protected editData(): void {
    this.typedName.set(this.name());
    this.editable.set(true);
    afterNextRender(() => this.field()?.focus(), { injector: this.injector });
  }

  protected closeEdit(): void {
    this.editable.set(false);
    this.pencil()?.nativeElement.focus();
  }

  protected async confirmEdit({ macAddress }: RemoteDevice): Promise<void> {
    const name = this.typedName().trim();
    const title = this.cms.literalTitleErrorName;
    if (!name) return this.alerts.tell({ kind: 'error', title, message: this.cms.literalErrorNameEmpty });
    const isDone = await this.change.run({
      send: () => this.names.setData(macAddress, name),
      waitText: this.cms.literalSpinnerEditName,
      onDone: () => this.name.set(name),
      failed: { title, message: this.cms.literalErrorName },
    });
    if (isDone) this.closeEdit();
  }

  protected async modifyStatus(device: RemoteDevice, mayLetOthersIn = false): Promise<void> {
    const { cms } = this;
    const enabled = !this.enabled();
    const question = enabled ? undefined : BLOCK_QUESTION;
    let isFilterUnknown = false;
    await this.change.run({
      ask: mayLetOthersIn ? LET_OTHERS_IN_QUESTION : question,
      send: () => this.filter.setEnabled(device, enabled, mayLetOthersIn),
      waitText: enabled ? cms.literalUnlock : cms.literalBlock,
      onDone: () => this.enabled.set(enabled),
      done: {
        title: cms.literalTitleOk,
        message: enabled ? cms.literalSubtitleOkUnlock : cms.literalSubtitleOkBlock,
      },
      failed: (_code, failure) => {
        isFilterUnknown = failure instanceof UnknownFilter;
        if (isFilterUnknown) return undefined;
        if (failure instanceof UnfinishedFilter && failure.networks) void this.readAgain(device);
        return { title: cms.literalTitleError, message: this.messageOf(failure) };
      },
    });
    if (isFilterUnknown) await this.modifyStatus(device, true);
  }

  /** Where the router doesn't say, the button stays as it was, to try again. */
  private async readAgain(device: RemoteDevice): Promise<void> {
    this.isReading.set(true);
    const enabled = await this.filter.isEnabled(device);
    this.enabled.update((known) => enabled ?? known);
    this.isReading.set(false);
  }

  private messageOf(failure: unknown): string {
    const { literalMicroError, literalNoWifi } = this.cms;
    if (!(failure instanceof UnfinishedFilter)) return literalMicroError;
    const { changed, networks } = failure;
    if (!networks) return literalNoWifi;
    const howFar = `<p>El cambio solo nos consta en ${changed} de tus ${networks} redes Wi-Fi.</p>`;
    return changed ? literalMicroError + howFar : literalMicroError;
  }
}
