import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { within } from '@app/shell/within';
import { NodrevoSession } from '../plugin/nodrevo-session';
import { NodrevoProvider } from '../plugin/nodrevo.provider';
import { RouterManagementCmsModel } from './router-management.cms-model';

/** Where a check leads: to the router's name, to the login page, or away from a router that can't be managed. */
type RouterVerdict = { routerName: string } | 'noNews' | 'needsPassword' | 'refusedPassword' | 'unmanageable';

/** How long the customer waits for what the router tells of itself, and how long after that. */
const INSPECTION_PATIENCE = 40000;
const LOGIN_PATIENCE = 20000;
const KEY_FIXED = 'TELEFONO_FIJO';
const KEY_TEAMS_MODEL = 'MODELO_EQUIPO';

/** Finds out whether the app can manage the router of a line. */
@Injectable({ providedIn: 'root' })
export class RouterCheck {
  private readonly router = inject(NodrevoProvider);
  private readonly session = inject(NodrevoSession);
  private readonly customer = inject(CustomerViewProvider);

  /** Whether the contract names a router of a model that the editors accept. */
  isNodrevo(phoneNumber: string, cms: RouterManagementCmsModel): boolean {
    if (!cms.checkCmsCompatibleRouters) return true;
    const offerings = cms.nodrevoComponents.split(',');
    const models = cms.nodrevoTeamsModels.toUpperCase();
    const isAccepted = ({ productOffering, productCharacteristic }: CvProductModel) => {
      const equipment = productCharacteristic.getProductCharacteristicByName(KEY_TEAMS_MODEL);
      return (
        offerings.includes(productOffering.id) &&
        !!models &&
        !!equipment &&
        models.includes(equipment.value.toUpperCase())
      );
    };
    return this.customer
      .getServices()
      .filter((service) => service.productCharacteristic.getProductCharacteristicByNameAndvalue(KEY_FIXED, phoneNumber))
      .some((service) => this.customer.getComponentsByService(service).some(isAccepted));
  }

  /** Tries the stored password once at most: a router may lock whoever goes on trying. */
  connect(cms: RouterManagementCmsModel): Promise<RouterVerdict> {
    return within(INSPECTION_PATIENCE + LOGIN_PATIENCE, this.enter(cms)).catch(() => 'refusedPassword');
  }

  private async enter(cms: RouterManagementCmsModel): Promise<RouterVerdict> {
    const verdict = await within(INSPECTION_PATIENCE, this.inspect(cms)).catch(() => undefined);
    if (verdict) return verdict;
    const password = await this.router.getRouterPassword();
    if (!password) return 'needsPassword';
    try {
      await this.router.login(password);
    } catch {
      return 'refusedPassword';
    }
    return (await this.inspect(cms)) ?? 'refusedPassword';
  }

  /** Nothing where a login might help. */
  private async inspect(cms: RouterManagementCmsModel): Promise<RouterVerdict | undefined> {
    try {
      const identity = await this.router.getRouterIdentity();
      if (!identity?.logged) {
        const isRefusedKind =
          identity?.managedType === cms.managedTypeNotCompatible && identity.routerType === cms.routerTypeNotCompatible;
        return isRefusedKind ? 'unmanageable' : undefined;
      }
      const info = await this.router.getGeneralInfo();
      if (!info) return 'noNews';
      const isAccepted = this.session.versionFirmwareCompatible(info.softwareVersion, cms.arrayVersionesIncompatibles);
      return isAccepted ? { routerName: info.routerName } : 'unmanageable';
    } catch {
      return undefined;
    }
  }
}
