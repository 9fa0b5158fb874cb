import { Injectable, inject } from '@angular/core';
import { WzqCustomerProvider } from '@app/customer/customer-record/wzq-customer.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { GeographicSiteModel } from '@app/domain/orders/delivery-sites/geographic-site.model';
import { GeographicSiteProvider, VapIdType } from '@app/domain/orders/delivery-sites/geographic-site.provider';
import { readAmount } from '@app/shell/format/amount.pipe';
import { ChosenOffer } from '../campaigns/chosen-offer';
import { CampaignModel, DeviceOffer } from '../campaigns/comercial-campaign.model';
import { ComercialCampaignProvider } from '../campaigns/comercial-campaign.provider';

export interface Renewal {
  readonly device: DeviceOffer;
  /** Has the state and the conditions. The line's list may lack it. */
  readonly campaign?: CampaignModel;
  /** "" where the customer has none. */
  readonly deliveryAddress: string;
  readonly messenger: GeographicSiteModel;
  /** The post office to propose; one without an id where there is none. */
  readonly office: GeographicSiteModel;
}

const hasPrice = ({ initialPayment, monthlyPayment, numberPayments }: DeviceOffer): boolean =>
  [initialPayment, monthlyPayment, numberPayments].every((figure) => !Number.isNaN(readAmount(figure)));

/** All that the page of a device renewal shows. */
@Injectable({ providedIn: 'root' })
export class RenewalProvider {
  private readonly campaigns = inject(ComercialCampaignProvider);
  private readonly customer = inject(CustomerViewProvider);
  private readonly records = inject(WzqCustomerProvider);
  private readonly sites = inject(GeographicSiteProvider);

  /** Rejects unless it is known what the customer pays: nobody should buy without that. */
  async getData({ codCampaign, phoneNumber }: ChosenOffer): Promise<Renewal> {
    await this.customer.getData();
    const [detail, record, all] = await Promise.all([
      this.campaigns.getData(codCampaign, phoneNumber),
      this.records.getData(this.customer.getDocId()),
      this.campaigns.getData(),
    ]);
    const device = detail.getDetailCampaign()?.device;
    if (!device || !hasPrice(device)) throw new Error('The campaign offers no device, or none at a price.');
    const contact = record.customer.cvPostalContacts.getFirstPostalContact();
    const sites = await this.sites.getData({
      customerId: record.customer.id,
      vapId: this.customer.getAppMobileLineServiceByPhoneNumber(phoneNumber) ? VapIdType.MOVIL : VapIdType.FIJO,
      city: contact.city,
      postCode: contact.postCode,
      shipment: 'device',
    });
    return {
      device,
      campaign: all.getCampaignsByPhoneNumber(phoneNumber).getCampaignByCode(codCampaign),
      deliveryAddress: this.customer.generateFullBillingAccountAddress(contact),
      messenger: sites.getMessenger(),
      office: sites.getOfficeByPostCode(contact.postCode),
    };
  }
}
