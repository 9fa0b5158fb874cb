import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { LinePlanProvider } from '@app/domain/products/line-plan/line-plan.provider';
import {
  ProductOfferingRateListModel,
  ProductOfferingRateModel,
  ProductSpecificationRateModel,
} from '@app/domain/products/rates/product-offering-rate.model';
import {
  ProductOfferingRateCategory,
  ProductOfferingRatesGetDataProvider,
} from '@app/domain/products/rates/product-offering-rates.provider';
import { ChangeRateCmsModel } from '../change-rate/change-rate.cms-model';
import { readLegacyRates } from '../rate-tables/legacy-rates';
import {
  JsonRateModel,
  MonolineRatesModel,
  getPriceById,
  getRateById,
  readMonolineRates,
} from '../rate-tables/monoline-rates.model';
import { NoCompatibleRates } from '../rates-frame/rates-data';
import { PlanLine, RaisedLine } from '../rates/new-plan.model';
import { NO_PACK, PackLines, PackLinesProvider, PackPlans } from '../rates/pack-lines.provider';
import { LineRole, idsOf, withoutPrefix } from '../rates/rate-ids';
import { DestinationRateItemViewModel, PresentRate } from './destination-rate.model';

const { LINEA_PACK, CAMBIO_CAUDAL, RESTO_LINEAS_MOVILES } = ProductOfferingRateCategory;

/** An extra line's price depends on nothing else. */
const ONLY_PRICE = 'priceId';

interface DestinationRates extends PresentRate {
  readonly plans?: PackPlans;
  /** "" when the tables don't say. */
  readonly myPackPrice: string;
  readonly isDuoLine: boolean;
  /** One at least. */
  readonly destinations: readonly DestinationRateItemViewModel[];
}

/** Where a line stands in its pack and in the tables. */
interface Standing {
  phoneNumber: string;
  pack: PackLines;
  category: ProductOfferingRateCategory;
  rates: MonolineRatesModel;
  rateId: string;
  isDuoLine: boolean;
}

function categoryOf(phoneNumber: string, pack: PackLines): ProductOfferingRateCategory {
  if (pack.additionalLines.some((line) => line.phoneNumber === phoneNumber)) return RESTO_LINEAS_MOVILES;
  if (phoneNumber === pack.firstLine) return LINEA_PACK;
  if (phoneNumber === pack.landline) return CAMBIO_CAUDAL;
  throw new NoCompatibleRates();
}

/** A pack's price is that of a mobile rate with a speed: the half that changes is the row, the other the key. */
function placeInTable({ category, rateId }: Standing, fiberId: string): { rowId: string; priceId: string } {
  if (category === RESTO_LINEAS_MOVILES) return { rowId: rateId, priceId: ONLY_PRICE };
  return category === LINEA_PACK ? { rowId: rateId, priceId: fiberId } : { rowId: fiberId, priceId: rateId };
}

function raisedLinesOf({ pack, category, rates }: Standing, destinationId: string): RaisedLine[] {
  if (category === RESTO_LINEAS_MOVILES || !rates.arrayComponentsIds.includes(`C_${destinationId}`)) return [];
  return pack.additionalLines.flatMap(({ phoneNumber, idConsultaTerminal }) => {
    const data = idConsultaTerminal && getRateById(rates.tables.restoLineasMoviles, idConsultaTerminal)?.increaseTo;
    return data ? [{ phoneNumber, data }] : [];
  });
}

/** The rates that one line can change to: those that the editors allow and price, and the backend offers. */
@Injectable({ providedIn: 'root' })
export class DestinationRatesProvider {
  private readonly customer = inject(CustomerViewProvider);
  private readonly catalogue = inject(ProductCatalogProvider);
  private readonly plans = inject(LinePlanProvider);
  private readonly packs = inject(PackLinesProvider);
  private readonly offerings = inject(ProductOfferingRatesGetDataProvider);

  /** Rejects with `NoCompatibleRates` when there are none. */
  async getData(phoneNumber: string, cms: ChangeRateCmsModel, isLegacy = false): Promise<DestinationRates> {
    if (!phoneNumber) throw new NoCompatibleRates();
    await this.plans.getData();
    const standing = await this.findStanding(phoneNumber, cms, isLegacy);
    const { pack, category, rates, rateId, isDuoLine } = standing;
    const offered = await this.askOfferings(standing);

    const fiberId = rates.fiberOf(withoutPrefix(this.packs.packetOf(pack.landline).productOffering.id));
    const { rowId, priceId } = placeInTable(standing, fiberId);
    const table = rates.tables[category];
    const present = rowId && priceId && rateId ? getRateById(table, rowId) : undefined;
    const myPackPrice = getPriceById(present?.prices ?? [], priceId);
    const isMove = cms.changeRateTransferAddress;
    if (!present || !(myPackPrice || isMove || isLegacy)) throw new NoCompatibleRates();

    const destinations = [...new Set(present.availableRates)].flatMap((id) => {
      const rate = getRateById(table, id);
      const offering = rate && this.findOffering(offered, rate, category);
      const price = getPriceById(rate?.prices ?? [], isMove && category === CAMBIO_CAUDAL ? fiberId : priceId);
      return rate && offering && price ? [this.destinationOf(standing, rate, offering, price, isLegacy)] : [];
    });
    if (!destinations.length) throw new NoCompatibleRates();
    const plans = category === RESTO_LINEAS_MOVILES ? undefined : this.packs.plansOf(pack);
    return { phoneNumber, category, lines: this.presentLines(standing), plans, myPackPrice, isDuoLine, destinations };
  }

  private async findStanding(phoneNumber: string, cms: ChangeRateCmsModel, isLegacy: boolean): Promise<Standing> {
    const rates = isLegacy ? readLegacyRates(cms) : readMonolineRates(cms.jsonField);
    const pack = await (isLegacy ? this.packs.fromCrm(phoneNumber) : this.findPack(phoneNumber, cms.literalPack));
    const category = categoryOf(phoneNumber, pack);
    const holder = category === CAMBIO_CAUDAL ? pack.firstLine || phoneNumber : phoneNumber;
    const rateId = this.packs.rateOf(holder, rates.arrayComponentsIds);
    if (holder !== phoneNumber && rateId && !this.catalogue.checkProductCatalogByCvProduct(`C_${rateId}`))
      throw new Error("The catalogue lacks the rate of the pack's first line.");
    return { phoneNumber, pack, category, rates, rateId, isDuoLine: rates.duoLineIds.includes(rateId) };
  }

  /** The inventory is asked only where there may be a pack. */
  private async findPack(phoneNumber: string, literalPack: string): Promise<PackLines> {
    if (this.customer.isStandAloneMobile())
      return { ...NO_PACK, additionalLines: [{ phoneNumber, idConsultaTerminal: '' }] };
    const isLandline = this.customer.getAllTelephoneNumbersLands().includes(phoneNumber);
    const isAlone =
      this.customer.isStandAloneLandLine() || !this.packs.packetOf(phoneNumber).name.includes(literalPack);
    return isLandline && isAlone ? { ...NO_PACK, landline: phoneNumber } : this.packs.fromInventory(phoneNumber);
  }

  private async askOfferings({ phoneNumber, pack, category }: Standing): Promise<ProductOfferingRateListModel> {
    const { productRates } = await this.offerings.getData({
      ...(category === RESTO_LINEAS_MOVILES
        ? { msisdn: phoneNumber }
        : { landlineNumber: pack.landline, msisdn: pack.firstLine }),
      individualPublicId: this.customer.getDocId(),
      category,
      commercialAction: 'cambioTarifa',
    });
    return productRates;
  }

  /** The backend knows a speed by its packages. */
  private findOffering(
    offered: ProductOfferingRateListModel,
    rate: JsonRateModel,
    category: ProductOfferingRateCategory,
  ): ProductOfferingRateModel | undefined {
    if (category !== CAMBIO_CAUDAL) return offered.getProductSpecificationRatesByValidId(rate.id);
    const find = (packId: string) =>
      this.customer.isStandAloneLandLine()
        ? offered.getProductSpecificationRatesByValidIdAndName(packId, 'idPaquete')
        : offered.getProductSpecificationRatesByValidId(packId);
    return rate.fiberAgrupations.flatMap((packId) => find(packId) ?? []).at(-1);
  }

  private destinationOf(
    standing: Standing,
    rate: JsonRateModel,
    offering: ProductOfferingRateModel,
    price: string,
    isLegacy: boolean,
  ): DestinationRateItemViewModel {
    const specificationOf = (role: LineRole) =>
      offering.getProductSpecificationRateByWzqTypeProduct(role) ?? new ProductSpecificationRateModel();
    const mobile = specificationOf(LineRole.FIRST_LINE);
    const additional = specificationOf(LineRole.ADDITIONAL_LINE);
    const component = `C_${idsOf(mobile).idTarifaConver || idsOf(additional).idTarifaConver}`;
    const [data, calls] = isLegacy ? [] : this.catalogue.getMobileLinePlanDescription([component]);
    return {
      id: rate.id,
      capacity: rate.name,
      price,
      idAditionalImage: rate.idAdditionalImage,
      landlineProductSpecification: specificationOf(LineRole.LANDLINE),
      mobileProductSpecification: mobile,
      aditionalMobileProductSpecification: additional,
      landlineNumber: standing.pack.landline,
      additionalLinesChangeRateModel: raisedLinesOf(standing, rate.id),
      data: data?.planValue ?? '',
      calls: calls?.planValue ?? '',
    };
  }

  private presentLines({ phoneNumber, pack, category, isDuoLine }: Standing): PlanLine[] {
    const lineOf = (kind: PlanLine['kind'], number: string, showsNumber = false): PlanLine => ({
      kind,
      phoneNumber: showsNumber ? number : undefined,
      values: this.packs.describe(number),
      isChanging: number === phoneNumber,
    });
    const landline = category === RESTO_LINEAS_MOVILES ? '' : pack.landline;
    const mobiles =
      category === CAMBIO_CAUDAL && isDuoLine
        ? [lineOf('mobile', pack.firstLine, true), lineOf('mobile', pack.secondLine, true)]
        : [lineOf('mobile', category === CAMBIO_CAUDAL ? pack.firstLine : phoneNumber)];
    return [lineOf('landline', landline), ...mobiles].filter(({ values }) => values.length);
  }
}
