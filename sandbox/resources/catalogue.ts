/*
 * Answers the app's questions about products. Several routes only work out which question is meant
 * and hand it to `answer`, which lets the registered rules try first and falls back on
 * `plainAnswers`. Those work from the catalogue and the session's customer. The light lists, the
 * provision records and the device view skip this path and answer directly.
 */
import { Hono } from 'hono';
import {
  DEVICE_CATALOG_API,
  PRODUCT_CATALOG_API,
  PRODUCT_INVENTORY_API,
  PRODUCT_INVENTORY_MNG_API,
} from '../../src/app/shell/http/resource-paths';
import { images } from '../editor/placeholders';
import { bases, SandboxContext, SandboxEnv } from '../http';
import { success } from '../world/answers';
import {
  catalogue,
  crmIdOf,
  lightOfferings,
  lightSpecifications,
  offeringOf,
  specificationOf,
} from '../world/catalogue';
import { Customer } from '../world/customer';
import { componentIdsOf, packLines, provisionRecords } from '../world/inventory';
import { CatalogueProduct } from '../world/product';
import { offeredFor, pictureOf, tvOf, tvState } from '../world/tv-channels';

/** What the brand sells, at what price, and what of it a line has. */
export const products = new Hono<SandboxEnv>();

/**
 * These names are also what the app sends, in `queryType`, `operation` or `productSubtype`, so
 * renaming one here would leave its requests unknown.
 */
type CatalogueQuestion =
  | 'tvSpecifications'
  | 'tvOfferings'
  | 'canalesTv'
  | 'infoCanalesTv'
  | 'seguroMovil'
  | 'rates'
  | 'consultaEstadoTV'
  | 'infoPackContratado';

type Query = Record<string, string | undefined>;
/** Gives the whole answer, with an `error` to refuse; or nothing, to leave the question to the plain answer. */
type Rule = (c: SandboxContext, query: Query) => object | undefined;

/**
 * Filled through `onCatalogueQuestion`. The order counts, because the first rule to give an answer
 * settles the question.
 */
const rules: [CatalogueQuestion, Rule][] = [];

/** A feature's resource file answers a question itself, for all customers or for its own. */
export function onCatalogueQuestion(question: CatalogueQuestion, rule: Rule): void {
  rules.push([question, rule]);
}

/**
 * A product whose `tv` has no kind fits whichever is asked for; when none is asked for, all
 * products with a `tv` come back.
 */
const tvProducts = (kind?: string) => catalogue().filter(({ tv }) => tv && (!kind || (tv.kind ?? kind) === kind));
/**
 * Takes in every line with the number, not just the first, and returns the product ids of their
 * components.
 */
const heldBy = ({ lines }: Customer, number?: string) =>
  lines.filter((line) => line.number === number).flatMap(componentIdsOf);

function channelOf(product: CatalogueProduct) {
  // A product without a logo gets an empty `href`, so the key is there in both cases.
  return { href: product.logo ? `${images}/${product.logo}.svg` : '', ...offeringOf(product, crmIdOf(product.id)) };
}

/** What follows from the catalogue and the customer's lines alone. */
export const plainAnswers: Record<CatalogueQuestion, (customer: Customer, query: Query) => object> = {
  tvSpecifications: (_customer, { tvType }) => ({
    productSpecification: tvProducts(tvType).map((product) => specificationOf(product, crmIdOf(product.id))),
  }),
  tvOfferings: (_customer, { tvType }) => ({ productOffering: tvProducts(tvType).map(channelOf) }),
  // A type other than BTV is looked up as QTV. If the customer has no such television nothing is
  // offered, and channels already held are left out. `href` is set after the spread, so that
  // `pictureOf` replaces the plain logo.
  canalesTv: (customer, { type, msisdn = '' }) => {
    const tv = tvOf(customer, msisdn, type === 'BTV' ? 'BTV' : 'QTV');
    return {
      productOffering: catalogue()
        .filter((product) => tv && offeredFor(product) === type && !componentIdsOf(tv).includes(product.id))
        .map((product) => ({ ...channelOf(product), href: pictureOf(product, images) })),
    };
  },
  infoCanalesTv: () => ({ productOffering: tvProducts().map(channelOf) }),
  seguroMovil: () => ({ productOffering: [] }),
  // Offers the mobile plans that the line with this number doesn't have yet. The four
  // characteristics carry the same id, so it makes no difference which of the names is read.
  rates: (customer, { msisdn }) => ({
    productRates: catalogue()
      .filter(
        ({ id, characteristics }) => characteristics?.['TIPO'] === 'movil' && !heldBy(customer, msisdn).includes(id),
      )
      .map((plan) => ({
        productOfferingRates: [offeringOf(plan, crmIdOf(plan.id))],
        productSpecificationRates: [
          {
            id: crmIdOf(plan.id),
            wzqTitulo: plan.phrase,
            wzqGroupName: plan.phrase,
            wzqTypeProduct: 'movilRestoLineas',
            productSpecCharacteristic: ['idTarifa', 'idPaquete', 'idPromocion', 'idTarifaConvergente'].map((name) => ({
              name,
              wzqId: crmIdOf(plan.id),
            })),
          },
        ],
      })),
  }),
  consultaEstadoTV: (customer, { msisdn = '' }) => ({ product: tvState(customer, msisdn, images) }),
  infoPackContratado: (customer, { msisdn = '' }) => ({ product: packLines(customer, msisdn) }),
};

function answer(c: SandboxContext, question = '') {
  // `hasOwn` also keeps out names that plain objects inherit, such as 'toString'. The cast further
  // down relies on this check.
  if (!Object.hasOwn(plainAnswers, question)) return c.json({ error: { code: 1, message: 'Consulta desconocida' } });
  const query = c.req.query();
  let body: object | undefined;
  // Once there is a body, `??=` doesn't even call the remaining rules. A rule that returns
  // undefined passes the question on.
  for (const [asked, rule] of rules) if (asked === question) body ??= rule(c, query);
  body ??= plainAnswers[question as CatalogueQuestion](c.get('session').customer, query);
  // Success goes first, so that an `error` in the body replaces it.
  return c.json({ error: success, ...body });
}

const base = `${bases.urlMicroServices}${PRODUCT_CATALOG_API}`;

products.get(`${base}/eCareResidencialBrivona/productSpecification/WZQ`, (c) => c.json(lightSpecifications()));
products.get(`${base}/eCareResidencialBrivona/productOffering/WZQ`, (c) => c.json(lightOfferings()));
products.get(`${base}/productSpecificationv2View/WZQ`, (c) => answer(c, 'tvSpecifications'));
// `productSubtype` is itself the name of the question; only when it is missing are the offerings
// meant.
products.get(`${base}/productOfferingv2View/WZQ`, (c) => answer(c, c.req.query('productSubtype') ?? 'tvOfferings'));
products.get(`${base}/productOffering/WZQ`, (c) => answer(c, c.req.query('queryType')));
products.get(`${base}/productOfferingRatesv2/WZQ`, (c) => answer(c, 'rates'));

// The operation decides what is answered; `:document` is matched but not read.
products.get(`${bases.urlMicroServices}${PRODUCT_INVENTORY_API}/services/:document`, (c) =>
  answer(c, c.req.query('operation')),
);

// Gives the bare records, without the `error` that `answer` adds.
products.get(`${bases.urlMicroServicesOpenapi}${PRODUCT_INVENTORY_MNG_API}product`, (c) =>
  c.json(provisionRecords(c.get('session').customer, c.req.query('product.productCharacteristic.value') ?? '')),
);

/** Whichever device is asked for, it is this phone. */
export const deviceEntry = (id: string) => ({
  deviceSpecification: {
    id,
    name: 'Nébula X5 128 GB',
    brand: 'Nébula',
    characteristic: [
      { name: 'Pantalla', wzqCharCategory: 'mainCharacteristics', characteristicValue: [{ value: '6,4 pulgadas' }] },
    ],
  },
  deviceOffering: [{ id, deviceOfferingPrice: [{ name: 'Al contado', taxIncludedAmount: 409, currencyCode: 'EUR' }] }],
  deviceStock: [{ id, quantityInStock: 12 }],
});

// A list even for one device. Without a `deviceId` the entry comes back with an empty id.
products.get(`${bases.urlMicroServicesOpenapi}${DEVICE_CATALOG_API}deviceCatalogView`, (c) =>
  c.json([deviceEntry(c.req.query('deviceId') ?? '')]),
);
