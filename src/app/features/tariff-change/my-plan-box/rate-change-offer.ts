import { computed, inject, signal } from '@angular/core';
import { BlockData, blockData } from '@app/cms/block/block-data';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { LinePlan, LinePlanProvider } from '@app/domain/products/line-plan/line-plan.provider';
import { rateIdParam } from '@app/domain/products/rates/link-change-rate.provider';
import { GivenParam, give } from '@app/shell/navigation/nav-param';

export interface RateChangeOffer {
  readonly plan?: LinePlan;
  /** Nothing for a line that is offered no change. */
  readonly link?: CmsLinkModel;
  readonly params: GivenParam[];
}

/** Where a line is led, and from which rate its change starts. */
type Gate = (service: CvProductModel) => { link?: CmsLinkModel; product?: string };

/** The plan of the block's line and the link to change it, decided anew at each entry of the page. */
export function injectRateChangeOffer(gate: Gate): BlockData<RateChangeOffer> {
  const line = injectLine();
  const customer = inject(CustomerViewProvider);
  const plans = inject(LinePlanProvider);
  const way = signal<RateChangeOffer>({ params: [] });
  const data = blockData(
    async () => {
      if (!line) return way();
      const reading = plans.getData();
      await reading.catch(() => undefined);
      // A change of tariff may have given the line another service.
      const service = customer.getActiveCustomerServiceByPhoneAndProfile(line.phoneNumber, line.profile);
      const { link, product } = gate(service);
      way.set({ link, params: [give(rateIdParam, product)] });
      await reading;
      return { ...way(), plan: plans.getPlan(service) };
    },
    { onEntry: true },
  );
  // Where the plan can't be read, what the session knows still tells whether it can be changed.
  return { ...data, value: computed(() => data.value() ?? (data.state() === 'error' ? way() : undefined)) };
}
