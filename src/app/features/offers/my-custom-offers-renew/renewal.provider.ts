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
  readonly deliveryAddress: string;
  readonly messenger: GeographicSiteModel;
  /** The post office to propose; one without an id where there is none. */
  readonly office: GeographicSiteModel;
}

const hasFigures = ({ initialPayment, monthlyPayment, numberPayments, permanence }: DeviceOffer): boolean =>
  [initialPayment, monthlyPayment, numberPayments, permanence].every((figure) => !Number.isNaN(readAmount(figure)));

/** All that the page of a device renewal shows. */
@Injectable({ providedIn: 'root' })
export class RenewalProvider {
  private readonly campaigns = inject(ComercialCampaignProvider);
  private readonly customer = inject(CustomerViewProvider);
  private readonly records = inject(WzqCustomerProvider);
  private readonly sites = inject(GeographicSiteProvider);

  /** Rejects unless all is known that the customer pays, and where the device goes: nobody should buy without that. */
  async getData({ codCampaign, phoneNumber }: ChosenOffer): Promise<Renewal> {
    await this.customer.getData();
    const [detail, record, all] = await Promise.all([
      this.campaigns.getData(codCampaign, phoneNumber),
      this.records.getData(this.customer.getDocId()),
      this.campaigns.getData(),
    ]);
    const device = detail.getDetailCampaign()?.device;
    if (!device?.terminal || !hasFigures(device)) throw new Error('The campaign offers no device, or none at a price.');
    const campaign = all.getCampaignsByPhoneNumber(phoneNumber).getCampaignByCode(codCampaign);
    if (campaign && !campaign.descripcionComercial) throw new Error('The campaign has no conditions to read.');
    const contact = record.customer.cvPostalContacts.getFirstPostalContact();
    const deliveryAddress = this.customer.generateFullBillingAccountAddress(contact);
    if (!deliveryAddress) throw new Error('The customer has no address.');
    const sites = await this.sites.getData({
      customerId: record.customer.id,
      vapId: this.customer.getAppMobileLineServiceByPhoneNumber(phoneNumber) ? VapIdType.MOVIL : VapIdType.FIJO,
      city: contact.city,
      postCode: contact.postCode,
      shipment: 'device',
    });
    const messenger = sites.getMessenger();
    if (!messenger.hasPrice) throw new Error('The courier has no price.');
    return {
      device,
      campaign,
      deliveryAddress,
      messenger,
      office: sites.getOfficeByPostCode(contact.postCode),
    };
  }
}
