import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';

type ServiceType = 'fixed' | 'bam' | 'mobile' | 'tv';

/** The lines of one account, kind by kind. */
interface ServicesByBillingAccountModel {
  billingAccountId: string;
  services: { type: ServiceType; products: CvProductModel[] }[];
}

/** An account with a landline comes before one with only mobiles. A line without an account is left out. */
export function groupByBillingAccount(customerView: CustomerViewProvider): ServicesByBillingAccountModel[] {
  const linesByType: [ServiceType, CvProductModel[]][] = [
    ['fixed', customerView.getAppLandLineServices()],
    ['bam', customerView.getAppBroadBandServices()],
    ['mobile', customerView.getAppMobileLineServices()],
    ['tv', [...customerView.getAppTvServices(), ...customerView.getAppTvServicesBriv()]],
  ];
  const groups = new Map<string, ServicesByBillingAccountModel>();
  for (const [type, lines] of linesByType) {
    for (const line of lines) {
      const billingAccountId = customerView.getBillingAccountId(line);
      if (!billingAccountId) continue;
      const group = groups.get(billingAccountId) ?? { billingAccountId, services: [] };
      groups.set(billingAccountId, group);
      const list = group.services.find((services) => services.type === type);
      if (list) list.products.push(line);
      else group.services.push({ type, products: [line] });
    }
  }
  return [...groups.values()];
}
