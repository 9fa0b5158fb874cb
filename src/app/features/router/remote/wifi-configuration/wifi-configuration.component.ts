import { ChangeDetectionStrategy, Component, WritableSignal, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockDataAbout } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { injectChange } from '@app/shell/change/change';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { give } from '@app/shell/navigation/nav-param';
import { Question } from '@app/shell/overlays/alert-content';
import { injectHomeLine } from '../../pieces/home-line';
import { NoHomeLineComponent } from '../../pieces/no-home-line.component';
import { RouterReadingProvider } from '../reading/router-reading.provider';
import { RemoteNetwork, editedNetworkParam, networkParam, networksOf } from '../settings/remote-network';
import { ResourceProvider } from '../settings/resource.provider';
import { WifiConfigurationCmsModel } from './wifi-configuration.cms-model';

const SWITCH_OFF_QUESTION: Question = {
  title: '¿Apagas esta red?',
  message: `Sus dispositivos se quedarán sin conexión. Si este es uno de ellos, necesitarás otra conexión para volver a
    encenderla.`,
  yes: 'Apagar',
};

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
    @if (data) {
      <app-block-frame loadingText="Estamos consultando tu router…" [data]="data" [errorText]="errorText">
        @if (network(); as network) {
          <section class="card list">
            <module-title [title]="cms.title" />
            <app-switch
              #control
              [label]="cms.literalActivated"
              [checked]="network.enabled"
              [disabled]="change.locked() || !network.ssid"
              (checkedChange)="control.stayDuring(modifyStatus($event))"
            />
            @if (!network.ssid) {
              <p class="soft">
                Tu router no nos dice cómo se llama esta red. Sin su nombre no podemos encenderla ni apagarla.
              </p>
            }
            <dl class="facts ruled">
              <div>
                <dt>{{ cms.literalName }}</dt>
                <dd>{{ network.ssid || '_' }}</dd>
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
          <app-step-lost
            [text]="isOneOfSeveral() ? 'Vuelve atrás y elige una red.' : 'Tu router no tiene ninguna red Wi-Fi.'"
          />
        }
      </app-block-frame>
    } @else {
      <no-home-line />
    }
  `,
  styleUrl: '../../pieces/router-cards.css',
  styles: `
    app-switch,
    p {
      margin-block: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WifiConfigurationComponent {
  protected readonly cms = injectCmsModule(new WifiConfigurationCmsModel());
  private readonly given = injectPageParam(networkParam);
  private readonly readings = inject(RouterReadingProvider);
  private readonly router = inject(ResourceProvider);
  protected readonly change = injectChange();

  /** What the list has given is as new as the list: it is read again only after a lost answer. */
  private fresh = this.given;
  protected readonly data = blockDataAbout(
    this.given ?? injectHomeLine(),
    ({ phoneNumber }) => this.loadNetwork(phoneNumber),
    { rereadAfter: 'lostAnswers' },
  );
  protected readonly network = computed(() => this.data?.value()?.());
  protected readonly params = computed(() => {
    const network = this.data?.value();
    return network ? [give(editedNetworkParam, network)] : [];
  });
  protected readonly errorText = `<b>${this.cms.literalTitleMicroError}</b> ${this.cms.literalMicroError}`;
  /** Without a choice none of them is shown: what is meant for one must not go to another. */
  protected readonly isOneOfSeveral = signal(false);

  protected async modifyStatus(enabled: boolean): Promise<void> {
    const { cms } = this;
    const network = this.data?.value();
    if (!network) return;
    await this.change.run({
      ask: enabled ? undefined : SWITCH_OFF_QUESTION,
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
  }

  /** As a signal, into which the page above writes. Nothing where the router has no network, or several to choose from. */
  private async loadNetwork(phoneNumber: string): Promise<WritableSignal<RemoteNetwork> | undefined> {
    const network = this.fresh ?? (await this.readNetwork(phoneNumber));
    this.fresh = undefined;
    return network ? signal(network) : undefined;
  }

  private async readNetwork(phoneNumber: string): Promise<RemoteNetwork | undefined> {
    const networks = networksOf(await this.readings.readOrFail(phoneNumber), phoneNumber);
    if (this.given) return networks.find(({ index }) => index === this.given?.index);
    this.isOneOfSeveral.set(networks.length > 1);
    return networks.length > 1 ? undefined : networks[0];
  }
}
