/*
 * Shows one contracted channel and cancels it with the cart that the list handed over as a page
 * parameter. The channel passes from that parameter through a block value into a writable signal,
 * from which the view model is computed, so a new status redraws everything. A confirmed
 * cancellation marks the channel as leaving, closes the page and may open a feedback link. When
 * the answer is lost, the contracted channels are read again instead, since the parameter can't
 * tell what became of the order.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { injectCmsModule, injectIsAway } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { isCidIn } from '@app/cms/models/cms-base.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { BlockLine } from '@app/customer/active-line/block-line';
import { injectChange } from '@app/shell/change/change';
import { CleanHtmlPipe } from '@app/shell/format/clean-html.pipe';
import { escapeHtml } from '@app/shell/format/texts';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { PriceComponent } from '@app/shell/price/price.component';
import { ChannelStatusComponent } from '../channels/channel-status.component';
import {
  ChannelStatus,
  ContractedTvChannelModel,
  TvCancellationModel,
  cancellationParam,
  mainChannelCountParam,
} from '../channels/contracted-tv-channel.model';
import { TvChannelsProvider } from '../channels/tv-channels.provider';
import { ContractedTvProvider } from '../list-contracted-tamsel-tv-products/contracted-tv.provider';
import { injectTvLine, requireLine } from '../tv-line';
import { ContractedTamselTvProductCmsModel } from './contracted-tamsel-tv-product.cms-model';
import { ContractedTamselTvProductViewModel } from './contracted-tamsel-tv-product.view-model';

/** One contracted channel, and its cancellation as the list has prepared it. */
@Component({
  selector: 'contracted-tamsel-tv-product',
  imports: [
    AlertWarningNewComponent,
    BlockFrameComponent,
    ChannelStatusComponent,
    CleanHtmlPipe,
    ModuleBodyHtmlComponent,
    ModuleImageComponent,
    PriceComponent,
    StepLostComponent,
  ],
  templateUrl: './contracted-tamsel-tv-product.component.html',
  styleUrl: '../tv-product.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractedTamselTvProductComponent {
  protected readonly cms = injectCmsModule(new ContractedTamselTvProductCmsModel());
  protected readonly line = injectTvLine();
  /**
   * May be undefined when the page was opened without it, in which case there is no channel to
   * show.
   */
  protected readonly cancellation = injectPageParam(cancellationParam);
  private readonly mainChannelCount = injectPageParam(mainChannelCountParam) ?? 0;
  private readonly channels = inject(TvChannelsProvider);
  private readonly contracted = inject(ContractedTvProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly openLink = injectOpenLink();
  private readonly close = injectClosePage();
  private readonly isAway = injectIsAway();
  protected readonly change = injectChange({ once: true });
  /**
   * Lets the template compare with the statuses.
   */
  protected readonly states = ChannelStatus;

  /**
   * Must be declared before current, whose loader reads it. It turns true as soon as a
   * cancellation is sent and never goes back.
   */
  private wasSent = false;
  /** The channel as the list has read it; after a cancellation without an answer, as it is now. */
  protected readonly current = blockData(async () => (this.wasSent ? this.readAgain() : this.cancellation?.channel), {
    known: this.cancellation?.channel,
    rereadAfter: 'lostAnswers',
  });
  /**
   * Follows current, but can also be set by hand: the status written after a success holds until
   * current delivers a new value.
   */
  protected readonly channel = linkedSignal(() => this.current.value());
  /**
   * Built anew on each change of the channel, so texts and buttons that depend on its status can't
   * lag behind. Without a channel it is undefined.
   */
  protected readonly viewModel = computed(() => {
    const channel = this.channel();
    return channel && new ContractedTamselTvProductViewModel(channel, this.mainChannelCount, this.cms);
  });

  /**
   * Asks, sends, and on success leaves the page. The title prepared by the list goes before the
   * editors' general one, which serves when the prepared title is empty.
   */
  protected async cancelSubscription(line: BlockLine, cancellation: TvCancellationModel): Promise<void> {
    const { cms } = this;
    const { channel } = cancellation;
    const isDone = await this.change.run({
      ask: {
        title: cancellation.titleWarningCancellation || cms.literalAlertTitulo,
        message: cancellation.messageWarningCancellation,
        yes: cms.literalAlertBtnConfirmar,
        no: cms.literalAlertBtnVolver,
      },
      send: () => {
        // Set before the request, so that a reread after a lost answer goes to the contracted
        // channels and not back to the old parameter.
        this.wasSent = true;
        return this.channels.cancel(line, cancellation);
      },
      // The server's list isn't read again here; the known channel is copied with only its status
      // changed.
      onDone: () => this.channel.set({ ...channel, status: ChannelStatus.LEAVING }),
      done: { title: cms.literalAlertTituloOk, message: cms.literalAlertDescOk },
      failed: { title: cms.literalAlertTituloKo, message: cms.literalAlertDescKo },
    });
    // After a no or a failure the page stays open, with the channel as it was.
    if (!isDone) return;
    // Read before the page closes, so it tells whether the customer had already gone elsewhere. In
    // that case the feedback link would interrupt what they are doing, and it isn't opened.
    const isAway = this.isAway();
    await this.close();
    if (!isAway && isCidIn(channel.id, cms.listForShowFeedBack)) {
      await this.openLink(cms.linkFeedBack, give(SharedNavParamKey.idChannelCancel, channel.id));
    }
  }

  /** A channel that isn't there any more has ended at once. */
  private async readAgain(): Promise<ContractedTvChannelModel | undefined> {
    const channel = this.cancellation?.channel;
    const { contractedChannels } = await this.contracted.getData(requireLine(this.line));
    // Only the status is taken from the new read; price, name and the rest stay as the list gave
    // them. If '12' is no longer among the channels, it shows as leaving, and if it is still
    // there, its present status shows, which may mean that nothing was cancelled.
    const status = contractedChannels.find(({ id }) => id === channel?.id)?.status ?? ChannelStatus.LEAVING;
    return channel && { ...channel, status };
  }

  /**
   * Tells more about the channel in an alert whose message is HTML put together here.
   */
  protected masInfo(): void {
    const { cms } = this;
    // Escaped because the address stands inside an attribute, where a quotation mark would end it
    // early. Without an address there is no image.
    const picture =
      cms.urlImagePopup.url && `<img src="${escapeHtml(cms.urlImagePopup.url)}" alt="" style="width: 100%">`;
    // Empty parts are dropped, so that they leave no blank paragraphs: a picture and one message
    // give two.
    const parts = [picture, cms.messageMasInfo1, cms.messageMasInfo2, cms.messageMasInfo3].filter(Boolean);
    void this.alerts.tell({
      title: cms.literalAlertTituloMasInfo,
      message: parts.map((part) => `<p>${part}</p>`).join(''),
      button: cms.literalAlertBottonClose,
    });
  }
}
