/*
 * Offers the channels and packs that can be added to the line's TV, and opens the page of the one
 * tapped. `load` reads the offer together with the catalogue and the contracted channels, then
 * maps, filters and sorts the products. The offer alone is essential; the other two reads refine
 * it, and their failure is tolerated. `readContracted` passes its findings on through
 * `listChannelsContracted` and `isLeaving`, so it has to settle before `load` goes on. A refresh
 * event on the bus reloads the list.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { BlockLine } from '@app/customer/active-line/block-line';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { TvServiceType } from '@app/domain/products/inventory/tv-inventory.model';
import { OfferingAmount } from '@app/domain/products/offerings/offering-price.model';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { CleanHtmlPipe } from '@app/shell/format/clean-html.pipe';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { within } from '@app/shell/within';
import { TvChannelsProvider } from '../channels/tv-channels.provider';
import { TvPriceComponent } from '../channels/tv-price.component';
import { NoTvLineComponent } from '../no-tv-line.component';
import { injectTvLine, isBvTV, requireLine } from '../tv-line';
import { ListContractTamselTvCmsModel } from './list-contract-tamsel-tv.cms-model';

/**
 * One product, ready for the template. The subtitle comes from the catalogue, the logo from the
 * editors' images and the rest from the offer itself.
 */
interface ContractTamselTvItemModel {
  /** Of the product's specification. */
  readonly id: string;
  readonly title: string;
  readonly subtitle: string;
  readonly price: OfferingAmount;
  readonly promotion: string;
  readonly imageUrl: string;
  readonly logo: string;
}

/** How long the offer waits for what only refines it. */
const REFINEMENT_TIME = 15000;

/** The channels and packs that the TV can still have. */
@Component({
  selector: 'list-contract-tamsel-tv',
  imports: [BlockFrameComponent, CleanHtmlPipe, ModuleTitleComponent, NoTvLineComponent, TvPriceComponent],
  templateUrl: './list-contract-tamsel-tv.component.html',
  styleUrl: './list-contract-tamsel-tv.component.css',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListContractTamselTvComponent {
  protected readonly cms = injectCmsModule(new ListContractTamselTvCmsModel());
  protected readonly line = injectTvLine();
  private readonly channels = inject(TvChannelsProvider);
  private readonly catalogue = inject(ProductCatalogProvider);
  private readonly openLink = injectOpenLink();
  /** As last known. */
  private listChannelsContracted: string[] = [];
  /**
   * Set by `readContracted`. It tells a list that is empty because the television is leaving from
   * one with nothing left to offer.
   */
  protected readonly isLeaving = signal(false);
  protected readonly items = blockData(() => this.load(), {
    rereadAfter: 'changes',
    isEmpty: (items) => !items.length,
  });

  constructor() {
    onBusEvent(AppEvents.refreshTamselTv, () => void this.items.reload());
  }

  protected goToPage({ id }: ContractTamselTvItemModel): void {
    void this.openLink(this.cms.linkToContractTamselTvPack, give(SharedNavParamKey.tamselTv, id));
  }

  private async load(): Promise<ContractTamselTvItemModel[]> {
    const line = requireLine(this.line);
    // `allSettled` never rejects, so a failed catalogue or inventory doesn't spoil the offer,
    // whereas a failed `getOffer` rejects the whole load. Waiting for it is still needed, since
    // the steps below read the catalogue and the state that `readContracted` sets.
    const [offerings] = await Promise.all([
      this.channels.getOffer(line, this.cms.channelAccountCode),
      Promise.allSettled([within(REFINEMENT_TIME, this.catalogue.getData()), this.readContracted(line)]),
    ]);
    // Has to follow the await, which brings the flag up to date. If the inventory failed, it still
    // holds the value of the last successful read, or false if there was none.
    if (this.isLeaving()) return [];
    const order = this.cms.sortListTvProducts;
    // Ids that the editors don't list share the last place. With the order 30, 10, product 30 gets
    // 0, 10 gets 1 and 20 gets 2. The sort is stable, so unlisted products keep the order of the
    // offer among themselves.
    const placeOf = (id: string) => (order.includes(id) ? order.indexOf(id) : order.length);
    return offerings
      .map(({ productSpecification: { id }, name, price, href, productOfferingPrice }) => ({
        id,
        title: name,
        subtitle: this.catalogue.findDescriptionByIdProduct(`C_${id}`),
        price,
        promotion: productOfferingPrice.getPromotionData(),
        imageUrl: href,
        logo: this.cms.getImageLogo(id),
      }))
      .filter(({ id }) => id && !this.cms.isHidden(id, this.listChannelsContracted))
      .sort((one, other) => placeOf(one.id) - placeOf(other.id));
  }

  /**
   * If the inventory can't be read, the await throws before anything is written, so the channels
   * and the flag keep their old values together.
   */
  private async readContracted(line: BlockLine): Promise<void> {
    const inventory = await within(REFINEMENT_TIME, this.channels.getInventory(line));
    // `isHidden` matches the editors' rules against these keys.
    this.listChannelsContracted = [...inventory.productsCanal.keys()];
    // Asks about the television of this line's kind; the other one may be leaving without any
    // effect here.
    this.isLeaving.set(inventory.isTvLeaving(isBvTV(line) ? TvServiceType.BRAND : TvServiceType.GROUP));
  }
}
