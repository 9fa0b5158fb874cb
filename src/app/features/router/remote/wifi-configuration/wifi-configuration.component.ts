import {
  ChangeDetectionStrategy,
  Component,
  WritableSignal,
  computed,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { injectChange } from '@app/shell/change/change';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { give } from '@app/shell/navigation/nav-param';
import { injectHomeLine } from '../../pieces/home-line';
import { NoHomeLineComponent } from '../../pieces/no-home-line.component';
import { RouterReadingProvider } from '../reading/router-reading.provider';
import {
  RemoteNetwork,
  editedNetworkParam,
  isSwitchable,
  nameOfNetwork,
  networkParam,
  networksOf,
} from '../settings/remote-network';
import { ResourceProvider } from '../settings/resource.provider';
import { WifiConfigurationCmsModel } from './wifi-configuration.cms-model';

/** One network: its switch, its name and its password. Opened without one, it shows that of a router with no other. */
@Component({
  selector: 'wifi-configuration',
  imports: [
    BlockFrameComponent,
    CmsPillComponent,
    ModuleTitleComponent,
    NoHomeLineComponent,
    StepLostComponent,
    SwitchComponent,
  ],
  template: `
    @if (given || line) {
      <app-block-frame loadingText="Estamos consultando tu router…" [data]="data" [errorText]="errorText">
        @if (network(); as network) {
          <section class="card list">
            <module-title [title]="cms.title" />
            <app-switch
              [label]="cms.literalActivated"
              [checked]="isOn()"
              [disabled]="change.locked()"
              (checkedChange)="modifyStatus($event)"
            />
            <dl class="facts ruled">
              <div>
                <dt>{{ cms.literalName }}</dt>
                <dd>{{ nameOf(network) }}</dd>
              </div>
              @if (network.password) {
                <div>
                  <dt>{{ cms.literalPassword }}</dt>
                  <dd>{{ network.password }}</dd>
                </div>
              }
            </dl>
            <module-link class="ruled" [cmsModuleInput]="cms.urlCmsChangePass" [params]="params()" />
          </section>
        } @else {
          <app-step-lost text="Vuelve atrás y elige una de tus redes." />
        }
      </app-block-frame>
    } @else {
      <no-home-line />
    }
  `,
  styleUrl: '../../pieces/router-cards.css',
  styles: `
    app-switch {
      margin-block: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WifiConfigurationComponent {
  protected readonly cms = injectCmsModule(new WifiConfigurationCmsModel());
  protected readonly given = injectPageParam(networkParam);
  protected readonly line = injectHomeLine();
  private readonly readings = inject(RouterReadingProvider);
  private readonly router = inject(ResourceProvider);
  protected readonly change = injectChange();

  protected readonly data = blockData(this.createLoader(), { rereadAfter: 'lostAnswers' });
  protected readonly network = computed(() => this.data.value()?.());
  protected readonly isOn = linkedSignal(() => !!this.network()?.enabled);
  protected readonly params = computed(() => {
    const network = this.data.value();
    return network ? [give(editedNetworkParam, network)] : [];
  });
  protected readonly errorText = `<b>${this.cms.literalTitleMicroError}</b> ${this.cms.literalMicroError}`;
  protected readonly nameOf = nameOfNetwork;

  protected async modifyStatus(enabled: boolean): Promise<void> {
    const { cms } = this;
    const network = this.data.value();
    if (!network) return;
    this.isOn.set(enabled);
    await this.change.run({
      send: () => this.router.switchNetwork(network(), enabled),
      waitText: enabled ? cms.literalActivating : cms.literalDesactivating,
      onDone: () => network.update((known) => ({ ...known, enabled })),
      done: {
        title: cms.literalTitleOk,
        message: enabled ? cms.literalSubtitleOkActivating : cms.literalSubtitleOkDesactivating,
      },
      failed: {
        title: cms.literalTitleError,
        message: enabled ? cms.literalSubtitleErrorActivating : cms.literalSubtitleErrorDesactivating,
      },
    });
    // It may have been read again meanwhile.
    this.isOn.set(!!this.network()?.enabled);
  }

  /** Only the first time is what the list gave still sure to be true. The page above writes into the one signal. */
  private createLoader(): () => Promise<WritableSignal<RemoteNetwork> | undefined> {
    let known: WritableSignal<RemoteNetwork> | undefined;
    return async () => {
      const { given } = this;
      const network = !known && given && isSwitchable(given) ? given : await this.readNetwork(known?.() ?? given);
      if (known && network) known.set(network);
      else if (network) known = signal(network);
      return known;
    };
  }

  /** Nothing where several are there, and a reload has lost which one was chosen. */
  private async readNetwork(wanted?: RemoteNetwork): Promise<RemoteNetwork | undefined> {
    const phoneNumber = wanted?.phoneNumber ?? this.line?.phoneNumber;
    const networks = phoneNumber ? networksOf(await this.readings.readOrFail(phoneNumber), phoneNumber) : [];
    const found = wanted ? networks.filter(({ index }) => index === wanted.index) : networks;
    if (found.length > 1) return undefined;
    if (!found.some(isSwitchable)) throw new Error('no network that tells its name and its state');
    return found[0];
  }
}
