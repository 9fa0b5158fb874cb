/*
 * Lists the contracted channels of a TV and opens the page of the one that is tapped. `tv` loads
 * them through the provider, unless the block is hidden. `goToPage` hands the next page the
 * channel's id, the prepared cancellation and the number of main channels, all taken from the same
 * loaded state. Refresh events go through `reload`, which counts the reloads under way so that
 * taps are ignored while the rows may be out of date.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { IconComponent } from '@app/shell/icon/icon.component';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { ChannelStatusComponent } from '../channels/channel-status.component';
import {
  ContractedTvChannelModel,
  cancellationParam,
  countMainChannels,
  mainChannelCountParam,
} from '../channels/contracted-tv-channel.model';
import { TvChannelsProvider } from '../channels/tv-channels.provider';
import { ThirdPartiesLinkTvComponent } from '../third-parties-link-tv/third-parties-link-tv.component';
import { injectTvLine, requireLine } from '../tv-line';
import { ContractedTvProvider } from './contracted-tv.provider';
import { ListContractedTamselTvProductsCmsModel } from './list-contracted-tamsel-tv-products.cms-model';
import { prepareCancellation } from './prepare-cancellation';

/** The channels of a TV with their states. A tap leads to one of them, with what its cancellation would mean. */
@Component({
  selector: 'list-contracted-tamsel-tv-products',
  imports: [
    BlockFrameComponent,
    ChannelStatusComponent,
    IconComponent,
    ModuleTitleComponent,
    ThirdPartiesLinkTvComponent,
  ],
  templateUrl: './list-contracted-tamsel-tv-products.component.html',
  styleUrl: './list-contracted-tamsel-tv-products.component.css',
  host: { '[hidden]': '!show' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListContractedTamselTvProductsComponent {
  protected readonly cms = injectCmsModule(new ListContractedTamselTvProductsCmsModel());
  /**
   * May be missing, in which case `show` is false and the block stays hidden.
   */
  private readonly line = injectTvLine();
  private readonly contracted = inject(ContractedTvProvider);
  private readonly channels = inject(TvChannelsProvider);
  private readonly openLink = injectOpenLink();

  /** A browser has one dashboard for lines of every kind. */
  protected readonly show =
    !!this.line && inject(AppUtilsProvider).showComponentOnlyWeb(this.cms.pagesShowOnlyWeb, injectPage().pageId());
  /**
   * A hidden block asks for nothing: its value is undefined, which counts as empty. `show` is true
   * just when there is a line, so `requireLine` has one here.
   */
  protected readonly tv = blockData(
    async () => (this.show ? this.contracted.getData(requireLine(this.line)) : undefined),
    { rereadAfter: 'changes', isEmpty: (tv) => !tv?.contractedChannels.length },
  );
  /** The customer view has a component for each channel, and so tells how much room they will take. */
  protected readonly expectedIds = (this.line
    ? inject(CustomerViewProvider).getComponentsProductOfferingIdsByService(this.line.service)
    : []
  ).map((id) => id.replace('C_', ''));
  /** While there are any the rows are old, and could mistake which main channel is the last. */
  protected readonly reloads = signal(0);

  constructor() {
    // Goes through `reload` and not straight to `tv.reload()`, so that the count covers the read.
    onBusEvent(AppEvents.refreshTamselTv, () => void this.reload());
  }

  protected async goToPage(channel: ContractedTvChannelModel): Promise<void> {
    const tv = this.tv.value();
    // Old rows would give the next page a wrong picture: if one of two main channels has just
    // gone, the count could still say 2 and the last one would pass for one of several.
    if (!tv || this.reloads()) return;
    // Cancellation and count are both made from the `tv` read above, so they agree even if a
    // reload starts while the page opens.
    await this.openLink(
      this.cms.linkToContractedTamselTVProduct,
      give(SharedNavParamKey.idProductMoreInfo, channel.id),
      give(cancellationParam, prepareCancellation(channel, tv, this.cms)),
      give(mainChannelCountParam, countMainChannels(tv.contractedChannels)),
    );
    // Follows the awaited navigation, so it isn't reached if opening the link rejects.
    this.channels.refresh(requireLine(this.line));
  }

  private async reload(): Promise<void> {
    // A count and not a flag, since reloads can overlap: two events raise it to 2, and the end of
    // the first leaves 1, so taps stay blocked until the second is done too.
    this.reloads.update((count) => count + 1);
    await this.tv.reload();
    this.reloads.update((count) => count - 1);
  }
}
