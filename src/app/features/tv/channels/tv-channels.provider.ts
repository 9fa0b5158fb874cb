import { Injectable, inject } from '@angular/core';
import { BlockLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ServiceProvider } from '@app/domain/line-service/service.provider';
import { TvServiceKind, createRequestContractTamselTvProduct } from '@app/domain/line-service/tv-operations';
import { LANDLINE_ATTRIBUTE, createCartItem } from '@app/domain/orders/commercial-act/cart.model';
import { CommercialActEnvelope, CrmUserId } from '@app/domain/orders/commercial-act/commercial-act-envelope';
import { CommercialActProvider } from '@app/domain/orders/commercial-act/commercial-act.provider';
import { ProductOrderingMngProvider } from '@app/domain/orders/order-management/product-ordering-mng.provider';
import { ProductInventoryProvider } from '@app/domain/products/inventory/product-inventory.provider';
import { TvInventoryProductsModel } from '@app/domain/products/inventory/tv-inventory.model';
import { ProductOfferingModel } from '@app/domain/products/offerings/product-offering.model';
import {
  ProductOfferingProductType,
  ProductOfferingProvider,
} from '@app/domain/products/offerings/product-offering.provider';
import { CustomerViewTvProvider } from '@app/domain/tv/customer-view-tv.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { tvTypeOf } from '../tv-line';
import { TvCancellationItem, TvCancellationModel } from './contracted-tv-channel.model';

const { CANALES_TV } = ProductOfferingProductType;
const GROUP_ID = '1';

const cartIdOf = ({ id }: TvCancellationItem) => `${GROUP_ID}-${id}`;

/** The channels that a TV has and those that it can have; adds one, and cancels one. */
@Injectable({ providedIn: 'root' })
export class TvChannelsProvider {
  private readonly customer = inject(CustomerViewProvider);
  private readonly inventory = inject(ProductInventoryProvider);
  private readonly offerings = inject(ProductOfferingProvider);
  private readonly contractedView = inject(CustomerViewTvProvider);
  private readonly service = inject(ServiceProvider);
  private readonly ordering = inject(ProductOrderingMngProvider);
  private readonly acts = inject(CommercialActProvider);
  private readonly envelope = inject(CommercialActEnvelope);
  private readonly utils = inject(AppUtilsProvider);
  private readonly bus = inject(EventBus);

  /** One answer holds both televisions of the landline. */
  async getInventory({ phoneNumber }: BlockLine): Promise<TvInventoryProductsModel> {
    const { product } = await this.inventory.getData(this.customer.getDocId(), phoneNumber);
    return product;
  }

  async getOffer(line: BlockLine, channelAccountCode = ''): Promise<readonly ProductOfferingModel[]> {
    const kind = { type: tvTypeOf(line) };
    const answer = await this.offerings.getDataRequestTv(CANALES_TV, line.phoneNumber, kind, channelAccountCode);
    return answer.getAllProductOffering();
  }

  contractChannel(line: BlockLine, productId: string): Promise<void> {
    const characteristics = createRequestContractTamselTvProduct(productId);
    const { MODIFICATION } = TvServiceKind;
    return this.changing(
      line,
      this.service.postData(line.phoneNumber, characteristics, '', MODIFICATION, tvTypeOf(line)),
    );
  }

  /** The plans of other companies' platforms are ordered from another backend than channels are. */
  contractPlatformPlan(line: BlockLine, offering: { id: string; name: string }): Promise<void> {
    const channel = this.utils.hasAppInDevice() ? 'ORIGEN_APP' : 'ORIGEN_APC';
    const patch = { type: 'updateOTT', channel, offering, relatedParty: { id: CrmUserId.TV } };
    return this.changing(line, this.ordering.patchData(line.phoneNumber, patch));
  }

  cancel(line: BlockLine, { items }: TvCancellationModel): Promise<void> {
    const { phoneNumber } = line;
    const cartItem = items.map((item, index) =>
      createCartItem({
        id: cartIdOf(item),
        action: item.action,
        productName: item.name,
        relationship: item.isBvTV ? `${item.type} BTV` : item.type,
        isBundle: item.isBundle,
        reliesOn: cartIdOf(items[0]),
        ...(index === 0 && { category: item.category, attributes: [{ name: LANDLINE_ATTRIBUTE, value: phoneNumber }] }),
      }),
    );
    const cart = [{ id: GROUP_ID, wzqCartItemType: 'Cambio', wzqCartItemSubtype: 'TV', cartItem }];
    const act = this.envelope.wrap({ phoneNumber, userId: CrmUserId.TV, cart, login: '', withNames: false });
    return this.changing(line, this.acts.postData(act));
  }

  /** Has all that tells of the television asked for again: a change here, or somebody else's, has made it old. */
  forget(line: BlockLine): void {
    this.customer.clean();
    this.offerings.cleanGetDataProvider(CANALES_TV, line.phoneNumber);
    this.contractedView.clean(line.phoneNumber);
    this.refresh(line);
  }

  /** Has the lists ask the inventory again. */
  refresh({ phoneNumber }: BlockLine): void {
    this.inventory.clean(this.customer.getDocId(), phoneNumber);
    this.bus.publish(AppEvents.refreshTamselTv);
  }

  /** Also after a failure: a request that got no answer may have gone through, and the lists must then show it. */
  private async changing(line: BlockLine, request: Promise<unknown>): Promise<void> {
    try {
      await request;
    } finally {
      this.forget(line);
    }
  }
}
