import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CustomerViewKov7rProvider } from '@app/customer/instalments/customer-view-kov7r.provider';
import { Kov7rProductModel } from '@app/customer/instalments/kov7r-customer-view.model';
import { getPhoneTypeByPhoneNumber } from '@app/shell/format/phones';
import { PhoneLineType } from '@app/shell/session/line-profile';
import { within } from '@app/shell/within';
import { ProductOrderStateQuery } from '../orders/product-order/product-order-get.data-provider';
import { ProductOrderItemModel } from '../orders/product-order/product-order-item.model';
import { ProductOrderModel } from '../orders/product-order/product-order.model';
import { ProductOrderProvider } from '../orders/product-order/product-order.provider';
import { InsuranceOfferCmsModel } from './insurance-offer.cms-model';
import { offerTextOf } from './offer-window';
import { VapInsuranceProvider } from './vap-insurance.provider';

/** The invitation to insure one device. */
export interface DeviceOffer {
  deviceAssociated: string;
  productOrderModel: ProductOrderModel;
  /** HTML. */
  daysToExpireMobileInsurance: string;
}

export interface LineDevice {
  product: Kov7rProductModel;
  offer?: DeviceOffer;
}

/** Devices don't wait longer for their offers. */
const OFFERS_TIMEOUT = 16000;

/** The devices of a line: those that are being paid, which of them may be insured, and which are. */
@Injectable({ providedIn: 'root' })
export class LineDevicesProvider {
  private readonly customer = inject(CustomerViewProvider);
  private readonly instalments = inject(CustomerViewKov7rProvider);
  private readonly orders = inject(ProductOrderProvider);
  private readonly pairing = inject(VapInsuranceProvider);

  /** Where the insurable orders can't be had, the devices come without offers. */
  async getDevices(phoneNumber: string, cms: InsuranceOfferCmsModel, lineType?: PhoneLineType): Promise<LineDevice[]> {
    const [view, orders] = await Promise.all([
      this.instalments.getData(phoneNumber),
      cms.showMobileInsurance ? this.getInsurableOrders(phoneNumber, lineType).catch(() => []) : [],
    ]);
    const pairs = this.pairing.getVapList(orders);
    return this.instalments.getProductByActiveNumber(view, phoneNumber).map((product) => {
      const order = this.pairing.getProductOrderModelByVap(pairs, orders, product.id);
      const text = order && offerTextOf(order, cms);
      const deviceAssociated = this.instalments.getAssociatedTerminalCharacteristic(product);
      if (!text || !deviceAssociated) return { product };
      return { product, offer: { deviceAssociated, productOrderModel: order, daysToExpireMobileInsurance: text } };
    });
  }

  /** The offers alone, of the devices whose sale has a price and an end. */
  async getOffers(phoneNumber: string, cms: InsuranceOfferCmsModel, lineType?: PhoneLineType): Promise<DeviceOffer[]> {
    const devices = await this.getDevices(phoneNumber, cms, lineType);
    return devices
      .filter(({ product }) => product.productPrice.getAllProducts().length && product.getDateFormatTerminationDate())
      .flatMap(({ offer }) => offer ?? []);
  }

  /** One item for each insured device, whose IMEI or serial number is its id. */
  async getInsurances(phoneNumber: string): Promise<ProductOrderItemModel[]> {
    const state = ProductOrderStateQuery.SEGURO_MOVIL_CONTRATADO;
    const answer = await this.orders.getData(state, [phoneNumber], getPhoneTypeByPhoneNumber(phoneNumber));
    return answer.getAllProductsOrder().at(0)?.orderItem ?? [];
  }

  /** The pairing reads the customer view, which an order drops. */
  private async getInsurableOrders(phoneNumber: string, lineType?: PhoneLineType): Promise<ProductOrderModel[]> {
    const orders = this.orders.getData(ProductOrderStateQuery.SEGURO_MOVIL_CONTRATABLE, [phoneNumber], lineType);
    const [answer] = await within(OFFERS_TIMEOUT, Promise.all([orders, this.customer.getData()]));
    return answer.getAllProductsOrder();
  }
}
