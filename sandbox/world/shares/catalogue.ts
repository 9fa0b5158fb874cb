/*
 * Describes the plans and extras of the main customers as catalogue products. Small builders turn
 * each plan into a package and its component, filling in the characteristics and sheets that
 * mobile, fibre and television plans have in common. The remaining extras are written out
 * directly. Once all customers are there, a few of their lines are changed so that they use
 * products defined here.
 */
import { documentsAddress } from '../../resources/documents';
import { Plan } from '../customer';
import { plans } from '../customers';
import { CatalogueProduct } from '../product';
import { WorldShare } from '../share';

type Feature = [title: string, html: string];

const conditions: [string, string] = ['Condiciones de tu tarifa', `${documentsAddress}/condiciones-tarifas.pdf`];
/**
 * The default for `mobile`, which therefore announces 600 minutes unless it is given other calls.
 */
const minutes: Feature = ['Llamadas', '<p>600 minutos al mes a fijos y móviles nacionales.</p>'];
/**
 * `mobile` recognises this very array, not its content: a copy with the same text would be
 * announced as 600 minutes.
 */
const endlessCalls: Feature = ['Llamadas', '<p>A fijos y móviles nacionales, sin límite.</p>'];
const roaming: Feature = ['En Europa, como en casa', '<p>Usa tu tarifa en toda la Unión Europea sin pagar más.</p>'];

/** A plan is sold as a package with a component, which tells what the plan includes. */
function plan({ id, name, price }: Plan, own: Partial<CatalogueProduct>, packet: Partial<CatalogueProduct> = {}) {
  // Only the component carries the price, so the package has no offering unless `packet` brings
  // one. A plan with id "4104" gives "P_4104" and "C_4104". What the caller passes is spread last
  // and would replace the id, phrase or price.
  return [
    { id: `P_${id}`, phrase: name, ...packet },
    { id: `C_${id}`, phrase: name, price, ...own },
  ];
}

/**
 * Nothing is passed for the package, so characteristics and sheet all go to the component. The
 * calls appear both in the threshold text and in the sheet, from the same argument, which keeps
 * the two in agreement.
 */
const mobile = (tariff: Plan, data: string, html: string, calls = minutes) =>
  plan(tariff, {
    characteristics: {
      TIPO: 'movil',
      UMBRALDATOS: data,
      UMBRALLLAMADAS: calls === endlessCalls ? 'Llamadas ilimitadas' : '600 minutos en llamadas',
    },
    sheet: { picture: 'escena-ciudad', features: [['Datos', html], calls, roaming], documents: [conditions] },
  });

/**
 * The speed is a text with its unit, used in both places: "600 Mb" gives "Internet a 600 Mb" and a
 * sheet that promises it in both directions.
 */
const fibre = (tariff: Plan, speed: string) =>
  plan(tariff, {
    characteristics: { UMBRALDATOS: `Internet a ${speed}`, UMBRALLLAMADAS: 'Sin teléfono fijo' },
    sheet: { features: [['Velocidad', `<p>${speed} de subida y de bajada.</p>`]], documents: [conditions] },
  });

/**
 * Gives no id, phrase or price, so the result must be completed: through `plan` for a main channel
 * package, or by spreading it into a full product for a secondary one.
 */
const channels = (tv: CatalogueProduct['tv'], description: string): Partial<CatalogueProduct> => ({
  description,
  tv,
  logo: 'tv',
  characteristics: { AGRUPACION: 'canales-tv' },
  sheet: { features: [['Canales', `<p>${description}</p>`]] },
});

/**
 * A copy with its own id and name that keeps the price and whatever else the 50 GB plan has. The
 * shared plan itself is not touched.
 */
const unlimitedCalls: Plan = { ...plans.mobile50, id: '4104', name: 'Tarifa Habla 50 GB' };
/**
 * Written in the form of a line's extra, and also the source of the catalogue product further
 * down, so id, name and price cannot drift apart between the two.
 */
const children = { offering: 'C_5101', name: 'Pack Infantil', price: 3 };
const documentaries = { offering: 'C_5102', name: 'Pack Documentales', price: 3 };

/** The plans and extras that the main customers have. */
export const share: WorldShare = {
  products: [
    ...mobile(plans.mobile20, '20 GB de datos', '<p>20 GB cada mes, a la máxima velocidad.</p>'),
    ...mobile(plans.mobile50, '50 GB de datos', '<p>50 GB cada mes, a la máxima velocidad.</p>'),
    ...mobile(plans.mobileUnlimited, 'Datos ilimitados', '<p>Navega sin mirar el contador.</p>', endlessCalls),
    ...plan(unlimitedCalls, {
      characteristics: { TIPO: 'movil', UMBRALDATOS: '50 GB de datos', UMBRALLLAMADAS: 'Llamadas ilimitadas' },
      sheet: {
        features: [['Datos', '<p>50 GB cada mes.</p>'], endlessCalls, roaming],
        documents: [conditions],
      },
    }),
    ...plan(
      plans.landline,
      {
        characteristics: { UMBRALLLAMADAS: 'Llamadas a fijos incluidas' },
        sheet: { features: [['Llamadas', '<p>A fijos nacionales, sin límite.</p>']], documents: [conditions] },
      },
      {
        characteristics: { VELOCIDAD: 'Internet hasta 300 Mb' },
        sheet: { picture: 'escena-familia', features: [['Internet', '<p>Hasta 300 Mb, con router Wi-Fi.</p>']] },
      },
    ),
    ...plan(
      plans.adsl,
      {
        characteristics: { UMBRALLLAMADAS: 'Llamadas a fijos incluidas' },
        sheet: { features: [['Llamadas', '<p>A fijos nacionales, sin límite.</p>']], documents: [conditions] },
      },
      {
        characteristics: { VELOCIDAD: 'Internet hasta 20 Mb' },
        sheet: { picture: 'escena-familia', features: [['Internet', '<p>Hasta 20 Mb, con router Wi-Fi.</p>']] },
      },
    ),
    ...fibre(plans.fibre600, '600 Mb'),
    ...fibre(plans.fibre1000, '1 Gb'),
    ...plan(
      plans.tvTamsel,
      channels({ subcategory: 'Canal Principal', kind: 'QTV' }, 'Más de 80, para toda la familia.'),
    ),
    ...plan(plans.tvBrivona, channels({ subcategory: 'Canal Principal', kind: 'BTV' }, 'Series, cine y lo esencial.')),
    {
      id: children.offering,
      phrase: children.name,
      price: children.price,
      ...channels({ subcategory: 'Canal Secundario', kind: 'QTV' }, 'Dibujos y series para los pequeños.'),
    },
    {
      id: documentaries.offering,
      phrase: documentaries.name,
      price: documentaries.price,
      ...channels({ subcategory: 'Canal Secundario', kind: 'BTV' }, 'Naturaleza, historia y viajes.'),
    },
    { id: 'C_1001', phrase: 'Tarjeta SIM' },
    { id: 'C_1864', phrase: 'Bono 100 MB', sheet: { features: [['100 MB más', '<p>Cada bono cuesta 1 €.</p>']] } },
    {
      id: 'C_3011',
      phrase: 'Bono 10 GB Siempre Conectado',
      price: 5,
      sheet: { features: [['10 GB más', '<p>Cada mes, por 5 €.</p>']] },
    },
    {
      id: 'C_3020',
      phrase: 'Hucha de datos',
      sheet: { features: [['Guarda lo que no gastas', '<p>Los gigas que te sobran te esperan el mes siguiente.</p>']] },
    },
  ],
  // Runs after the customers of all shares have been gathered, and each lookup throws if its line
  // does not exist.
  amend(world) {
    // Replaces the plan of this one line. Changing the fields of its present plan instead could
    // alter other lines that share the object.
    world.line('600200201').plan = unlimitedCalls;
    // The kind is needed because this number has two television services; without it the lookup
    // skips television and looks for the telephone line. This pack is of kind QTV, as is the
    // package of `plans.tvTamsel`.
    world.line('910100100', 'tv').extras.push(children);
    // The documentaries are of kind BTV, so they go to the other television service under the same
    // number.
    world.line('910100100', 'tvBriv').extras.push(documentaries);
    world.line('600200202').services['BONO_100MB_ELASTICO'] = 'Alta';
    // So the customer view writes ADSL.
    world.line('910300301').technology = 'FU';
  },
};
