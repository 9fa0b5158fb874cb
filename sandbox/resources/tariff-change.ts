/*
 * Answers which rates a line can move to, carries out the ordered change on the session's
 * customer, and serves the contract of an act. The catalogue question offers plans by id; the
 * commercial act brings such an id back in its cart, where it is looked up among the plans for
 * sale and written to the line. Lines are changed in place, so later questions leave out the new
 * rate. The contract's status and its summary both find the act by its process id.
 */
import { Hono } from 'hono';
import type { CommercialActModel } from '../../src/app/domain/orders/commercial-act/commercial-act.model';
import { CUSTOMER_VIEW_PEXA_API, NOTIFYPENDINGDOCUMENT_API } from '../../src/app/shell/http/resource-paths';
import { bases, SandboxContext, SandboxEnv } from '../http';
import { lineByKey } from '../order-desk';
import { priceOf } from '../world/catalogue';
import { Customer, Line, Plan } from '../world/customer';
import { customerView } from '../world/customer-view';
import { plans } from '../world/customers';
import { packLines } from '../world/inventory';
import { ratePlans } from '../world/shares/tariff-change';
import { onCatalogueQuestion } from './catalogue';
import { actsOf, cartOf, onCommercialAct } from './commercial-acts';
import { offerDocuments } from './documents';

/** The rates that a line can change to, the change itself, and the contract of any commercial act. */
export const tariffChange = new Hono<SandboxEnv>();

const { extra10, extra25, extra60 } = ratePlans;
const mobilePlans: Plan[] = [plans.mobile20, plans.mobile50, plans.mobileUnlimited];
const duoPlans: Plan[] = [ratePlans.duo30, ratePlans.duo100, ratePlans.duoUnlimited];
const extraPlans: Plan[] = [extra10, extra60];
/**
 * Each inner list is a family: a landline is offered speeds from the family that holds its present
 * plan.
 */
const speeds: Plan[][] = [
  [plans.landline, ratePlans.landline600, ratePlans.landline1000],
  [ratePlans.pack300, ratePlans.pack600, ratePlans.pack1000],
];
/**
 * An ordered id is resolved here, so a plan offered but missing from this list would leave the
 * line unchanged. The extra25 plan is absent because lines reach it through raiseExtraLines.
 */
const plansForSale = [...mobilePlans, ...duoPlans, ...extraPlans, ...speeds.flat()];

const specification = (wzqTypeProduct: string, plan: Plan, idTarifaConvergente = plan.id) => ({
  id: plan.id,
  wzqTypeProduct,
  wzqGroupName: plan.name,
  wzqModel: `Paquete ${plan.name}`,
  wzqSegmentoProducto: plan.name,
  productSpecCharacteristic: Object.entries({
    idPaquete: plan.id,
    idTarifa: plan.id,
    idPromocion: plan.id,
    idTarifaConvergente,
  }).map(([name, wzqId]) => ({ name, wzqId })),
});

const ratesOf = (offered: Plan[], specificationsOf: (plan: Plan) => object[]) => ({
  productRates: offered.map((plan) => ({
    productOfferingRates: [],
    productSpecificationRates: specificationsOf(plan),
  })),
});

/** The commitments of the lines that a change names, each of them after its new ids. */
function penaltiesOf(customer: Customer, promotion: string) {
  // Each comma-separated group ends in a line key: "a-b-612345678" gives "612345678". Groups that
  // match no line drop out.
  const lines = promotion.split(',').flatMap((group) => lineByKey(customer, group.split('-').at(-1) ?? '') ?? []);
  // A missing or zero penalty yields no entry. The number is cut in threes with no space after the
  // last digits, so 612345678 reads 612 345 678, and a penalty of 30 reads 30,00.
  const productOfferingRates = lines
    .filter(({ ratePenalty }) => ratePenalty)
    .map(({ number, ratePenalty = 0 }) => ({
      description: `La línea ${number.replace(/\d{3}(?=\d)/g, '$&\u00a0')} tiene permanencia: al cambiar de tarifa pagarás ${ratePenalty.toFixed(2).replace('.', ',')}\u00a0€ una sola vez.`,
      serviceLevelAgreement: { name: 'BAJA' },
      category: [{ name: 'compromisos' }],
      productOfferingPrice: [{ price: [priceOf(ratePenalty, 'penalizacion')] }],
    }));
  return { productRates: [{ productOfferingRates }] };
}

onCatalogueQuestion('rates', (c, { category, commercialAction, landlineNumber = '', msisdn = '', ...query }) => {
  const { customer } = c.get('session');
  if (commercialAction === 'infoCambioTarifa') return penaltiesOf(customer, query['promotion'] ?? '');
  const landline = lineByKey(customer, landlineNumber);
  const mobile = lineByKey(customer, msisdn.split(',')[0] ?? '');
  if (mobile?.rateRefusal) return { error: mobile.rateRefusal };
  // Drops the plan that the line already has; with no line, the whole list stays.
  const others = (offered: Plan[], line = mobile) => offered.filter(({ id }) => id !== line?.plan.id);
  if (category === 'restoLineasMoviles')
    return ratesOf(others([...mobilePlans, ...extraPlans]), (plan) => [specification('movilRestoLineas', plan)]);
  if (!landline) return undefined;
  if (category === 'cambioCaudal') {
    const family = speeds.find((each) => each.some(({ id }) => id === landline.plan.id)) ?? [];
    return ratesOf(others(family, landline), (plan) => [
      specification('fijoLineaPackCambioCaudal', plan, mobile?.plan.id ?? ''),
    ]);
  }
  if (category === 'movilPack') {
    // If the query names one of the shared rates, that rate alone is offered for the second
    // mobile; otherwise the extra-line rates are.
    const shared = duoPlans.filter(({ id }) => id === query['idTarifaConvergente']);
    return ratesOf(shared.length ? shared : extraPlans, (plan) => [specification('segundoMovilLineaPack', plan)]);
  }
  // A pack takes two specifications per rate: the landline keeps its plan and carries the new
  // mobile plan's id as its idTarifaConvergente.
  return ratesOf(others([...mobilePlans, ...duoPlans]), (plan) => [
    specification('fijoLineaPackCambioCaudal', landline.plan, plan.id),
    specification('movilLineaPack', plan),
  ]);
});

const subtypeOf = (act: CommercialActModel) => act.ac_product_order?.cartItem?.[0]?.wzqCartItemSubtype ?? '';

/** A pack's extra lines get more data with a bigger rate for its first one. */
function raiseExtraLines(customer: Customer, first: Line): void {
  // Acts only if the changed line is the first of its pack. Its extra lines on extra10 move to
  // extra25; those on another plan stay.
  const roles = packLines(customer, first.number);
  const isFirst = roles.some(({ id, name }) => id === first.number && name === 'primeraLinea');
  for (const { id, name } of isFirst ? roles : []) {
    const line = lineByKey(customer, id);
    if (name === 'lineaAdicional' && line?.plan.id === extra10.id) line.plan = extra25;
  }
}

onCommercialAct({
  when: (act) => /^(Tarifa|Velocidad)/.test(subtypeOf(act)),
  apply(c, act, line) {
    const item = cartOf(act).find(({ productOffering }) =>
      productOffering.attributes?.some(({ value }) => value === line.number),
    );
    // The plan id is the second part of the item id: "1-X7" gives "X7". No item or an unknown id
    // falls back to the present plan, and then nothing changes.
    const plan = plansForSale.find(({ id }) => id === item?.id?.split('-')[1]) ?? line.plan;
    if (plan.id !== line.plan.id) {
      raiseExtraLines(c.get('session').customer, line);
      // Clears the unlimited state before the next line sets it again for an unlimited plan. Other
      // usage states, such as a failing backend, survive a change to a limited plan.
      if (line.usage === 'unlimitedData') line.usage = 'tariff';
      if (plan.name.endsWith('Sin Límite')) line.usage = 'unlimitedData';
      // The commitment goes with the old plan, so a later question tells of no penalty.
      Object.assign(line, { plan, ratePenalty: undefined });
    }
    return { name: subtypeOf(act) === 'Velocidad' ? `Cambio a ${plan.name}` : 'Cambio de tarifa' };
  },
});

tariffChange.get(
  `${bases.urlMicroServices}${CUSTOMER_VIEW_PEXA_API}/contractedTvChannels/telephoneNumber/:number`,
  (c) => {
    const { customer } = c.get('session');
    // The view gets a copy of the customer with just these televisions; the session's customer
    // keeps all lines.
    const lines = customer.lines.filter(
      ({ kind, number }) => kind.startsWith('tv') && number === c.req.param('number'),
    );
    return c.json(customerView({ ...customer, lines }, c.get('state').now()));
  },
);

const actOf = (c: SandboxContext, processId?: string) =>
  actsOf(c.get('state'), c.get('session').customer).find(({ crmProcessId }) => crmProcessId === processId);

/** A contract takes two questions to be written. */
tariffChange.get(`${bases.urlMicroServicesOpenapi}${NOTIFYPENDINGDOCUMENT_API}pendingDocumentStatus`, (c) => {
  const act = actOf(c, c.req.query('crmProcessId'));
  if (!act || act.hash !== c.req.query('hash1')) return c.json({ state: 'KO', description: 'El proceso no existe' });
  // The count rises before it is compared: questions one and two answer EN CURSO, the third has 3
  // > 2 and answers Ok.
  const isReady = ++c.get('state').keep(`contract ${act.id}`, () => ({ asked: 0 })).asked > 2;
  return c.json(
    isReady ? { state: 'Ok', gedDocumentId: act.crmProcessId } : { state: 'EN CURSO', gedDocumentId: null },
  );
});

offerDocuments('Resumen_Contrato_PDF', (c, id) => {
  const act = actOf(c, id);
  const { firstName, lastName, company, document } = c.get('session').customer;
  // Only new items are listed. Those whose product has no relationships are left out, and the Set
  // prints a repeated name once.
  const ordered = (act ? cartOf(act.body) : []).filter(({ action }) => action === 'New');
  return (
    act && {
      title: 'Resumen de tu contrato',
      lines: [
        `Titular: ${company ?? `${firstName} ${lastName}`}, ${document}`,
        { heading: 'Lo que contratas' },
        ...new Set(ordered.flatMap(({ product }) => (product?.productRelationship?.length && product.name) || [])),
        { heading: 'Desistimiento' },
        'Puedes desistir durante 14 días naturales, sin dar explicaciones.',
      ],
    }
  );
});
