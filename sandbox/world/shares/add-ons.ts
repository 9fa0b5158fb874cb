/*
 * Adds the extras of mobile and fixed lines to the catalogue, along with a roaming extra that
 * comes with the plan. Short tuples are expanded into full products that share their
 * characteristics and sheet texts. Once the customers are there, the roaming extra is also put on
 * one line, under the id it has in the catalogue.
 */
import { CatalogueProduct } from '../product';
import { WorldShare } from '../share';

/**
 * Spread into each product made from a tuple; the roaming product sets only VISIBLE, so it lacks
 * the mark for being switched off.
 */
const switchable = { VISIBLE: 'SI', DESACTIVABLE: 'SI' };

/**
 * A price of 0 is not the same as undefined: the first is a free extra with an offering, the
 * second has no offering. The place must be filled either way when a group follows.
 */
type AddOn = [id: string, phrase: string, description: string, price: number | undefined, group?: string];

/**
 * The id must start with two characters of prefix: "C_3171" gives "BONO_3171". Descriptions go
 * without a final full stop because the sheet adds one, and without a group the AGRUPACION key is
 * left out altogether.
 */
const addOnsFor = (contractibleFor: 'móvil' | 'fijo', addOns: AddOn[]): CatalogueProduct[] =>
  addOns.map(([id, phrase, description, price, group]) => ({
    id,
    phrase,
    description,
    price,
    contractibleFor,
    characteristics: {
      ...switchable,
      NOMBRE_TECNICO_KOV7R: `BONO_${id.slice(2)}`,
      ...(group && { AGRUPACION: group }),
    },
    sheet: {
      features: [
        ['Qué incluye', `<p>${description}.</p>`],
        ['Sin permanencia', '<p>Se renueva cada mes. Puedes darlo de baja cuando quieras desde tu línea.</p>'],
      ],
    },
  }));

const roaming = { offering: 'C_3170', name: 'Roaming en Europa' };

export const share: WorldShare = {
  products: [
    ...addOnsFor('móvil', [
      ['C_3171', 'Bono 5 GB', '5 GB más cada mes', 3, 'Bonos de datos'],
      ['C_3011', 'Bono 10 GB Siempre Conectado', '10 GB más cada mes', 5, 'Bonos de datos'],
      ['C_3172', 'Reino Unido por días', 'Tu tarifa en el Reino Unido, un día al mes', 2, 'Viajes'],
      ['C_3173', 'Reino Unido por semanas', 'Tu tarifa en el Reino Unido, una semana al mes', 7, 'Viajes'],
      ['C_3174', 'Brivona por el mundo', '3 GB y 100 minutos fuera de Europa', 15, 'Viajes'],
      ['C_3175', 'Bono Crucero', '1 GB para navegar en alta mar', undefined, 'Viajes'],
      ['C_3176', 'Navegación segura', 'Frena virus y webs falsas', 1],
    ]),
    ...addOnsFor('fijo', [
      ['C_3181', 'Bono 300 minutos a móviles', 'Para llamar desde casa a móviles nacionales', 4, 'Llamadas'],
      ['C_3182', 'Bono Internacional', '200 minutos a fijos de 40 países', 6, 'Llamadas'],
      ['C_3183', 'Identificación de llamadas', 'Mira quién llama antes de descolgar', 0],
      ['C_3184', 'Identificación de llamadas Plus', 'Con aviso de llamadas comerciales', 1.5],
      ['C_3185', 'Hogar seguro', 'Protege todo lo que se conecta a tu Wi-Fi', 2],
    ]),
    {
      id: roaming.offering,
      phrase: roaming.name,
      description: 'Incluido en tu tarifa',
      characteristics: { VISIBLE: 'SI' },
      sheet: { features: [['Como en casa', '<p>Usa tu tarifa en toda la Unión Europea sin pagar más.</p>']] },
    },
  ],
  amend(world) {
    // The lookup throws if no telephone line has this number, so removing that customer stops the
    // world from being built.
    world.line('600100101').extras.push(roaming);
  },
};
