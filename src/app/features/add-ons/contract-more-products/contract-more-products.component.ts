import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { InsuranceOffersComponent } from '@app/domain/insurance/insurance-offers/insurance-offers.component';
import { DeviceOffer, LineDevicesProvider } from '@app/domain/insurance/line-devices.provider';
import { daysToCampaignEnd } from '@app/domain/insurance/offer-window';
import { readCommaList } from '@app/shell/json/read-json';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LinkPairComponent } from '../link-pair/link-pair.component';
import { ContractMoreProductsCmsModel } from './contract-more-products.cms-model';

/** The ways to more products: two picture links, a change of tariff, and the insurance of the line's newest device. */
@Component({
  selector: 'contract-more-products',
  imports: [CmsPillComponent, InsuranceOffersComponent, LinkPairComponent],
  template: `
    <div class="stack">
      <link-pair [links]="pair" eventCategory="contrata" eventAction="contratarMasServicios" />
      @if (changeRateLink.value(); as link) {
        <module-link class="card" [cmsModuleInput]="link" />
      }
      @if (offer.value(); as shown) {
        <insurance-offers [cms]="cms" [offers]="[shown]" />
      }
    </div>
  `,
  styles: `
    module-link {
      padding-block: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractMoreProductsComponent {
  protected readonly cms = injectCmsModule(new ContractMoreProductsCmsModel());
  private readonly line = injectLine();
  private readonly page = injectPage();
  private readonly customer = inject(CustomerViewProvider);
  private readonly devices = inject(LineDevicesProvider);

  protected readonly pair =
    this.line && this.line.profile !== CmsProfile.BROADBAND ? this.cms.pairs.pairFor(this.line.profile) : [];
  protected readonly changeRateLink = blockData(async () => this.line && this.findChangeRateLink(this.line), {
    onEntry: true,
  });
  protected readonly offer = blockData(async () => this.line && this.findOffer(this.line), {
    onEntry: true,
  });

  private async findChangeRateLink({ profile, service }: BlockLine): Promise<CmsLinkModel | undefined> {
    const { cms, customer } = this;
    await customer.getData();
    if (profile === CmsProfile.MOBILE) {
      const ids = readCommaList(cms.arrayProductsToShowLinkChangeRateCellphone);
      return ids.some((id) => customer.isServiceContracted(id, service)) ? cms.cmsLinkChangeRateCellphone : undefined;
    }
    const packageId = customer.getPacketByService(service).productOffering.id;
    const isListed = readCommaList(cms.arrayProductsToShowLinkChangeRateLandline).includes(packageId);
    return profile === CmsProfile.LANDLINE && isListed ? cms.cmsLinkChangeRateLandline : undefined;
  }

  private async findOffer({ phoneNumber }: BlockLine): Promise<DeviceOffer | undefined> {
    if (!this.cms.isOfferedOn(this.page.pageId()) || daysToCampaignEnd(this.cms) <= 0) return undefined;
    return (await this.devices.getOffers(phoneNumber, this.cms)).at(-1);
  }
}
