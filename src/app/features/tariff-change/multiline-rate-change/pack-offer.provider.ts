import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { LinePlanProvider } from '@app/domain/products/line-plan/line-plan.provider';
import {
  ProductOfferingRateListModel,
  ProductSpecificationRateModel,
} from '@app/domain/products/rates/product-offering-rate.model';
import {
  ProductOfferingRatesGetDataProvider,
  RatesQuery,
} from '@app/domain/products/rates/product-offering-rates.provider';
import { readCommaList } from '@app/shell/json/read-json';
import { getPriceById } from '../rate-tables/monoline-rates.model';
import { AvailableRateModel, MultilineOfferModel, readMultilineOffers } from '../rate-tables/multiline-rates.model';
import { NoCompatibleRates } from '../rates-frame/rates-data';
import { RaisedLine } from '../rates/new-plan.model';
import { PackLines, PackLinesProvider, PackPlans } from '../rates/pack-lines.provider';
import { idsOf } from '../rates/rate-ids';
import { MultilineRateChangeCmsModel } from './multiline-rate-change.cms-model';
import { MultilineRateLineModel, MultilineRateTransportModel, PackCard } from './multiline-rate.model';
import {
  FirstLineOption,
  SecondLineOption,
  SharedOption,
  firstLineOptions,
  secondLineOptions,
  sharedDestinations,
  sharedOptions,
} from './pack-options';

const SHARED = 'pack';
const BREAK_UP = 'rotura';

/** What a pack of a landline and two mobiles has, and what it can change to. */
interface PackOffer {
  readonly phoneNumber: string;
  readonly pack: PackLines;
  readonly plans?: PackPlans;
  readonly card: PackCard;
  /** "" when the editors don't say. */
  readonly myPackPrice: string;
  /** The editors' offers for its present rate. */
  readonly offers: readonly MultilineOfferModel[];
  /** The components with which its extra lines are raised. */
  readonly raisingIds: readonly string[];
  /** Its rate has no successor that both mobiles share. */
  readonly isDI: boolean;
  readonly shared: readonly SharedOption[];
  readonly firstLine: readonly FirstLineOption[];
}

function raisedLinesOf({ pack, offers, raisingIds }: PackOffer, kind: string, rateId: string): RaisedLine[] {
  if (!raisingIds.includes(`C_${rateId}`)) return [];
  return pack.additionalLines.flatMap(({ phoneNumber, idConsultaTerminal }) => {
    const data = offers
      .filter(({ id }) => id === kind && idConsultaTerminal)
      .map(({ additionalLine }) => additionalLine.find(({ id }) => id === idConsultaTerminal)?.increaseTo)
      .find(Boolean);
    return data ? [{ phoneNumber, data }] : [];
  });
}

/** Joins the editors' offers for packs with what the backend would sell. */
@Injectable({ providedIn: 'root' })
export class PackOfferProvider {
  private readonly customer = inject(CustomerViewProvider);
  private readonly catalogue = inject(ProductCatalogProvider);
  private readonly plans = inject(LinePlanProvider);
  private readonly packs = inject(PackLinesProvider);
  private readonly rates = inject(ProductOfferingRatesGetDataProvider);

  /** Rejects with `NoCompatibleRates` when there is nothing to choose. */
  async getData(phoneNumber: string, cms: MultilineRateChangeCmsModel, givenRateId = ''): Promise<PackOffer> {
    if (!phoneNumber) throw new NoCompatibleRates();
    await this.plans.getData();
    const pack = await this.packs.fromInventory(phoneNumber);
    if (!pack.landline || !pack.firstLine || !pack.secondLine) throw new NoCompatibleRates();
    const packRates = await this.ask(pack, { category: 'lineaPack', msisdn: `${pack.firstLine},${pack.secondLine}` });

    const offers = this.findOffers(phoneNumber, cms, givenRateId);
    const packetId = this.packs.packetOf(pack.landline).productOffering.id;
    const ratesOf = (offer?: MultilineOfferModel) =>
      offer?.availableRates.filter(({ id }) => id.includes(packetId)) ?? [];
    const sharedOffer = offers.find(({ id }) => id === SHARED);
    const breakUpRates = ratesOf(offers.find(({ id }) => id === BREAK_UP));
    const firstLine = firstLineOptions(breakUpRates.at(-1)?.firstLineRates ?? [], packRates);
    const shared = await this.findShared(pack, ratesOf(sharedOffer), offers[0]?.destinyId ?? [], packRates);
    if (!shared.length && !firstLine.length) throw new NoCompatibleRates();

    const prices = offers.flatMap((offer) => ratesOf(offer).slice(0, 1)).at(-1)?.prices ?? [];
    return {
      phoneNumber,
      pack,
      plans: this.packs.plansOf(pack),
      card: this.cardOf(pack),
      myPackPrice: getPriceById(prices, this.packs.rateOf(pack.firstLine, readCommaList(cms.arrayComponentsIds))),
      offers,
      raisingIds: readCommaList(cms.arrayComponentsIdsLlaaDestiny),
      isDI: !sharedOffer,
      shared,
      firstLine,
    };
  }

  /** The rates that the second line can take beside this one of the first. */
  async getSecondLineOptions({ pack, offers }: PackOffer, first: FirstLineOption): Promise<SecondLineOption[]> {
    const rates = offers.find(({ id }) => id === BREAK_UP)?.additionalLine ?? [];
    const options = secondLineOptions(rates, await this.askSecondLine(pack, first.landLine));
    if (!options.length) throw new NoCompatibleRates();
    return options;
  }

  /** The pack with these picks. A shared option is the pick of both lines. */
  choose(offer: PackOffer, first: FirstLineOption, second: SecondLineOption): MultilineRateTransportModel {
    const isShared = Object.is(first, second);
    const { landLine, firstLine, secondLine } = offer.card;
    return {
      phoneNumber: offer.phoneNumber,
      packPrice: isShared ? first.price : first.price + second.price,
      landLine: this.lineWith(landLine, first.landLine),
      firstLine: this.mobileWith(firstLine, first.firstLine, first.data),
      secondLine: this.mobileWith(secondLine, second.secondLine, second.data),
      additionalLines: raisedLinesOf(offer, isShared ? SHARED : BREAK_UP, second.value),
    };
  }

  /** The rate that the link named counts only if the line holds it; after a reload no link has named one. */
  private findOffers(
    phoneNumber: string,
    cms: MultilineRateChangeCmsModel,
    givenRateId: string,
  ): MultilineOfferModel[] {
    const offers = readMultilineOffers(cms.jsonField);
    const components = [...offers.flatMap(({ sourceId }) => sourceId), givenRateId].map((id) => `C_${id}`);
    const rateId = this.packs.rateOf(phoneNumber, components);
    return offers.filter(({ sourceId }) => sourceId.includes(rateId));
  }

  private async findShared(
    pack: PackLines,
    candidates: readonly AvailableRateModel[],
    destinyIds: readonly string[],
    packRates: ProductOfferingRateListModel,
  ): Promise<SharedOption[]> {
    if (!candidates.length) return [];
    const secondLineRates = new ProductOfferingRateListModel();
    // The backend takes these one at a time.
    for (const { landLine } of sharedDestinations(destinyIds, packRates)) {
      const answer = await this.askSecondLine(pack, landLine);
      answer.getAllProductOfferingRateModel().forEach((rate) => secondLineRates.addProductOfferingRateModel(rate));
    }
    return sharedOptions(candidates, destinyIds, packRates, secondLineRates);
  }

  private askSecondLine(
    pack: PackLines,
    landLine: ProductSpecificationRateModel,
  ): Promise<ProductOfferingRateListModel> {
    const { idPromo, idPaquete, idTarifa, idTarifaConver } = idsOf(landLine);
    const query = {
      category: 'movilPack',
      msisdn: pack.secondLine,
      idCRMPromocion: idPromo,
      idCRMPaquete: idPaquete,
      idCRMTarifa: idTarifa,
      idTarifaConvergente: idTarifaConver,
    };
    return this.ask(pack, query, false);
  }

  private async ask(
    { landline }: PackLines,
    query: Omit<RatesQuery, 'individualPublicId' | 'commercialAction'>,
    useCache = true,
  ): Promise<ProductOfferingRateListModel> {
    const individualPublicId = this.customer.getDocIdWithoutDash();
    const { productRates } = await this.rates.getData(
      { ...query, landlineNumber: landline, individualPublicId, commercialAction: 'cambioTarifa' },
      useCache,
    );
    return productRates;
  }

  private cardOf({ landline, firstLine, secondLine }: PackLines): PackCard {
    const lineOf = (telephone: string) => {
      const [data = '', calls = ''] = this.packs.describe(telephone);
      return { telephone, data, calls };
    };
    const landLine = lineOf(landline);
    return {
      landLine: { ...landLine, data: landLine.data.replace('Velocidad', 'Fibra') },
      firstLine: lineOf(firstLine),
      secondLine: lineOf(secondLine),
    };
  }

  private mobileWith(
    line: PackCard['firstLine'],
    rate: ProductSpecificationRateModel,
    name: string,
  ): MultilineRateLineModel {
    const [data, calls] = this.catalogue.getMobileLinePlanDescription([`C_${idsOf(rate).idTarifaConver}`]);
    return this.lineWith({ ...line, data: data?.planValue || name, calls: calls?.planValue ?? line.calls }, rate);
  }

  private lineWith(line: PackCard['landLine'], rate: ProductSpecificationRateModel): MultilineRateLineModel {
    return {
      ...line,
      ...idsOf(rate),
      descPromo: rate.wzqSegmentoProducto,
      descTarifa: rate.wzqGroupName,
      descPaquete: rate.wzqModel,
    };
  }
}
