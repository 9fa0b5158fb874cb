import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CaCartItemGroupModel } from '@app/domain/orders/commercial-act/cart.model';
import { ActContents, CrmUserId } from '@app/domain/orders/commercial-act/commercial-act-envelope';
import { GeographicSiteProvider } from '@app/domain/orders/delivery-sites/geographic-site.provider';
import { ProductInventoryProvider } from '@app/domain/products/inventory/product-inventory.provider';
import { TvContractStateModel, tvTypeOf } from '../contract-state/tv-contract-state.model';
import { TvPackItemModel } from '../contract-state/tv-pack-item.model';
import { LandingTamselTvProvider } from '../offer/landing-tamsel-tv.provider';
import { pricesOf, shippingCostsOf } from '../offer/tv-offer.model';
import { buildCartItems } from './tv-cart';

/** An order at the prices of the offer that its cart was made from. */
export interface TvSale {
  readonly order: TvContractStateModel;
  readonly cart: CaCartItemGroupModel;
  /** The id of the decoder that comes with it. */
  readonly decoder?: string;
}

/** What the contract step asks before its commercial act. */
@Injectable({ providedIn: 'root' })
export class TvSaleProvider {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly inventory = inject(ProductInventoryProvider);
  private readonly offers = inject(LandingTamselTvProvider);
  private readonly sites = inject(GeographicSiteProvider);

  /** Rejects when the catalogue lacks a chosen pack or its price: there is then nothing to agree to. */
  async prepare(chosen: TvContractStateModel, channelAccountCode: string): Promise<TvSale> {
    const { line } = chosen;
    const offer = await this.offers.getOffer({ line, tvType: tvTypeOf(chosen), channelAccountCode });
    const { idCrmPromotion } = await this.offers.getIds(line);
    const promotion = { id: idCrmPromotion, name: this.customerView.getOfferByActiveService(line.service).name };
    // The steps before may have asked with another channel code, or hours ago.
    const atItsPrice = (pack: TvPackItemModel) => {
      const { id } = offer.products.getProductByProductSpecificationId(pack.id);
      const prices = pricesOf(offer.offerings, id);
      if (!prices) throw new Error(`${pack.id} is not on offer`);
      return { ...pack, ...prices };
    };
    const order = {
      ...chosen,
      basicPacks: chosen.basicPacks.map(atItsPrice),
      extraPacks: chosen.extraPacks.map(atItsPrice),
      shippingCosts: chosen.isTvBv ? undefined : shippingCostsOf(offer),
    };
    return { order, cart: buildCartItems(chosen, offer, promotion), decoder: offer.products.getDecoderPack()?.id };
  }

  /** After a refusal: somebody else may have contracted a television for the line, and the entry is to know. */
  lookAgain({ order: { line } }: TvSale): void {
    this.inventory.clean(this.customerView.getDocId(), line.phoneNumber);
    void this.customerView.lookAgain();
  }

  /** Rejects when the decoder can't be delivered. */
  async getActContents({ order, cart, decoder }: TvSale): Promise<ActContents> {
    const address = order.deliverPostalContact;
    if (decoder && address) {
      // Any answer will do. The service takes the province for the city.
      await this.sites.getData({
        customerId: this.customerView.getDocId(),
        vapId: decoder,
        city: address.stateOrProvince,
        postCode: address.postCode,
        shipment: 'decoder',
      });
    }
    return { phoneNumber: order.line.phoneNumber, userId: CrmUserId.TV, cart: [cart] };
  }
}
