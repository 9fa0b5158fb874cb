import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { CmsProfile, isTvProfile } from '@app/shell/session/line-profile';
import { ProductCatalogProvider } from '../catalogue/product-catalog.provider';
import { PlanDescriptionModel } from '../my-plan-descriptions/plan-description.model';

/** The plan of a mobile line, a landline or a broadband line. */
export interface LinePlan {
  readonly name: string;
  readonly descriptions: readonly PlanDescriptionModel[];
  /** A month, with taxes; "" when the customer's tariff doesn't say, or is that of a whole pack. */
  readonly price: string;
  /** What its sheet is asked for by. */
  readonly sheetId: string;
}

/** What a line's plan is, out of the customer's data and the catalogue. Wait for `getData` first. */
@Injectable({ providedIn: 'root' })
export class LinePlanProvider {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly catalogue = inject(ProductCatalogProvider);

  async getData(): Promise<void> {
    await Promise.all([this.customerView.getData(), this.catalogue.getData()]);
  }

  isKnown(): boolean {
    return this.catalogue.isKnown();
  }

  /** What the plan of any kind of line includes. */
  describe(service: CvProductModel): PlanDescriptionModel[] {
    const ids = this.customerView.getComponentsProductOfferingIdsByService(service);
    switch (this.customerView.getCmsProfileFromUserService(service)) {
      case CmsProfile.LANDLINE:
        return this.catalogue.getLandLinePlanDescription(this.packetOf(service).productOffering.id, ids);
      case CmsProfile.TV:
      case CmsProfile.TV_BRIV:
        return this.catalogue.getTvPlanDescriptions(ids);
      default:
        return this.catalogue.getMobileLinePlanDescription(ids);
    }
  }

  /** Nothing for a TV, and for a mobile or broadband line whose plan the catalogue doesn't know. */
  getPlan(service: CvProductModel): LinePlan | undefined {
    const { product, sheetId } = this.findPlan(service) ?? {};
    if (!product || !sheetId) return undefined;
    return {
      name: this.catalogue.getNameComercialByProductOfferingId(product.productOffering.id) || product.name,
      descriptions: this.describe(service),
      price: this.isPriceOf(product, service)
        ? this.customerView.getPlanByService(service).productPrice.price.taxIncludedAmount
        : '',
      sheetId,
    };
  }

  /** A landline's plan is its package, and its sheet is that of package and calls together. The others' is a component. */
  private findPlan(service: CvProductModel): { product: CvProductModel; sheetId: string } | undefined {
    const ids = this.customerView.getComponentsProductOfferingIdsByService(service);
    if (this.customerView.isServiceTypeLandline(service)) {
      const product = this.packetOf(service);
      const calls = this.catalogue.getProductCatalogProductForLandlinePlan(ids);
      return { product, sheetId: product.productOffering.id + calls.id };
    }
    if (isTvProfile(this.customerView.getCmsProfileFromUserService(service))) return undefined;
    const { id } = this.catalogue.getProductCatalogProductForMobilePlan(ids);
    return { product: this.customerView.getComponentByActiveServiceAndProductOfferingId(service, id), sheetId: id };
  }

  /** The tariff is the price of the whole package: a landline's plan, or a component if no other line is in there. */
  private isPriceOf(plan: CvProductModel, service: CvProductModel): boolean {
    const packet = this.packetOf(service);
    const lines = this.customerView.getAppServices().filter((line) => this.packetOf(line) === packet);
    return plan === packet || lines.length < 2;
  }

  private packetOf(service: CvProductModel): CvProductModel {
    return this.customerView.getPacketByService(service);
  }
}
