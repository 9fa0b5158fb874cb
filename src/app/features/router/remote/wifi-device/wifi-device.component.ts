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
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { EditorIconComponent } from '../../pieces/editor-icon.component';
import { RouterRowComponent } from '../../pieces/router-row.component';
import { DeviceNamesStorageProvider } from '../devices/device-names-storage.provider';
import { RemoteDevice, deviceParam } from '../devices/remote-devices';
import { WifiDeviceCmsModel } from './wifi-device.cms-model';

/** One device of the remote lists, to which the customer can give a name. */
@Component({
  selector: 'wifi-device',
  imports: [EditorIconComponent, FieldComponent, RouterRowComponent, StepLostComponent],
  template: `
    @if (device) {
      <section class="card stack">
        <router-row
          large
          [image]="cms.iconPhone.url"
          [name]="name() || device.macAddress"
          [status]="device.conected ? cms.literalConnected : cms.literalNoConnected"
          [statusIcon]="device.conected ? 'assets/icon/ico_device_wifi.svg' : ''"
          [tone]="device.conected ? 'good' : 'soft'"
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
  private readonly change = injectChange();
  private readonly field = viewChild(FieldComponent);
  private readonly pencil = viewChild<ElementRef<HTMLElement>>('pencil');

  protected readonly name = signal(this.device?.name ?? '');
  protected readonly typedName = signal('');
  protected readonly editable = signal(false);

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
}
