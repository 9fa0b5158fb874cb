import { Injectable, inject } from '@angular/core';
import { CustomerViewProductsProvider } from '@app/customer/customer-view/customer-view-products.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import {
  ProductOfferingRateCategory,
  ProductOfferingRatesGetDataProvider,
} from '@app/domain/products/rates/product-offering-rates.provider';
import { CustomerViewTvProvider } from '@app/domain/tv/customer-view-tv.provider';
import { replaceCmsParams } from '@app/shell/format/texts';
import { readCommaList } from '@app/shell/json/read-json';
import { RateChoice } from '../change-rate-refactor/destination-rate.model';
import { permanenceWarnings } from '../rate-confirmation/permanence-warnings';
import { ContractChangeRateCmsModel } from './contract-change-rate.cms-model';
import { consequencesQueryOf, landlineIdsOf, mobileIdsOf } from './rate-change';

const { CAMBIO_CAUDAL } = ProductOfferingRateCategory;

/** What there is to know before one line changes its rate. */
@Injectable({ providedIn: 'root' })
export class ContractChangeProvider {
  private readonly customer = inject(CustomerViewProvider);
  private readonly products = inject(CustomerViewProductsProvider);
  private readonly catalogue = inject(ProductCatalogProvider);
  private readonly rates = inject(ProductOfferingRatesGetDataProvider);
  private readonly channels = inject(CustomerViewTvProvider);

  /** The penalties that the change would bring, as HTML. Rejects when any of them can't be read. */
  async getWarnings(choice: RateChoice, cms: ContractChangeRateCmsModel): Promise<string[]> {
    const [{ productRates }, hasTvPenalty] = await Promise.all([
      this.rates.getData({ ...consequencesQueryOf(choice), individualPublicId: this.customer.getDocId() }, false),
      this.checkTvPenalty(choice, cms),
    ]);
    const tvPenalty = hasTvPenalty ? [replaceCmsParams(cms.literalTvPenalty, [cms.penaltyMaxOriginVelocity])] : [];
    return [...permanenceWarnings(productRates), ...tvPenalty];
  }

  /** The sheet of a speed is that of its package together with the calls that the landline keeps. */
  getSheetId(choice: RateChoice): string {
    if (choice.category !== CAMBIO_CAUDAL) return `C_${mobileIdsOf(choice).idTarifaConver}`;
    const service = this.customer.getAppLandLineServiceByPhoneNumber(choice.phoneNumber);
    const components = service ? this.customer.getComponentsProductOfferingIdsByService(service) : [];
    return `P_${landlineIdsOf(choice).idPaquete}${this.catalogue.getProductCatalogProductForLandlinePlan(components).id}`;
  }

  private async checkTvPenalty(choice: RateChoice, cms: ContractChangeRateCmsModel): Promise<boolean> {
    const speed = choice.lines.find(({ kind }) => kind === 'landline')?.values[0];
    const hasTv = this.customer
      .getAppTvServices()
      .some((tv) => tv.productCharacteristic.findLandLineNumberCharact()?.value === choice.phoneNumber);
    const maySpeedCost = !speed || speed.includes(cms.penaltyMaxOriginVelocity);
    if (choice.category !== CAMBIO_CAUDAL || !maySpeedCost || !hasTv) return false;
    const held = this.products.getAllComponentId(await this.channels.getData(choice.phoneNumber));
    return readCommaList(cms.cineProductIds).some((id) => held.includes(id));
  }
}
