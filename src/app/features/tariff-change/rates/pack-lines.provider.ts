import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { CustomerViewKov7rProvider } from '@app/customer/instalments/customer-view-kov7r.provider';
import { Kov7rCustomerViewRootModel } from '@app/customer/instalments/kov7r-customer-view.model';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { ProductInventoryProvider } from '@app/domain/products/inventory/product-inventory.provider';
import { LinePlanProvider } from '@app/domain/products/line-plan/line-plan.provider';
import { readCommaList } from '@app/shell/json/read-json';
import { SessionState } from '@app/shell/session/session-state';
import { withoutPrefix } from './rate-ids';

/** The numbers of a pack by their roles; "" for a role that no line has. */
export interface PackLines {
  readonly landline: string;
  readonly firstLine: string;
  readonly secondLine: string;
  /** Each once, with the id of its rate where that is known. */
  readonly additionalLines: readonly { readonly phoneNumber: string; readonly idConsultaTerminal: string }[];
}

export const NO_PACK: PackLines = { landline: '', firstLine: '', secondLine: '', additionalLines: [] };

/** The plan of each of its lines, by number: ids between commas, and none where the catalogue doesn't know it. */
export type PackPlans = Readonly<Record<string, string>>;

/** Which lines make a pack, and what each has now. The customer view and the catalogue must be loaded. */
@Injectable({ providedIn: 'root' })
export class PackLinesProvider {
  private readonly customer = inject(CustomerViewProvider);
  private readonly inventory = inject(ProductInventoryProvider);
  private readonly crm = inject(CustomerViewKov7rProvider);
  private readonly plans = inject(LinePlanProvider);
  private readonly catalogue = inject(ProductCatalogProvider);
  private readonly session = inject(SessionState);

  async fromInventory(phoneNumber: string): Promise<PackLines> {
    const { product } = await this.inventory.getDataMultiLine(this.customer.getDocIdWithoutDash(), phoneNumber);
    const numberOf = (role: string) => product.find(({ name }) => name === role)?.id ?? '';
    const additional = product.filter(({ name }) => name === 'lineaAdicional');
    return {
      landline: numberOf('lineaFija'),
      firstLine: numberOf('primeraLinea'),
      secondLine: numberOf('segundaLinea'),
      additionalLines: [...new Set(additional.map(({ id }) => id))].map((phoneNumber) => ({
        phoneNumber,
        idConsultaTerminal:
          additional
            .filter(({ id }) => id === phoneNumber)
            .map(({ characteristics }) => characteristics.getCharacteristicByName('idConsultaTerminal')?.value)
            .find(Boolean) ?? '',
      })),
    };
  }

  /** As the CRM sees it, where the second line is an additional one too. */
  async fromCrm(phoneNumber: string): Promise<PackLines> {
    const findLines = ({ customer }: Kov7rCustomerViewRootModel) => customer.products.getAllProductsById();
    const lines = findLines(await this.crm.getData(phoneNumber, findLines)).map(({ productCharacteristics }) => {
      const valueOf = (name: string) => productCharacteristics.getCharacteristicByName(name)?.value ?? '';
      return { landline: valueOf('Número fijo Asociado'), role: valueOf('Tipo'), mobile: valueOf('MSISDN ASOCIADO') };
    });
    const numberOf = (wanted: string) => lines.filter(({ role }) => role === wanted).at(-1)?.mobile ?? '';
    return {
      landline: lines.filter(({ landline }) => landline).at(-1)?.landline ?? '',
      firstLine: numberOf('Primera línea'),
      secondLine: numberOf('Segunda línea'),
      additionalLines: lines
        .filter(({ role }) => role && role !== 'Primera línea')
        .map(({ mobile }) => ({ phoneNumber: mobile, idConsultaTerminal: '' })),
    };
  }

  /** Speed or data first, then calls. */
  describe(phoneNumber: string): string[] {
    const service = this.serviceOf(phoneNumber);
    return service ? this.plans.describe(service).map(({ planValue }) => planValue) : [];
  }

  packetOf(phoneNumber: string): CvProductModel {
    return this.customer.getPacketByService(this.serviceOf(phoneNumber) ?? new CvProductModel());
  }

  /** The last of these components that the line holds, without its "C_"; "" when it holds none. */
  rateOf(phoneNumber: string, componentIds: readonly string[]): string {
    const service = this.serviceOf(phoneNumber);
    const held = componentIds.filter((id) => service && this.customer.isServiceContracted(id, service));
    return withoutPrefix(held.at(-1) ?? '');
  }

  /** Nothing for a line that shares its rate with no other. */
  plansOf({ landline, firstLine, secondLine }: PackLines): PackPlans | undefined {
    if (!landline || !firstLine) return undefined;
    return Object.fromEntries([landline, firstLine, secondLine].map((number) => [number, this.planOf(number)]));
  }

  /**
   * Asks the backend: what the session knows may be as old as these plans, and counts only where no answer comes.
   * Rejects when the session has ended meanwhile.
   */
  async haveChanged(plans: PackPlans): Promise<boolean> {
    await this.customer.renew().catch(() => undefined);
    if (!this.session.signedIn()) throw new Error('The session has ended');
    return Object.entries(plans).some(([number, before]) => {
      const now = readCommaList(this.planOf(number));
      return now.length > 0 && readCommaList(before).some((id) => !now.includes(id));
    });
  }

  /**
   * A landline's is its package alone: an answer may leave out the calls. A mobile's is all that gives it data, since a
   * bonus may come before the tariff.
   */
  private planOf(phoneNumber: string): string {
    const service = this.serviceOf(phoneNumber);
    if (!service) return '';
    if (this.customer.isServiceTypeLandline(service)) return this.packetOf(phoneNumber).productOffering.id;
    return this.customer
      .getComponentsProductOfferingIdsByService(service)
      .filter((id) => this.catalogue.getProductCatalogProductForMobilePlan([id]).id)
      .join();
  }

  private serviceOf(phoneNumber: string): CvProductModel | undefined {
    if (!phoneNumber) return undefined;
    return (
      this.customer.getAppLandLineServiceByPhoneNumber(phoneNumber) ??
      this.customer.getAppMobileLineServiceByPhoneNumber(phoneNumber) ??
      this.customer.getAppBroadBandServices().find((line) => this.customer.getLine(line).phoneNumber === phoneNumber)
    );
  }
}
