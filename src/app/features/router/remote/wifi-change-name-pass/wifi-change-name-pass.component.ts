import { ChangeDetectionStrategy, Component, WritableSignal, inject, signal, viewChild } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { Change, injectChange } from '@app/shell/change/change';
import { FieldComponent } from '@app/shell/form/field.component';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { PERHAPS_CHANGED } from '../../pieces/perhaps-changed';
import { RemoteNetwork, editedNetworkParam } from '../settings/remote-network';
import { ResourceProvider } from '../settings/resource.provider';
import { findPasswordFault, isValidName } from '../settings/wifi-rules';
import { WifiChangeNamePassCmsModel } from './wifi-change-name-pass.cms-model';

/** A new name or a new password for one network, each with its own button. */
@Component({
  selector: 'wifi-change-name-pass',
  imports: [AlertWarningNewComponent, FieldComponent, ModuleTitleComponent, StepLostComponent],
  templateUrl: './wifi-change-name-pass.component.html',
  styleUrl: '../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WifiChangeNamePassComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new WifiChangeNamePassCmsModel());
  protected readonly network = injectPageParam(editedNetworkParam);
  private readonly router = inject(ResourceProvider);
  private readonly alerts = inject(AlertProvider);
  protected readonly change = injectChange();
  private readonly passwordField = viewChild<FieldComponent>('passwordField');
  private readonly confirmationField = viewChild<FieldComponent>('confirmationField');

  protected readonly name = signal(this.network?.().ssid ?? '');
  protected readonly password = signal('');
  protected readonly passConfirm = signal('');

  protected async validateAndSendNewNameWifi(network: WritableSignal<RemoteNetwork>): Promise<void> {
    // A phone's keyboard puts a blank behind a word.
    const ssid = this.name().trim();
    if (!ssid || ssid === network().ssid) return this.askForData();
    if (!isValidName(ssid)) return this.refuse(this.cms.literalMsgInvalidName);
    await this.save(this.cms.literalMicroError, {
      send: () => this.router.rename(network(), ssid),
      onDone: () => network.update((known) => ({ ...known, ssid })),
    });
  }

  protected async validateAndSendNewPasswordWifi(network: WritableSignal<RemoteNetwork>): Promise<void> {
    const password = this.password();
    if (!password) return this.askForData();
    const fault = findPasswordFault(password, this.passConfirm());
    if (fault) {
      this.passConfirm.set('');
      const texts = {
        length: this.cms.literalMsgInvalidPassword,
        characters: this.cms.literalMsgInvalidPassword2,
        confirmation: this.cms.literalMsgRepitePassword,
      };
      await this.refuse(texts[fault]);
      // The notice leads back to where Enter was pressed: often the other field.
      return (fault === 'confirmation' ? this.confirmationField() : this.passwordField())?.focus();
    }
    await this.save(this.cms.literalMicroErrorPass, {
      send: () => this.router.setPassword(network(), password),
      // Where the router doesn't tell its password, the app doesn't either.
      onDone: () => {
        network.update((known) => ({ ...known, password: known.password && password }));
        this.password.set('');
        this.passConfirm.set('');
      },
    });
  }

  /** Enter leads on to the confirmation while that is empty. */
  protected setFocus(enter: Event, confirmation: FieldComponent): void {
    if (this.passConfirm() || !(enter.target instanceof HTMLInputElement)) return;
    enter.preventDefault();
    confirmation.focus();
  }

  private async save(failureText: string, write: Change<void>): Promise<void> {
    await this.change.run({
      ...write,
      waitText: this.cms.literalGuardarCambios,
      done: { title: this.cms.literalTitleOk, message: this.cms.literalMessageOk },
      lost: PERHAPS_CHANGED,
      failed: { title: this.cms.literalTitleError, message: failureText },
    });
  }

  private askForData(): Promise<void> {
    return this.alerts.tell({
      kind: 'error',
      title: this.cms.literalTitleInsertData,
      message: this.cms.literalMsgInsertData,
    });
  }

  private refuse(fault: string): Promise<void> {
    return this.alerts.tell({ kind: 'error', title: this.cms.literalTitleInvalid, message: `- ${fault}<br>` });
  }
}
