import { ChangeDetectionStrategy, Component, WritableSignal, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { give } from '@app/shell/navigation/nav-param';
import { RouterRowComponent } from '../../pieces/router-row.component';
import { stateOf } from '../access-point-state';
import { NodrevoProvider } from '../plugin/nodrevo.provider';
import { AccessPoint } from '../plugin/router-answers';
import { routerData, selectedWifiParam } from '../router-pages';
import { NodrevoWifiListCmsModel } from './nodrevo-wifi-list.cms-model';

/** The networks of the router at home. */
@Component({
  selector: 'nodrevo-wifi-list',
  imports: [BlockFrameComponent, CmsPillComponent, ModuleTitleComponent, RouterRowComponent],
  template: `
    <app-block-frame [data]="wifis">
      <section class="card list">
        <module-title [title]="cms.literalWifiConnections" />
        <p class="soft">{{ cms.literalWifiDesc }}</p>
        <ul class="rows">
          @for (wifi of wifis.value(); track $index) {
            @let state = stateOf(wifi());
            <li>
              <button
                router-row
                type="button"
                icon="assets/icon/wifi.svg"
                [image]="state.image"
                [name]="wifi().ssid"
                [status]="state.text"
                [tone]="state.tone"
                (click)="goToLinkEditWifi(wifi)"
              ></button>
            </li>
          }
        </ul>
        @if (cms.scheduleActive) {
          <module-link class="ruled" [cmsModuleInput]="cms.linkWifiSchedule" />
        }
      </section>
    </app-block-frame>
  `,
  styleUrl: '../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NodrevoWifiListComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new NodrevoWifiListCmsModel());
  private readonly router = inject(NodrevoProvider);
  private readonly openLink = injectOpenLink();

  protected readonly wifis = routerData(
    () => this.readNetworks(),
    { title: this.cms.literalError, message: this.cms.literalRouterError },
    { rereadAfter: 'lostAnswers' },
  );
  protected readonly stateOf = (point: AccessPoint) => stateOf(point, this.cms);

  protected goToLinkEditWifi(wifi: WritableSignal<AccessPoint>): void {
    void this.openLink(this.cms.linkWifiListEdit, give(selectedWifiParam, wifi));
  }

  /** One band after the other. A name that several bands send is one network, that of the first. */
  private async readNetworks(): Promise<WritableSignal<AccessPoint>[]> {
    const points: AccessPoint[] = [];
    for (const id of await this.router.getWifi()) points.push(...(await this.router.getWifiInterface(id)));
    return points
      .filter((point) => point === points.find(({ ssid }) => ssid === point.ssid))
      .map((point) => signal(point));
  }
}
