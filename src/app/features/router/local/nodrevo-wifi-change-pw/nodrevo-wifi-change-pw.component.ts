import { ChangeDetectionStrategy, Component, WritableSignal, inject, signal, viewChild } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { injectChange } from '@app/shell/change/change';
import { FieldComponent } from '@app/shell/form/field.component';
import { paragraphs, replaceCmsParams } from '@app/shell/format/texts';
import { Notice } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { PERHAPS_CHANGED } from '../../pieces/perhaps-changed';
import { NodrevoSession } from '../plugin/nodrevo-session';
import { NodrevoProvider } from '../plugin/nodrevo.provider';
import { AccessPoint } from '../plugin/router-answers';
import { explainFailure, injectReturnToEntry, isLoginMissing, selectedWifiParam } from '../router-pages';
import { NodrevoWifiChangePwCmsModel } from './nodrevo-wifi-change-pw.cms-model';

const SHORTEST_PASSWORD = 8;
const NAME_MISSING = 'Escribe un nombre para la red.';
/** The phone that is on this network loses it, and with it the pages beneath. */
const CHANGED: Notice = {
  title: 'Cambio hecho',
  message: 'Si este móvil usaba esa red, vuelve a conectarlo con los datos nuevos.',
};
const signsNotInName = /[/%&$\\"]/;
const signsNotInPassword = /[/%&$\\"-]/;

/** A new name and password for one network of the router at home. */
@Component({
  selector: 'nodrevo-wifi-change-pw',
  imports: [AlertWarningNewComponent, FieldComponent, StepLostComponent],
  template: `
    @if (wifi) {
      <alert-warning-new [literalWarning]="cms.htmlBody" />
      <form class="card stack" (submit)="$event.preventDefault(); applyChanges(wifi)">
        <app-field [label]="cms.literalName" [(value)]="ssid" />
        <app-field
          #passwordField
          type="password"
          autocomplete="new-password"
          [label]="cms.literalPassword"
          [(value)]="password"
        />
        <div class="button-row">
          <button class="button secondary" type="button" (click)="close()">{{ cms.literalButtonCancel }}</button>
          <button class="button" type="submit" [disabled]="change.locked()">{{ cms.literalButtonAccept }}</button>
        </div>
      </form>
    } @else {
      <app-step-lost />
    }
  `,
  styleUrl: '../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NodrevoWifiChangePwComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new NodrevoWifiChangePwCmsModel());
  protected readonly wifi = injectPageParam(selectedWifiParam);
  private readonly router = inject(NodrevoProvider);
  private readonly session = inject(NodrevoSession);
  private readonly alerts = inject(AlertProvider);
  protected readonly close = injectClosePage();
  private readonly returnToEntry = injectReturnToEntry();
  protected readonly change = injectChange();
  private readonly passwordField = viewChild<FieldComponent>('passwordField');

  protected readonly ssid = signal(this.wifi?.().ssid ?? '');
  protected readonly password = signal(this.wifi?.().password ?? '');

  protected async applyChanges(wifi: WritableSignal<AccessPoint>): Promise<void> {
    if (this.change.locked()) return;
    // A phone's keyboard puts a blank behind a word.
    const [ssid, password] = [this.ssid().trim(), this.password()];
    const faults = this.findFaults(ssid, password);
    if (faults.length) {
      await this.alerts.tell({ kind: 'error', title: 'Error', message: paragraphs(...faults) });
      // What is typed next must not be added to a refused password, which nobody sees.
      const { errorMsgPassLength, errorMsgPassCharacters } = this.cms;
      if ([errorMsgPassLength, errorMsgPassCharacters].includes(faults[0])) this.passwordField()?.focus();
      return;
    }
    let mustLogIn = false;
    const isDone = await this.change.run({
      send: () => this.router.editAccessPointCredentials(wifi(), ssid, password),
      onDone: () => wifi.update((point) => ({ ...point, ssid })),
      done: this.withOtherBand(CHANGED, wifi()),
      lost: this.withOtherBand(PERHAPS_CHANGED, wifi()),
      failed: (_code, failure) => {
        mustLogIn = isLoginMissing(failure);
        return explainFailure(failure, { title: this.cms.literalError, message: this.cms.literalRouterError });
      },
    });
    if (isDone) await this.close();
    if (mustLogIn) await this.returnToEntry();
  }

  /** Each band has a password of its own, though the list shows a name that both send only once. */
  private withOtherBand(notice: Notice, point: AccessPoint): Notice {
    if (!this.session.getNamesakes(point).length) return notice;
    const told = replaceCmsParams(this.cms.literalOtherBand, [point.ssid]);
    return { ...notice, message: paragraphs(notice.message, told) };
  }

  private findFaults(ssid: string, password: string): string[] {
    const nameless = ssid ? [] : [NAME_MISSING];
    if (password.length < SHORTEST_PASSWORD) return [this.cms.errorMsgPassLength, ...nameless];
    return [
      ...(signsNotInPassword.test(password) ? [this.cms.errorMsgPassCharacters] : []),
      ...(signsNotInName.test(ssid) ? [this.cms.errorMsgSSIDCharacters] : nameless),
    ];
  }
}
