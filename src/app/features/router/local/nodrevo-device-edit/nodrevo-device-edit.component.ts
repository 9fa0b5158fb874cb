/*
 * Edits the name and type that the customer gives to a device received as a page param. The record
 * already kept in LocalDevices fills two signals, which the form binds both ways and from which
 * the row above it draws its preview. Saving writes both values back through LocalDevices and
 * closes the page if that succeeds, while cancelling closes it with nothing written. Without a
 * device the template shows the lost step notice in place of the form.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { injectChange } from '@app/shell/change/change';
import { ChoicesComponent } from '@app/shell/form/choices.component';
import { FieldComponent } from '@app/shell/form/field.component';
import { RouterRowComponent } from '../../pieces/router-row.component';
import { LocalDevices, deviceTypes, iconOfType } from '../local-devices';
import { ConnectedDevice } from '../plugin/router-answers';
import { selectedDeviceParam } from '../router-pages';
import { NodrevoDeviceEditCmsModel } from './nodrevo-device-edit.cms-model';

/** The customer's own name and kind for one device. */
@Component({
  selector: 'nodrevo-device-edit',
  imports: [ChoicesComponent, FieldComponent, ModuleTitleComponent, RouterRowComponent, StepLostComponent],
  template: `
    @if (device) {
      <form class="card stack" (submit)="$event.preventDefault(); saveData(device)">
        <module-title [title]="cms.literalSubtitle" />
        <router-row large [icon]="icon()" [name]="hostName().trim() || device.hostName || device.physAddress" />
        <app-field
          autocapitalize="sentences"
          [label]="cms.literalSelectName"
          [placeholder]="cms.literalSelectNamePlaceholder"
          [(value)]="hostName"
        />
        <app-choices [legend]="cms.literalSelectType" [showLegend]="true" [choices]="choices" [(value)]="type" />
        <div class="button-row">
          <button class="button secondary" type="button" (click)="close()">{{ cms.literalCancel }}</button>
          <button class="button" type="submit" [disabled]="change.locked()">{{ cms.literalAccept }}</button>
        </div>
      </form>
    } @else {
      <app-step-lost />
    }
  `,
  styleUrl: '../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NodrevoDeviceEditComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new NodrevoDeviceEditCmsModel());
  protected readonly device = injectPageParam(selectedDeviceParam);
  private readonly localDevices = inject(LocalDevices);
  /**
   * Needs device and localDevices to be initialised above it. With no device there is no lookup,
   * and the signals below start empty.
   */
  private readonly stored = this.device && this.localDevices.getLocalDevice(this.device);
  protected readonly close = injectClosePage();
  /**
   * While it is locked, the template disables the accept button.
   */
  protected readonly change = injectChange({ once: true });

  /**
   * Needs a key for each value in deviceTypes, because choices looks its labels up here by type. A
   * new type has to be added in both places.
   */
  private readonly labels = {
    mobile: this.cms.literalMobile,
    tablet: this.cms.literalTablet,
    computer: this.cms.literalComputer,
    tv: this.cms.literalTv,
    game: this.cms.literalGame,
    other: this.cms.literalOther,
  };
  protected readonly choices = deviceTypes.map((value) => ({
    value,
    label: this.labels[value],
    icon: iconOfType(value),
  }));
  /**
   * Empty when nothing is stored: the device's own name is not copied into the field. The preview
   * row falls back instead, first to device.hostName and then to physAddress, and does the same
   * for a name made only of spaces.
   */
  protected readonly hostName = signal(this.stored?.hostName ?? '');
  protected readonly type = signal(this.stored?.type ?? '');
  /**
   * Follows the type signal, so the preview icon changes as soon as another type is picked, before
   * anything is saved.
   */
  protected readonly icon = computed(() => iconOfType(this.type()));

  /**
   * The template passes in the device it has already checked, so there is no empty case to handle
   * here.
   */
  protected async saveData(device: ConnectedDevice): Promise<void> {
    // Trimmed as in the preview: " Tele " is stored as "Tele", and a name of spaces alone as an
    // empty string.
    const record = { hostName: this.hostName().trim(), type: this.type() };
    // The async arrow turns an exception thrown by setLocalDevice into a rejected promise, so run
    // meets it as a failed send. The page closes only on success; otherwise it stays open with
    // what the customer entered.
    if (await this.change.run({ send: async () => this.localDevices.setLocalDevice(device, record) }))
      await this.close();
  }
}
