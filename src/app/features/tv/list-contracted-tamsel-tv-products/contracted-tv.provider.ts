/*
 * Gathers what has to be known of one television: the channels to show, and the items that a
 * cancellation names. `getData` loads inventory, catalogue and customer view together and then
 * builds the result with plain lookups. The flags of a product arrive as texts among its
 * characteristics, which `valueOf` and `holds` read for the rest of the code. `offerOf` adds the
 * customer's offer, found by way of the line's contract.
 */
import { Injectable, inject } from '@angular/core';
import { BlockLine } from '@app/customer/active-line/block-line';
import { CustomerViewProductsProvider } from '@app/customer/customer-view/customer-view-products.provider';
import { CustomerViewDataProvider } from '@app/customer/customer-view/customer-view.data-provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { ProductInventoryProductModel, TvServiceType } from '@app/domain/products/inventory/tv-inventory.model';
import { formatDate } from '@app/shell/format/dates';
import {
  ChannelStatus,
  ChannelType,
  ContractedTvChannelModel,
  TvCancellationItem,
} from '../channels/contracted-tv-channel.model';
import { TvChannelsProvider } from '../channels/tv-channels.provider';
import { isBvTV } from '../tv-line';

/** One television as it stands: its channels, and all that a cancellation has to name. */
export interface ContractedTv {
  /**
   * The channels that passed both tests of `isListed`, in the order of the inventory.
   */
  readonly contractedChannels: readonly ContractedTvChannelModel[];
  /** Also those that the list can't show. */
  readonly inventoryChannels: readonly { readonly id: string; readonly name: string }[];
  /**
   * The offer to which the line's contract belongs. Its action is 'Existing', while that of the
   * service is 'Delete'.
   */
  readonly offer: TvCancellationItem;
  /**
   * The television itself. Its id is empty if the inventory holds no service of the line's kind.
   */
  readonly service: TvCancellationItem;
  /** The backend's HTML; only the group's television has a decoder to give back. */
  readonly deviceReturnInformation: string;
  /**
   * The end of the current billing period in words, with the month's name and "de" between the
   * parts.
   */
  readonly fechaFinCiclo: string;
}

/**
 * A missing product or characteristic gives an empty text, so callers need no check of their own.
 */
const valueOf = (product: ProductInventoryProductModel | undefined, name: string): string =>
  product?.characteristics.getCharacteristicByName(name)?.value ?? '';

/**
 * Just the exact text 'true' counts: 'TRUE', an empty text or a missing product gives false.
 */
const holds = (product: ProductInventoryProductModel | undefined, name: string) => valueOf(product, name) === 'true';

/**
 * Leaving is tested first and overrides the rest: a channel with the status 'Contratado' is
 * LEAVING if it or its television has `enBaja`. Otherwise any status but 'Contratado' counts as
 * JOINING.
 */
function statusOf(channel: ProductInventoryProductModel, service?: ProductInventoryProductModel): ChannelStatus {
  if (holds(channel, 'enBaja') || holds(service, 'enBaja')) return ChannelStatus.LEAVING;
  return channel.status === 'Contratado' ? ChannelStatus.ACTIVE : ChannelStatus.JOINING;
}

/** Joins inventory, catalogue and customer view. Only the last tells to which of the two televisions a channel belongs. */
@Injectable({ providedIn: 'root' })
export class ContractedTvProvider {
  private readonly channels = inject(TvChannelsProvider);
  private readonly catalogue = inject(ProductCatalogProvider);
  private readonly customer = inject(CustomerViewProvider);
  private readonly view = inject(CustomerViewDataProvider);
  private readonly products = inject(CustomerViewProductsProvider);

  async getData(line: BlockLine): Promise<ContractedTv> {
    // Catalogue and customer view are awaited for their effect alone, because the lookups below
    // are synchronous and need them loaded. If one of the three reads fails, the whole call
    // rejects.
    const [inventory] = await Promise.all([
      this.channels.getInventory(line),
      this.catalogue.getData(),
      this.customer.getData(),
    ]);
    const isBrand = isBvTV(line);
    const service = inventory.getServiceTelevisionTv(isBrand ? TvServiceType.BRAND : TvServiceType.GROUP);
    // Inventory ids lack the prefix that the customer view and the catalogue use: channel 7 is
    // looked up as C_7.
    const componentOf = ({ id }: ProductInventoryProductModel) =>
      this.customer.getComponentProductByService(line.service, `C_${id}`);
    // A channel has to be in the catalogue and also have a component under this line's service.
    // The second test is what leaves out the channels of the other television.
    const isListed = (channel: ProductInventoryProductModel) =>
      this.catalogue.checkProductCatalogByCvProduct(`C_${channel.id}`) && !!componentOf(channel).id;
    // `status` takes the television's cancellation into account, while `isCancelled` reflects the
    // channel's own `enBaja`. When the television leaves, a channel can therefore be LEAVING with
    // `isCancelled` false.
    const describe = (channel: ProductInventoryProductModel): ContractedTvChannelModel => ({
      id: channel.id,
      action: 'Delete',
      isBundle: false,
      isBvTV: isBrand,
      name: this.catalogue.getNameComercialByProductOfferingId(`C_${channel.id}`),
      description: this.catalogue.findDescriptionByIdProduct(`C_${channel.id}`),
      type: holds(channel, 'isBasico') ? ChannelType.MAIN : ChannelType.SECONDARY,
      status: statusOf(channel, service),
      image: channel.href,
      logo: this.catalogue.getChannelLogo(channel.id),
      price: valueOf(channel, 'precioBaseCanal'),
      pricePromotion: valueOf(channel, 'precioConDescuento'),
      terminationDateDiscount: inventory.getDiscountChannel(channel.id)?.terminationDateDiscount ?? '',
      dateStart: formatDate(componentOf(channel).startDate),
      subvencion: valueOf(channel, 'idSubvencion'),
      isCancelled: holds(channel, 'enBaja'),
      isCancelChannelOnline: holds(channel, 'isBajaInmediata'),
    });
    const { endDate } = this.customer.getCurrentBillingPeriod(line.service);
    return {
      contractedChannels: inventory.getTvChannels().filter(isListed).map(describe),
      inventoryChannels: inventory.getTvChannels(),
      offer: this.offerOf(line),
      service: {
        id: service?.id ?? '',
        action: 'Delete',
        name: isBrand ? 'Servicio Brivona TV' : 'Servicio Tamsel TV',
        type: isBrand ? 'Servicio BTV' : 'Servicio QTV',
        isBundle: false,
      },
      deviceReturnInformation: isBrand ? '' : (inventory.getDeviceReturnInformation()?.value ?? ''),
      fechaFinCiclo: formatDate(endDate.toDate(), 'DD [de] MMMM [de] YYYY'),
    };
  }

  /**
   * Goes from the service to its contract and from there to the offer. It reads the session
   * synchronously, so it is called after `getData` has awaited the customer view.
   */
  private offerOf({ service }: BlockLine): TvCancellationItem {
    const { product } = this.view.getRootSessionModel().customer;
    const contract = this.products.getContractByService(service, product);
    // Takes the first offer whose related product has the contract's id.
    const offer = [...product.offersMap.values()].find(
      ({ productRelationship }) => productRelationship.findProductByRelationship()?.product.id === contract.id,
    );
    // With no such offer the item is still returned, with an empty id and name. Otherwise the id
    // loses its prefix, as from O_12 to 12.
    return {
      id: offer?.productOffering.id.replace('O_', '') ?? '',
      action: 'Existing',
      name: offer?.name ?? '',
      type: '11',
      category: 'promo',
      isBundle: true,
    };
  }
}
