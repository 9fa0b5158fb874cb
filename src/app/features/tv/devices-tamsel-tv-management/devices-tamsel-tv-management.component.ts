/*
 * Shows the devices linked to the TV account and lets the customer unlink those that allow it. The
 * account's devices are read into `linked`, from which `devices` derives the rows that the
 * template draws. A tap on a row's button goes to `checkConfirm`, which passes the question, the
 * request and the result messages to the shared change runner. After a success the row is replaced
 * locally, without asking for a new read here. Without a TV line the template shows a notice in
 * place of the list.
 */
import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectChange } from '@app/shell/change/change';
import { replaceCmsParams } from '@app/shell/format/texts';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { NoTvLineComponent } from '../no-tv-line.component';
import { TvAccountProvider } from '../tv-account.provider';
import { injectTvLine, requireLine } from '../tv-line';
import { TvDeviceItemModel, deviceRows, freePlace } from './device-rows';
import { DevicesTamselTvManagementCmsModel } from './devices-tamsel-tv-management.cms-model';

/** The devices of the TV account and its free places. */
@Component({
  selector: 'devices-tamsel-tv-management',
  imports: [BlockFrameComponent, IconButtonComponent, ModuleBodyHtmlComponent, ModuleTitleComponent, NoTvLineComponent],
  template: `
    @if (line) {
      <app-block-frame
        [data]="linked"
        [loadingText]="cms.literalSpinnerCargando"
        [errorText]="cms.literalMensageErrorListaDispositivo"
      >
        <section class="card stack">
          <module-title [title]="cms.title" />
          <module-body-html [htmlBody]="cms.htmlBody" />
          <ul class="rows">
            @for (device of devices(); track $index) {
              <li [class.soft]="!device.serialNumber" [class.linked]="device.serialNumber">
                <div>
                  <p class="name">{{ device.name }}</p>
                  <p class="status">{{ device.status }}</p>
                </div>
                @if (device.deactivate) {
                  <button
                    app-icon-button
                    [icon]="cms.imageIconDelete.url || 'assets/icon/trash.svg'"
                    [attr.aria-label]="'Desvincular ' + device.name"
                    [disabled]="change.locked()"
                    (click)="checkConfirm(device)"
                  ></button>
                }
              </li>
            }
          </ul>
        </section>
      </app-block-frame>
    } @else {
      <no-tv-line />
    }
  `,
  styles: `
    li {
      padding-block: 10px;
    }

    p {
      margin: 0;
      overflow-wrap: anywhere;
    }

    .status {
      font-size: var(--text-s);
    }

    .linked .name {
      font-weight: 600;
    }

    .linked .status {
      color: var(--good);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DevicesTamselTvManagementComponent {
  protected readonly cms = injectCmsModule(new DevicesTamselTvManagementCmsModel());
  /**
   * May be missing: the template tests it before it shows the list, and `requireLine` stands
   * wherever a phone number is needed.
   */
  protected readonly line = injectTvLine();
  private readonly account = inject(TvAccountProvider);
  /**
   * Its `locked()` disables the unlink buttons of all rows at once, so a second device can't be
   * unlinked while it holds.
   */
  protected readonly change = injectChange();
  protected readonly linked = blockData(() => this.account.getDevices(requireLine(this.line).phoneNumber), {
    rereadAfter: 'lostAnswers',
  });
  /**
   * A linked signal can be written like a plain one, which lets `checkConfirm` free a place by
   * hand, yet it is computed anew when `linked` gets a new value. A local change thus lasts until
   * the next read. As long as there is no value the rows are empty.
   */
  protected readonly devices = linkedSignal(() => {
    const linked = this.linked.value();
    return linked ? deviceRows(linked, this.cms) : [];
  });

  /**
   * Reached from rows whose `deactivate` is true, so the serial number that identifies the device
   * in the request isn't empty.
   */
  protected checkConfirm(device: TvDeviceItemModel): void {
    const { cms } = this;
    // Serves both the question and the notice of success, so the two name the same device.
    const withName = (text: string) => replaceCmsParams(text, { '<dispositivo>': device.name });
    void this.change.run({
      ask: {
        title: cms.titleWarning,
        message: withName(cms.literalWarningUnlinkDevice),
        yes: cms.literalButtonSuccessWarning,
        no: cms.literalButtonCancelWarning,
      },
      send: () => this.account.unlinkDevice(requireLine(this.line).phoneNumber, device.serialNumber),
      waitText: cms.literalSpinnerEliminando,
      // Finds the row by identity, not by name or serial number. If a new read has replaced the
      // rows meanwhile, none matches and the fresh list stays. The index is kept: unlinking the
      // third of five rows leaves free place 3 there, and the rows below don't move.
      onDone: () =>
        this.devices.update((rows) => rows.map((row, index) => (row === device ? freePlace(index, cms) : row))),
      done: {
        title: cms.literalTitleOkEliminarDispositivo,
        message: withName(cms.literalSubtitleOkEliminarDispositivo),
      },
      failed: { title: cms.literalTitleErrorEliminarDispositivo, message: cms.literalSubtitleErrorEliminarDispositivo },
    });
  }
}
