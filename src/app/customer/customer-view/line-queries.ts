/*
 * Answers questions about lines by combining two sources: the lookups that `CvProductsModel`
 * prepared when the answer was read, and the rules per kind of line in `lineKinds`. Callers mostly
 * pass a service; its kind is found first, since that decides which characteristic holds its
 * number, and its package leads on to tariff and offer. Nothing is stored here: the subclass
 * supplies `products`, and each question reads it anew. A product that can't be found mostly comes
 * back as one with an empty id, not as undefined.
 */
import { CmsProfile, PhoneLineType, isTvProfile } from '@app/shell/session/line-profile';
import { LineOnScreen } from '@app/shell/session/session-state';
import { CvProductModel } from './cv-product.model';
import { CvProductsModel } from './cv-products.model';
import { lineKinds, phoneNumberOf, requestNumberOf } from './line-kinds';
import { CrmIds, componentOf, crmIdsOf, findInComponents, oldestOf } from './product-queries';

const { MOBILE, LANDLINE, BROADBAND, TV, TV_BRIV } = CmsProfile;

/** Catalogue ids of two data bonuses. */
const BONO_100_MB = 'C_1864';
const BONO_10_GB = 'C_3011';

/** The part of `CustomerViewProvider` that tells of lines and what they are made of. */
export abstract class LineQueries {
  /**
   * Read it on each call and don't keep it: the subclass answers with a getter, so after a renewal
   * the same property gives other products.
   */
  protected abstract readonly products: CvProductsModel;

  // The customer's lines

  /** All lines, in the order of the line selector. */
  getAppServices(): CvProductModel[] {
    // A service of two kinds appears once, where its first kind in this list stands: a landline
    // that is also TV sits among the landlines.
    return this.products.getAllLineServices([MOBILE, LANDLINE, BROADBAND, TV, TV_BRIV]);
  }

  getAppMobileLineServices(): CvProductModel[] {
    return this.products.getLineServices(MOBILE);
  }

  getAppLandLineServices(): CvProductModel[] {
    return this.products.getLineServices(LANDLINE);
  }

  getAppBroadBandServices(): CvProductModel[] {
    return this.products.getLineServices(BROADBAND);
  }

  /**
   * A landline whose name marks it as TV is in this list too, although its profile is LANDLINE.
   */
  getAppTvServices(): CvProductModel[] {
    return this.products.getLineServices(TV);
  }

  getAppTvServicesBriv(): CvProductModel[] {
    return this.products.getLineServices(TV_BRIV);
  }

  /**
   * Undefined unless the number is the line's own; `getActiveCustomerServiceByPhoneAndProfile` is
   * less strict.
   */
  getAppMobileLineServiceByPhoneNumber(phoneNumber: string): CvProductModel | undefined {
    return this.findLine(phoneNumber, MOBILE);
  }

  getAppLandLineServiceByPhoneNumber(phoneNumber: string): CvProductModel | undefined {
    return this.findLine(phoneNumber, LANDLINE);
  }

  /**
   * Also finds a service that merely mentions the number in one of its characteristics, but a
   * line's own number goes first. Without a match the product has an empty id.
   */
  getActiveCustomerServiceByPhoneAndProfile(phoneNumber: string, profile: CmsProfile): CvProductModel {
    return this.products.getActiveCustomerService(phoneNumber, profile);
  }

  getOldestMobileLineService(): CvProductModel {
    return oldestOf(this.getAppMobileLineServices());
  }

  getOldestLandLineService(): CvProductModel {
    return oldestOf(this.getAppLandLineServices());
  }

  getOldestBroadBandService(): CvProductModel {
    return oldestOf(this.getAppBroadBandServices());
  }

  getOldestTvService(profile: CmsProfile): CvProductModel {
    return oldestOf(this.products.getLineServices(profile));
  }

  /** The TV service that goes with a landline, which it names as its own number. */
  getTvProductForLandLine(
    _service: CvProductModel,
    phoneNumber: string,
    profile: CmsProfile,
  ): { hasTvForLandLine: boolean; product: CvProductModel } {
    // The number alone decides. A TV service with "910000001" among its characteristics is found
    // for the landline 910000001; without a match the empty id makes `hasTvForLandLine` false.
    const product = phoneNumber ? this.products.getActiveCustomerService(phoneNumber, profile) : new CvProductModel();
    return { hasTvForLandLine: !!product.id, product };
  }

  /**
   * Broadband and TV don't count here. A customer with both mobile and landline, or with neither,
   * is false for this and for `isStandAloneLandLine`.
   */
  isStandAloneMobile(): boolean {
    return !!this.getAppMobileLineServices().length && !this.getAppLandLineServices().length;
  }

  isStandAloneLandLine(): boolean {
    return !!this.getAppLandLineServices().length && !this.getAppMobileLineServices().length;
  }

  // Kind and number of a line

  getCmsProfileFromUserService(service: CvProductModel): CmsProfile {
    return this.products.getCmsProfileFromUserService(service);
  }

  /**
   * "" for TV profiles, whose kinds have no number of their own.
   */
  getServiceRelatedPhoneNumber(service: CvProductModel, profile: CmsProfile): string {
    return phoneNumberOf(service, profile);
  }

  getLine(service: CvProductModel): LineOnScreen & { service: CvProductModel } {
    const profile = this.getCmsProfileFromUserService(service);
    const phoneNumber = this.getServiceRelatedPhoneNumber(service, profile);
    const linkNumber = requestNumberOf(service, profile, phoneNumber);
    return { phoneNumber, linkNumber, homeNumber: this.getHomeNumber(service, profile), profile, service };
  }

  /** "" for all but televisions, and for the only one of its kind. */
  getHomeNumber(service: CvProductModel, profile: CmsProfile): string {
    // Counted per profile: one TV and one TV_BRIV service are each the only one of their kind, so
    // both get "".
    const isOneOfSeveral = isTvProfile(profile) && this.products.getLineServices(profile).length > 1;
    return isOneOfSeveral ? requestNumberOf(service, profile, '') : '';
  }

  /** Nothing for a service that is no line. */
  getServicesTypeByService(service: CvProductModel): PhoneLineType | undefined {
    // DEFAULT has no entry in `lineKinds`, which gives the undefined.
    return lineKinds.find((kind) => kind.profile === this.getCmsProfileFromUserService(service))?.type;
  }

  /**
   * Goes by the id among the loaded services, so a service that the current data no longer holds
   * is false, whatever its own characteristics say.
   */
  isServiceTypeMobile(service: CvProductModel): boolean {
    return this.products.isLineOfKind(service, MOBILE);
  }

  isServiceTypeLandline(service: CvProductModel): boolean {
    return this.products.isLineOfKind(service, LANDLINE);
  }

  getAllTelephoneNumbersMobiles(): string[] {
    return this.numbersOf(MOBILE);
  }

  getAllTelephoneNumbersLands(): string[] {
    return this.numbersOf(LANDLINE);
  }

  getAllTelephoneNumbersMobileBroadBand(): string[] {
    return this.numbersOf(MOBILE, BROADBAND);
  }

  /**
   * The order matters to `getTelephoneNumbersDefault`, which takes the first: a mobile number if
   * there is one, then a landline, then broadband.
   */
  getAllTelephoneNumbers(): string[] {
    return this.numbersOf(MOBILE, LANDLINE, BROADBAND);
  }

  /** Some number of the customer, for when no line is active. */
  getTelephoneNumbersDefault(): string {
    return this.getAllTelephoneNumbers()[0] ?? '';
  }

  // What a line is made of

  /** Every service, also those that are no line. */
  getServices(): CvProductModel[] {
    return [...this.products.servicesMap.values()];
  }

  getPackages(): CvProductModel[] {
    return [...this.products.packetsMap.values()];
  }

  getOffers(): CvProductModel[] {
    return [...this.products.offersMap.values()];
  }

  getPacketByService(service: CvProductModel): CvProductModel {
    return this.products.getPacketByService(service);
  }

  /** How the line reaches the net, such as "FTTH" or "FU". */
  getPacketTechnologyByService(service: CvProductModel): string {
    // Without a package this is an empty product, which has no such characteristic, so the result
    // is "".
    const { productCharacteristic } = this.products.getPacketByService(service);
    return productCharacteristic.getProductCharacteristicByName('TECNOLOGIA')?.value ?? '';
  }

  /** The tariff of the line's package. */
  getPlanByService(service: CvProductModel): CvProductModel {
    // Two steps, service to package and package to tariff. If several tariffs name the same
    // package, the first in the answer counts.
    return this.products.getPlanByPacket(this.products.getPacketByService(service));
  }

  /**
   * The package is found through the service, then the offer through the package's "ReliesOn"
   * link; a gap at either step ends in an empty product.
   */
  getOfferByActiveService(service: CvProductModel): CvProductModel {
    return this.products.getOfferByPacket(this.products.getPacketByService(service));
  }

  getObjectForRatePromotionPackageByService(service: CvProductModel): CrmIds {
    return crmIdsOf(this.products, service);
  }

  getComponentsByService(service: CvProductModel): CvProductModel[] {
    return this.products.filterComponentsByService(service.id);
  }

  /**
   * One entry per component, in the same order, so an offering that the line has twice is listed
   * twice.
   */
  getComponentsProductOfferingIdsByService(service: CvProductModel): string[] {
    return this.getComponentsByService(service).map((component) => component.productOffering.id);
  }

  getComponentByActiveServiceAndProductOfferingId(service: CvProductModel, offeringId: string): CvProductModel {
    return componentOf(this.products, service, offeringId);
  }

  getComponentProductByService(service: CvProductModel, offeringId: string): CvProductModel {
    return componentOf(this.products, service, offeringId);
  }

  /**
   * Decided by the id of the component found, as a missing one is an object too and would be
   * truthy.
   */
  isServiceContracted(offeringId: string, service: CvProductModel): boolean {
    return !!componentOf(this.products, service, offeringId).id;
  }

  /**
   * Takes no service: the bonus may be on any of the customer's lines.
   */
  getBono100ComponentId(): string {
    return this.componentIdOf(BONO_100_MB);
  }

  getBono10GbComponentId(): string {
    return this.componentIdOf(BONO_10_GB);
  }

  /**
   * Looked for among the line's components, not on the service itself; PIN and PUK differ only in
   * the name asked for.
   */
  getMainSimByActiveService(service: CvProductModel): string {
    return findInComponents(this.products, service, 'ICCID');
  }

  getPinCodeByActiveService(service: CvProductModel): string {
    return findInComponents(this.products, service, 'PIN');
  }

  getPukCodeByActiveService(service: CvProductModel): string {
    return findInComponents(this.products, service, 'PUK');
  }

  private findLine(phoneNumber: string, profile: CmsProfile): CvProductModel | undefined {
    const service = this.products.getActiveCustomerService(phoneNumber, profile);
    // The lookup also matches numbers that are only mentioned, so the line's own number is
    // compared again. The id check matters for an empty number, where "" would equal the "" of an
    // empty product.
    return phoneNumberOf(service, profile) === phoneNumber && service.id ? service : undefined;
  }

  private numbersOf(...profiles: CmsProfile[]): string[] {
    const services = profiles.flatMap((profile) =>
      this.products.getLineServices(profile).map((service) => phoneNumberOf(service, profile)),
    );
    // Two services can share a number, such as landline and broadband; the set keeps its first
    // place.
    return [...new Set(services)];
  }

  private componentIdOf(offeringId: string): string {
    const components = [...this.products.componentsMap.values()];
    // With the bonus on several lines, the first component in the answer is taken; "" when there
    // is none.
    return components.find((component) => component.productOffering.id === offeringId)?.id ?? '';
  }
}
