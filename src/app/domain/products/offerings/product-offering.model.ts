/*
 * Reads a backend answer about offerings into models and finds prices, pictures and promotions in
 * them. `ProductOfferingRootModel` turns the list into `ProductOfferingModel`s once, in its
 * constructor, and its lookups then search that array by one of two keys: the id of the product
 * sold or the offering's own id. What an offering costs is left to its `OfferingPriceGroupModel`.
 * Built without an answer, as for a price list not yet loaded, the root finds nothing and gives
 * the fallback values.
 */
import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { CatalogErrorModel } from '../catalog-error.model';
import { OfferingAmount, OfferingPriceGroupModel, OfferingPriceSummary } from './offering-price.model';

/** Stands for the price of a product that nothing sells. */
const NO_PRICE = '-';

const PERMANENCE_TERMS = ['Permanencia canal', 'Permanencia tv'];

interface OfferingTermModel {
  readonly wzqId: string;
  readonly name: string;
  readonly description: string;
  readonly duration: string;
}

interface Named {
  readonly name: string;
}

/** A product at a price. */
export class ProductOfferingModel {
  readonly id: string;
  /** For a channel, the address of its picture. */
  readonly href: string;
  readonly name: string;
  readonly description: string;
  readonly dnfCode: string;
  /** What it sells. */
  readonly productSpecification: { readonly id: string; readonly name: string; readonly wzqProductNumber: string };
  readonly productOfferingPrice: OfferingPriceGroupModel;
  readonly productOfferingTerm: readonly OfferingTermModel[];
  readonly productOfferingCategory: readonly Named[];
  readonly category: readonly Named[];
  readonly serviceLevelAgreement: Named;

  constructor(json?: Json) {
    const offering = readRecord(json);
    const specification = readRecord(offering['productSpecification']);
    this.id = readText(offering['id']);
    this.href = readText(offering['href']);
    this.name = readText(offering['name']);
    this.description = readText(offering['description']);
    this.dnfCode = readText(offering['dnfCode']);
    this.productSpecification = {
      id: readText(specification['id']),
      name: readText(specification['name']),
      wzqProductNumber: readText(specification['wzqProductNumber']),
    };
    this.productOfferingPrice = new OfferingPriceGroupModel(offering['productOfferingPrice']);
    this.productOfferingTerm = readList(offering['productOfferingTerm'], readTerm);
    this.productOfferingCategory = readList(offering['productOfferingCategory'], readNamed);
    this.category = readList(offering['category'], readNamed);
    this.serviceLevelAgreement = readNamed(offering['serviceLevelAgreement']);
  }

  /** The first price with its taxes; "" for an offering without one. */
  get price(): OfferingAmount {
    return this.productOfferingPrice.getFirstPrices().taxIncludedAmount;
  }

  /** For how long it binds the customer; an empty term when it doesn't. */
  getPermanence(): OfferingTermModel {
    // Takes the first term, in the backend's order, whose name equals one of the two exactly,
    // capitals included. The fallback is a term too, so callers can read `duration` without a
    // check.
    return this.productOfferingTerm.find(({ name }) => PERMANENCE_TERMS.includes(name)) ?? readTerm({});
  }
}

/**
 * A constant, so unlike the hoisted `readTerm` it can't be used until the module has run this far.
 * The constructor above may name it because it runs later.
 */
const readNamed = (json: Json): Named => ({ name: readText(readRecord(json)['name']) });

function readTerm(json: Json): OfferingTermModel {
  const term = readRecord(json);
  return {
    wzqId: readText(term['wzqId']),
    name: readText(term['name']),
    description: readText(term['description']),
    duration: readText(term['duration']),
  };
}

/** The answer to any question for offerings. */
export class ProductOfferingRootModel {
  readonly error: CatalogErrorModel;
  private readonly offerings: ProductOfferingModel[];

  constructor(json?: Json) {
    const answer = readRecord(json);
    this.offerings = readList(answer['productOffering'], (offering) => new ProductOfferingModel(offering));
    // Built for a successful answer too, so the mere presence of `error` tells nothing of a
    // failure.
    this.error = new CatalogErrorModel(answer['error']);
  }

  getAllProductOffering(): readonly ProductOfferingModel[] {
    return this.offerings;
  }

  // By the id of the product that is sold

  getProductById(specificationId: string): ProductOfferingModel | undefined {
    // When several offerings sell the same product, the first in the answer wins.
    return this.offerings.find(({ productSpecification }) => productSpecification.id === specificationId);
  }

  getPriceById(specificationId: string): OfferingAmount {
    // `??` and not `||`: a price of 0 or "" must come through, while a missing offering gives "-".
    return this.getProductById(specificationId)?.price ?? NO_PRICE;
  }

  getHrefById(specificationId: string): string {
    return this.getProductById(specificationId)?.href ?? '';
  }

  // By the offering's own id

  getProductOfferingById(offeringId: string): ProductOfferingModel | undefined {
    return this.offerings.find(({ id }) => id === offeringId);
  }

  getPriceByProductId(offeringId: string): OfferingAmount {
    // `ProductId` here and in the next two names means the offering's own id. With only the
    // offering `{ id: 'a', productSpecification: { id: 'C_1' } }`, `a` finds it and `C_1` gives
    // "-".
    return this.getProductOfferingById(offeringId)?.price ?? NO_PRICE;
  }

  getPricesByProductId(offeringId: string): OfferingPriceSummary | undefined {
    return this.getProductOfferingById(offeringId)?.productOfferingPrice.getSummary();
  }

  /** The name of its promotion in force, or "". */
  getPriceAlterationByProductId(offeringId: string): string {
    const prices = this.getProductOfferingById(offeringId)?.productOfferingPrice;
    // An unknown offering leaves `prices` undefined, which counts as no promotion. The name is
    // read only after the validity check, so a lapsed promotion gives "".
    return prices?.hasPromotionInForce() ? prices.getFirstProductOfferingPriceAlteration().name : '';
  }
}
