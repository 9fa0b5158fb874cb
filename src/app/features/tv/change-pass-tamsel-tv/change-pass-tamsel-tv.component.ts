import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { CredentialProvider } from '@app/credentials/credential/credential.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { injectChange } from '@app/shell/change/change';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { NoTvLineComponent } from '../no-tv-line.component';
import { SecretTwice } from '../secret-twice/secret-twice';
import { SecretTwiceComponent, SecretTwiceTexts } from '../secret-twice/secret-twice.component';
import { injectTvLine } from '../tv-line';
import { ChangePassTamselTvCmsModel } from './change-pass-tamsel-tv.cms-model';

const MIN_LENGTH = 8;

/** A new password for the TV account. */
@Component({
  selector: 'change-pass-tamsel-tv',
  imports: [ModuleBodyHtmlComponent, ModuleTitleComponent, SecretTwiceComponent, NoTvLineComponent],
  template: `
    @if (line) {
      <section class="card stack">
        <module-title [title]="cms.title" />
        <module-body-html [htmlBody]="cms.htmlBody" />
        <app-secret-twice
          [form]="form"
          [texts]="texts"
          [locked]="change.locked()"
          (send)="onValidPasswordEntered(line.phoneNumber)"
        />
      </section>
    } @else {
      <no-tv-line />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangePassTamselTvComponent {
  protected readonly cms = injectCmsModule(new ChangePassTamselTvCmsModel());
  protected readonly line = injectTvLine();
  private readonly customer = inject(CustomerViewProvider);
  private readonly credentials = inject(CredentialProvider);
  private readonly utils = inject(AppUtilsProvider);
  protected readonly change = injectChange();

  protected readonly form = new SecretTwice([
    { message: this.cms.literalNoSymbols, isBroken: (password) => !this.utils.isAlfaNumeric(password) },
    { message: this.cms.literalNoLength, isBroken: (password) => this.utils.isMinLength(password, MIN_LENGTH) },
  ]);
  protected readonly texts: SecretTwiceTexts = {
    label: this.cms.literalPass,
    placeholder: this.cms.passPlaceHolder,
    confirmLabel: this.cms.literarConfirmacionPass,
    confirmPlaceholder: this.cms.passConfirmPlaceHolder,
    noMatch: this.cms.literalNoMatch,
    button: this.cms.literalBotonChangePass,
  };

  protected onValidPasswordEntered(phoneNumber: string): void {
    if (!this.form.isValid()) return;
    const { cms } = this;
    const password = this.form.secret();
    let wasSent = false;
    void this.change.run({
      send: async () => {
        await this.customer.getData();
        wasSent = true;
        await this.credentials.changePwdTvPrivate(phoneNumber, null, password, null);
      },
      waitText: cms.literalSpinnerCambiandoPass,
      secondFactor: { operation: 'modifyPasswordTv' },
      onDone: () => this.form.clear(),
      done: { title: cms.literalTitleCambioOk, message: cms.literalMsjCambioOk },
      failed: (code) => ({
        title: cms.literalTitleCambioKo,
        message: wasSent ? this.credentials.getErrorMsg(code) : cms.literalMsjCambioKo,
      }),
    });
  }
}
