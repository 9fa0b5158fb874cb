import { ChangeDetectionStrategy, Component, WritableSignal, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { Analytics } from '@app/shell/analytics/analytics';
import { injectChange } from '@app/shell/change/change';
import { FieldComponent } from '@app/shell/form/field.component';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { paragraphs, replaceCmsParams } from '@app/shell/format/texts';
import { openExternally } from '@app/shell/native/system-browser';
import { give } from '@app/shell/navigation/nav-param';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { EditorIconComponent } from '../../pieces/editor-icon.component';
import { RouterRowComponent } from '../../pieces/router-row.component';
import { stateOf } from '../access-point-state';
import { NodrevoSession } from '../plugin/nodrevo-session';
import { NodrevoProvider } from '../plugin/nodrevo.provider';
import { AccessPoint } from '../plugin/router-answers';
import { explainFailure, injectReturnToEntry, routerData, selectedWifiParam } from '../router-pages';
import { NodrevoWifiListEditCmsModel } from './nodrevo-wifi-list-edit.cms-model';

/** One network of the router at home: its switch, its password to share, and the way to change it. */
@Component({
  selector: 'nodrevo-wifi-list-edit',
  imports: [
    BlockFrameComponent,
    EditorIconComponent,
    FieldComponent,
    ModuleTitleComponent,
    RouterRowComponent,
    StepLostComponent,
    SwitchComponent,
  ],
  templateUrl: './nodrevo-wifi-list-edit.component.html',
  styleUrl: '../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NodrevoWifiListEditComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new NodrevoWifiListEditCmsModel());
  protected readonly wifi = injectPageParam(selectedWifiParam);
  private readonly router = inject(NodrevoProvider);
  private readonly session = inject(NodrevoSession);
  private readonly alerts = inject(AlertProvider);
  private readonly analytics = inject(Analytics);
  private readonly openLink = injectOpenLink();
  private readonly returnToEntry = injectReturnToEntry();
  protected readonly change = injectChange();

  protected readonly password = this.wifi && this.readPassword(this.wifi);
  protected readonly stateOf = (point: AccessPoint) => stateOf(point, this.cms);

  protected async toggleStatus(wifi: WritableSignal<AccessPoint>, on: boolean): Promise<void> {
    const { cms } = this;
    if (!this.password?.value()) {
      return this.alerts.tell({ kind: 'warning', title: cms.popupTitleErrorPass, message: cms.popupMsgErrorPass });
    }
    const status = on ? 'Up' : 'Down';
    const otherBand = this.session.hasOtherBandOn(wifi()) ? cms.literalOtherBand : '';
    const question = {
      title: cms.literalDisableWifiTitle,
      message: paragraphs(cms.literalDisableWifiMessage, replaceCmsParams(otherBand, [wifi().ssid])),
      yes: cms.literalDisableWifiOk,
      no: cms.literalDisableWifiCancel,
    };
    if (!on && !(await this.alerts.ask(question))) return;
    this.analytics.sendEventTrack('nodrevo', 'wifi', on ? 'activacion' : 'desactivacion');
    const isDone = await this.change.run({
      send: () => this.router.setAccessPointStatus(wifi(), status),
      waitText: on ? cms.literalDisableWifiActivating : cms.literalDisableWifiDeactivating,
      onDone: () => wifi.update((point) => ({ ...point, status })),
      failed: (_code, failure) =>
        explainFailure(failure, { title: cms.literalRouterDisconnectedTitle, message: cms.literalRouterDisconnected }),
    });
    if (!isDone) await this.returnToEntry();
  }

  protected goToLinkChangeWifiPW(wifi: WritableSignal<AccessPoint>): void {
    void this.openLink(this.cms.linkWifiListEdit, give(selectedWifiParam, wifi));
  }

  /** Not as a link of the CMS: those fill in the customer's sign-on token wherever they find its mark. */
  protected sharePass(password: string): void {
    openExternally(this.cms.urlWhatsaap + encodeURIComponent(password));
  }

  private readPassword(wifi: WritableSignal<AccessPoint>): BlockData<string> {
    const load = async () => {
      // The name too: the answer to a change of it may have been lost.
      const told = await this.router.getWifiAccessPoint(wifi());
      wifi.update((point) => ({ ...point, ...told }));
      return told.password;
    };
    const { literalRouterGetInfoTitle: title, literalRouterGetInfo: message } = this.cms;
    return routerData(load, { title, message }, { onEntry: true });
  }
}
