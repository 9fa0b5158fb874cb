import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { WifiListCmsModel } from './wifi-list.cms-model';
import { WifiDataProvider } from '../wifi-data/wifi.data-provider';

/** The Wi-Fi networks of the customer's router. */
@Component({
  selector: 'wifi-list',
  imports: [BlockFrameComponent, ModuleTitleComponent],
  template: `
    <app-block-frame [data]="networks" [errorText]="cms.literalMicroError" [emptyText]="cms.literalEmpty">
      <section class="card">
        <module-title [title]="cms.literalTitle" />
        @for (network of networks.value(); track network.id) {
          <p>{{ network.name }}</p>
        }
        <button class="text-link" type="button" (click)="openLink(cms.helpLink)">{{ cms.helpLink.title }}</button>
      </section>
    </app-block-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WifiListComponent {
  protected readonly cms = injectCmsModule(new WifiListCmsModel());
  private readonly wifi = inject(WifiDataProvider);
  protected readonly networks = blockData(() => this.wifi.getNetworks(), { isEmpty: (list) => !list.length });
  protected readonly openLink = injectOpenLink();
}
