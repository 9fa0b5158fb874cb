/*
 * Supplies a set of single television channels to the catalogue and puts one customer's two
 * televisions into a variety of channel states. `channel` builds the products, which `share`
 * lists, contracted and offered alike; `amend` then changes lines of the world in place, so both
 * lines must be there before it runs. What it pushes into `extras` says which channels the line
 * holds and at what price, while `channelStates` adds what the price alone can't tell, under the
 * same catalogue ids.
 */
import { addDays, addMonths } from '../dates';
import { CatalogueProduct } from '../product';
import { WorldShare } from '../share';

type Single = CatalogueProduct['singleChannel'];

const channel = (
  id: string,
  phrase: string,
  price: number,
  logo: string,
  description: string,
  singleChannel: Single,
) => ({
  id: `C_${id}`,
  phrase,
  price,
  logo: `paquete-${logo}`,
  description,
  singleChannel,
});

/**
 * Only channels with `isOnOffer` can be added to a television. 5202 and 5205 spell out their kind
 * instead of using this, so they are held but can't be added.
 */
const group = { kind: 'QTV', isOnOffer: true } as const;
const brand = { kind: 'BTV', isOnOffer: true } as const;

const contracted = [
  channel('5201', 'Tamsel Cine', 6, 'cine', 'Un estreno cada noche, sin cortes.', { ...group, isMain: true }),
  channel('5202', 'Cine Clásico', 2, 'clasicos', 'Las de siempre, restauradas. Va con Tamsel Cine.', { kind: 'QTV' }),
  channel('5203', 'Aire Libre', 2, 'documentales', 'Montaña, pesca y grandes rutas.', group),
  channel('5204', 'Solo Rallies', 3, 'motor', 'Todos los tramos, desde dentro del coche.', group),
  channel('5205', 'Noticias 24', 0, 'noticias', 'Viene con tu televisión y no se da de baja aparte.', { kind: 'QTV' }),
];

/** The offer hides 5215 from a line with 5201, and the backend refuses 5216. */
const onOffer = [
  channel('5211', 'Fogones', 1.95, 'cocina', 'Recetas y concursos de cocina a todas horas.', {
    ...group,
    endsAtOnce: true,
  }),
  channel('5212', 'Serialia Premium', 7.95, 'series', 'Todas las series de Serialia, en 4K y sin anuncios.', group),
  channel('5213', 'Brivona TV con Serialia Premium', 4.95, 'series', 'Serialia en 4K y sin anuncios.', brand),
  channel('5214', 'Fútbol Total', 14.95, 'deporte', 'Toda la liga, partido a partido.', group),
  channel('5215', 'Estreno del Viernes', 2.5, 'cine', 'Una película de Tamsel Cine cada semana.', group),
  channel('5216', 'Gran Final', 9.95, 'clasicos', 'Las finales del año. Plazas agotadas por ahora.', group),
  channel('5217', 'Cocina Fácil', 1.95, 'cocina', 'Platos de diario en veinte minutos.', brand),
];

/** The two televisions of the main customer, with a channel in every state. */
export const share: WorldShare = {
  products: [...contracted, ...onOffer],
  amend(world, today) {
    const groupTv = world.line('910100100', 'tv');
    // Prices that differ from the catalogue's: 5202 costs 2 but is paid at 1. The `??` below keeps
    // the 0 of 5203, which `||` would turn back into 2.
    const paid: Record<string, number> = { C_5202: 1, C_5203: 0 };
    groupTv.extras.push(
      ...contracted.map(({ id, phrase, price }) => ({ offering: id, name: phrase, price: paid[id] ?? price })),
    );
    // Keys need the `C_` prefix that `channel` adds. The discount of 5202 has to repeat the 1 paid
    // above, since the two are stored apart.
    groupTv.channelStates = {
      C_5202: { discount: { price: 1, until: addMonths(today, 2) } },
      C_5203: { isJoining: true },
      C_5204: { isLeaving: true },
    };
    groupTv.subscriptions = [
      { offering: { id: '1.2.3.3', name: 'Grada Viva' }, status: 'pendingActive', since: groupTv.since },
    ];

    const brandTv = world.line('910100100', 'tvBriv');
    brandTv.channelStates = { C_4402: { discount: { price: 0, until: addDays(today, 18), code: 'PRUEBA1M' } } };
    brandTv.subscriptions = [
      { offering: { id: '1.2.3.1', name: 'Butaca Once' }, status: 'pendingActive', since: brandTv.since },
      { offering: { id: '1.2.3.2', name: 'Serialia' }, status: 'active', since: addMonths(today, -7) },
    ];
  },
};
