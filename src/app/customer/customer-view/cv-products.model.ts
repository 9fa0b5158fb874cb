import { Json, readList } from '@app/shell/json/read-json';
import { CmsProfile } from '@app/shell/session/line-profile';
import { CvProductModel } from './cv-product.model';
import { isOfKind, lineKinds } from './line-kinds';

type ProductMap = Map<string, CvProductModel>;

/**
 * Everything that the customer has, by kind and id. Contracts reach hundreds of lines, so what belongs
 * together is looked up once, when the answer is read, and not for every row of a list.
 */
export class CvProductsModel {
  /** Bonuses, SIM cards, rate options, TV channels: what a service is made of. */
  readonly componentsMap: ProductMap = new Map();
  /** The lines and the TV services. */
  readonly servicesMap: ProductMap = new Map();
  /** Tariffs. */
  readonly plansMap: ProductMap = new Map();
  /** Packages: they group services and name the account that pays for them. */
  readonly packetsMap: ProductMap = new Map();
  readonly offersMap: ProductMap = new Map();
  readonly contractsMap: ProductMap = new Map();
  /** Devices sold in instalments. */
  readonly othersMap: ProductMap = new Map();

  /** The services of each kind of line. One service can be of several kinds. */
  private readonly lines = new Map<CmsProfile, ProductMap>(lineKinds.map(({ profile }) => [profile, new Map()]));
  /** The services of each kind by all that their characteristics say, their phone numbers among it. */
  private readonly linesByValue = new Map<CmsProfile, ProductMap>(lineKinds.map(({ profile }) => [profile, new Map()]));
  private readonly componentsByService = new Map<string, CvProductModel[]>();
  private readonly plansByPacket: ProductMap = new Map();

  constructor(json?: Json) {
    const maps: Partial<Record<string, ProductMap>> = {
      Componente: this.componentsMap,
      Servicio: this.servicesMap,
      Tarifa: this.plansMap,
      Paquete: this.packetsMap,
      Oferta: this.offersMap,
      Contrato: this.contractsMap,
      'Venta a plazos': this.othersMap,
    };
    for (const product of readList(json, (element) => new CvProductModel(element))) {
      maps[product.wzqProductType]?.set(product.id, product);
    }
    this.sortLines();
    this.sortParts();
  }

  /** The line services of a kind, in the order of the answer. */
  getLineServices(profile: CmsProfile): CvProductModel[] {
    return [...(this.lines.get(profile)?.values() ?? [])];
  }

  /** The line services of several kinds, one kind after the other, each service once. */
  getAllLineServices(profiles: readonly CmsProfile[]): CvProductModel[] {
    return [...new Set(profiles.flatMap((profile) => this.getLineServices(profile)))];
  }

  /** Neither broadband nor the brand's own television is among them. */
  getAllAppServicesArray(): CvProductModel[] {
    return this.getAllLineServices([CmsProfile.LANDLINE, CmsProfile.MOBILE, CmsProfile.TV]);
  }

  isLineOfKind(service: CvProductModel, profile: CmsProfile): boolean {
    return this.lines.get(profile)?.has(service.id) ?? false;
  }

  getCmsProfileFromUserService(service: CvProductModel): CmsProfile {
    return lineKinds.find(({ profile }) => this.isLineOfKind(service, profile))?.profile ?? CmsProfile.DEFAULT;
  }

  /** The service of that kind that holds the number, or an empty one. */
  getActiveCustomerService(phoneNumber: string, profile: CmsProfile): CvProductModel {
    if (!phoneNumber) return new CvProductModel();
    const lines = this.linesByValue.get(profile);
    const service = lines
      ? lines.get(phoneNumber)
      : [...this.servicesMap.values()].find((candidate) =>
          candidate.productCharacteristic.getProductCharacteristicByNameAndvalue('TELEFONO', phoneNumber),
        );
    return service ?? new CvProductModel();
  }

  filterComponentsByService(serviceId: string): CvProductModel[] {
    return [...(this.componentsByService.get(serviceId) ?? [])];
  }

  /** The line may have moved to another package since its service was read. */
  getPacketByService(service: CvProductModel): CvProductModel {
    const current = this.servicesMap.get(service.id) ?? service;
    return this.packetsMap.get(current.findIsContainedInProductId() ?? '') ?? new CvProductModel();
  }

  getAllPacketsByBillingAccountId(billingAccountId: string): CvProductModel[] {
    return [...this.packetsMap.values()].filter(({ billingAccount }) => billingAccount.id === billingAccountId);
  }

  getPlanByPacket(packet: CvProductModel): CvProductModel {
    return this.plansByPacket.get(packet.id) ?? new CvProductModel();
  }

  getOfferByPacket(packet: CvProductModel): CvProductModel {
    return this.offersMap.get(packet.findReliesOnProductId() ?? '') ?? new CvProductModel();
  }

  getContractByPacket(packet: CvProductModel): CvProductModel {
    return this.contractsMap.get(packet.findIsContainedInProductId() ?? '') ?? new CvProductModel();
  }

  private sortLines(): void {
    for (const kind of lineKinds) {
      const lines = this.lines.get(kind.profile);
      const byValue = this.linesByValue.get(kind.profile);
      const remember = (value: string | undefined, service: CvProductModel) => {
        if (value && !byValue?.has(value)) byValue?.set(value, service);
      };
      for (const service of this.servicesMap.values()) if (isOfKind(service, kind)) lines?.set(service.id, service);
      // A line's own number counts before that of another line which only mentions it.
      lines?.forEach((service) => remember(kind.numberOf?.(service), service));
      lines?.forEach((service) =>
        service.productCharacteristic.allProductCharacteristics.forEach(({ value }) => remember(value, service)),
      );
    }
  }

  private sortParts(): void {
    for (const component of this.componentsMap.values()) {
      const serviceId = component.findIsContainedInProductId();
      if (!serviceId) continue;
      const components = this.componentsByService.get(serviceId);
      if (components) components.push(component);
      else this.componentsByService.set(serviceId, [component]);
    }
    for (const plan of this.plansMap.values()) {
      // Tariffs may write the id of their package in small letters.
      const packetId = plan.findIsContainedInProductId()?.toUpperCase();
      if (packetId && !this.plansByPacket.has(packetId)) this.plansByPacket.set(packetId, plan);
    }
  }
}
