import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockDataAbout } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { BlockLine } from '@app/customer/active-line/block-line';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { give } from '@app/shell/navigation/nav-param';
import { injectHomeLine } from '../../pieces/home-line';
import { NoHomeLineComponent } from '../../pieces/no-home-line.component';
import { RouterRowComponent } from '../../pieces/router-row.component';
import { RouterReadingProvider } from '../reading/router-reading.provider';
import { RemoteNetwork, networkParam, networksOf } from '../settings/remote-network';
import { WifiListCmsModel } from './wifi-list.cms-model';

/** The networks of the line's router, as the backend reads them. */
@Component({
  selector: 'wifi-list',
  imports: [BlockFrameComponent, ModuleTitleComponent, RouterRowComponent, NoHomeLineComponent],
  template: `
    @if (reading) {
      <app-block-frame
        loadingText="Estamos consultando tu router…"
        [data]="reading"
        [errorText]="cms.literalMicroError"
        [emptyText]="reading.value()?.hasFailed ? cms.literalWifiNoDiagnostic : cms.literalNoWifis"
      >
        <section class="card list">
          <module-title [title]="cms.title" />
          <ul class="rows">
            @for (network of reading.value()?.networks; track network.index) {
              <li>
                <button
                  router-row
                  type="button"
                  icon="assets/icon/wifi.svg"
                  [name]="network.ssid || cms.urlCmsConfiguration.title"
                  [status]="network.enabled ? cms.literalWifiActiva : cms.literalWifiInactiva"
                  [tone]="network.enabled ? 'good' : 'bad'"
                  (click)="goToLink(network)"
                ></button>
              </li>
            }
          </ul>
        </section>
      </app-block-frame>
    } @else {
      <no-home-line />
    }
  `,
  styleUrl: '../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WifiListComponent {
  protected readonly cms = injectCmsModule(new WifiListCmsModel());
  private readonly line = injectHomeLine();
  private readonly readings = inject(RouterReadingProvider);
  private readonly openLink = injectOpenLink();

  protected readonly reading = blockDataAbout(this.line, (line) => this.read(line), {
    rereadAfter: 'lostAnswers',
    isEmpty: ({ networks }) => !networks.length,
  });

  constructor() {
    // Not `reload`: a row that stood there meanwhile would hand on the network as it was.
    onBusEvent(AppEvents.refreshWifiList, () => void this.reading?.restart());
  }

  protected goToLink(network: RemoteNetwork): void {
    const link = this.cms.urlCmsConfiguration;
    if (link.url) void this.openLink(link, give(networkParam, network));
  }

  private async read({ phoneNumber }: BlockLine) {
    const reading = await this.readings.read(phoneNumber);
    return { hasFailed: reading.test.isTestMeasureError, networks: networksOf(reading, phoneNumber) };
  }
}
