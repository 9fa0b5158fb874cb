import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { isCidIn } from '@app/cms/models/cms-base.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { replaceCmsParams } from '@app/shell/format/texts';
import { readWords } from '@app/shell/json/read-json';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { TvChannelsProvider } from '../channels/tv-channels.provider';
import { PlatformState, PlatformStateComponent } from '../platforms/platform-state.component';
import { ProductInventoryTessaronModel, TessaronProductModel } from '../tessaron/product-inventory-tessaron.model';
import { ProductTessaronProvider } from '../tessaron/product-tessaron.provider';
import { injectTvLine, requireLine } from '../tv-line';
import { ThirdPartiesLinkCmsModel } from './third-parties-link-tv.cms-model';

interface ThirdPartyServiceItemModel extends PlatformState {
  readonly idService: string;
  readonly title: string;
  readonly logo: string;
  readonly literalLink: string;
}

/** Without `subscriptions` they couldn't be read; the line's channels then tell whether that concerns the customer. */
interface PlatformsAnswer {
  readonly subscriptions?: ProductInventoryTessaronModel;
  readonly channelIds?: readonly string[];
}

/** A card for each platform of another company that the line has: as a module of its own, or under a channel. */
@Component({
  selector: 'third-parties-link-tv',
  imports: [PlatformStateComponent],
  templateUrl: './third-parties-link-tv.component.html',
  styleUrl: './third-parties-link-tv.component.css',
  host: {
    '[hidden]': '!allServices().length && !microError() && !expectedCount()',
    '[class.card]': 'cms() === ownCms',
    '[style.--expected]': 'expectedCount() || null',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThirdPartiesLinkTvComponent {
  protected readonly ownCms = injectCmsModule(new ThirdPartiesLinkCmsModel());
  readonly thirdPartiesLinkCms = input<ThirdPartiesLinkCmsModel>();
  /** Ids in one text; all platforms without any. */
  readonly thirdPartiesToShowId = input('');
  private readonly line = injectTvLine();
  private readonly tessaron = inject(ProductTessaronProvider);
  private readonly channels = inject(TvChannelsProvider);
  private readonly openLink = injectOpenLink();

  protected readonly cms = computed(() => this.thirdPartiesLinkCms() ?? this.ownCms);
  private readonly answer = blockData(() => this.load(), { onEntry: true });

  protected readonly allServices = computed(() => {
    const { idProductThirdBasic, states } = this.cms().configThird;
    const shownIds = this.thirdPartiesToShowId();
    return idProductThirdBasic
      .filter((id) => !shownIds || isCidIn(id, shownIds))
      .flatMap((id) => this.answer.value()?.subscriptions?.findById(id) ?? [])
      .filter((product) => states.some((state) => product.hasState(state)))
      .map((product) => this.cardOf(product));
  });
  /** The platforms that come with a channel keep their room while they are asked for. */
  protected readonly expectedCount = computed(() =>
    this.answer.state() === 'loading' ? readWords(this.thirdPartiesToShowId()).length : 0,
  );

  protected readonly microError = computed(() =>
    this.cms().configThird.channelsServicesActive.some((id) => this.answer.value()?.channelIds?.includes(id)),
  );

  protected goTo({ idService }: ThirdPartyServiceItemModel): void {
    void this.openLink(this.cms().cmsLinkLanding, give(SharedNavParamKey.valueIdService, idService));
  }

  private async load(): Promise<PlatformsAnswer> {
    const line = requireLine(this.line);
    try {
      return { subscriptions: await this.tessaron.getCheckBasicSubscriptions(line.phoneNumber) };
    } catch {
      const inventory = await this.channels.getInventory(line);
      return { channelIds: inventory.getTvChannels().map(({ id }) => id) };
    }
  }

  private cardOf(product: TessaronProductModel): ThirdPartyServiceItemModel {
    const cms = this.cms();
    const { id, name } = product.productOffering;
    const texts = cms.literalBasics.find((basic) => basic.id === id);
    const stateActive = product.hasState(cms.configThird.stateActive);
    return {
      idService: id,
      title: texts?.titleLink || name,
      logo: texts?.cidImageLogo.url ?? '',
      stateActive,
      iconState: stateActive ? cms.cmsIconCheckOk : cms.cmsIconWarning,
      titleState: stateActive
        ? replaceCmsParams(cms.literalActivation, [product.formateStartDateSubscription()])
        : cms.literalNotActivation,
      literalLink: stateActive ? cms.literalParagraphLinkShowMore : cms.literalParagraphLinkInitActivation,
    };
  }
}
