/*
 * Answers which televisions a landline has and in what state their channels are. `tvState` finds
 * the line of each television by number and kind, resolves its component ids to catalogue products
 * and has `channelRecords` turn each into a channel record, with a discount record where
 * `discountOf` finds one. The state lives on the `Line` itself, in fields declared here; `stateOf`
 * hands it out for changing, while the record builders only read it.
 */
import { characteristicsOf } from './answers';
import { crmIdOf, findProduct } from './catalogue';
import { Customer, Line } from './customer';
import { addMonths, spanishDay } from './dates';
import { componentIdsOf, mayContractTv } from './inventory';
import { CatalogueProduct, TvKind } from './product';

interface ChannelState {
  isJoining?: boolean;
  isLeaving?: boolean;
  /** Without one it has the promotion of the catalogue, if the line pays that price. */
  discount?: { price: number; until?: Date; code?: string };
}

interface Subscription {
  offering: { id: string; name: string };
  status: 'pendingActive' | 'active';
  since: Date;
}

declare module './customer' {
  interface Line {
    /** By catalogue id, for the channels of a TV that aren't simply there. */
    channelStates?: Record<string, ChannelState>;
    /** The whole TV is being cancelled. */
    isTvLeaving?: boolean;
    /** To the platforms of other companies. */
    subscriptions?: Subscription[];
  }
}

declare module './product' {
  interface CatalogueProduct {
    /** A channel that is no part of the packs with which a television is contracted. */
    singleChannel?: { kind: TvKind; isMain?: boolean; endsAtOnce?: boolean; isOnOffer?: boolean };
  }
}

/**
 * Translates the kind of a catalogue product into that of a `Line`: QTV products belong to a line
 * of kind 'tv'. The ids are those of the service records in `tvState`.
 */
const televisions = {
  BTV: { kind: 'tvBriv', id: '3272', name: 'Brivona TV' },
  QTV: { kind: 'tv', id: '1922', name: 'Tamsel TV' },
} as const;

export const tvOf = ({ lines }: Customer, number: string, kind: TvKind): Line | undefined =>
  lines.find((line) => line.number === number && line.kind === televisions[kind].kind);

/** The television to which a channel or pack can be added. */
export function offeredFor({ tv, singleChannel }: CatalogueProduct): TvKind | undefined {
  // A single channel needs `isOnOffer`. Without it, and for basic packs, the result is undefined,
  // which means that the product can't be added.
  if (singleChannel?.isOnOffer) return singleChannel.kind;
  return tv?.subcategory === 'Canal Secundario' ? tv.kind : undefined;
}

/** Each logo "paquete-…" has a wide picture. */
export const pictureOf = ({ logo = '' }: CatalogueProduct, images: string): string =>
  `${images}/portada-${/^paquete-(.+)/.exec(logo)?.[1] ?? 'tv'}.svg`;

/**
 * Returns the stored object itself, so setting a field on it changes the line. Missing entries are
 * created, so even a mere look leaves an empty one behind; the readers below use `?.` and leave
 * the line as it is.
 */
export const stateOf = (line: Line, id: string): ChannelState => ((line.channelStates ??= {})[id] ??= {});

function discountOf(line: Line, { id, promotion, specification }: CatalogueProduct): ChannelState['discount'] {
  // What isn't among the extras is taken to be the plan, held since the line began.
  const held = line.extras.find(({ offering }) => offering === id) ?? { ...line.plan, since: line.since };
  // The promotion counts only at exactly its price: 5112 costs 4, and held at 2 it is discounted
  // until three months after it was taken. At any other price the line's own discount applies, if
  // it has one.
  if (!promotion || held.price !== promotion.price) return line.channelStates?.[id]?.discount;
  return {
    price: promotion.price,
    until: promotion.months ? addMonths(held.since ?? line.since, promotion.months) : undefined,
    code: (specification as { wzqExternalCode?: string } | undefined)?.wzqExternalCode,
  };
}

function channelRecords(line: Line, product: CatalogueProduct, images: string): object[] {
  const id = crmIdOf(product.id);
  // States are stored under the catalogue id, whereas the records carry the result of `crmIdOf`;
  // mixing them up would lose the state.
  const { isJoining, isLeaving = false } = line.channelStates?.[product.id] ?? {};
  const discount = discountOf(line, product);
  const channel = {
    id,
    wzqProductType: 'Canal',
    name: product.phrase,
    description: product.description,
    href: pictureOf(product, images),
    status: isJoining ? 'PendienteAlta' : 'Contratado',
    productCharacteristic: characteristicsOf({
      isBasico: String(product.tv?.subcategory === 'Canal Principal' || !!product.singleChannel?.isMain),
      precioBaseCanal: String(product.price ?? 0),
      precioConDescuento: String(discount?.price ?? ''),
      idSubvencion: discount?.code ?? '',
      enBaja: String(isLeaving),
      isBajaInmediata: String(!!product.singleChannel?.endsAtOnce),
    }),
  };
  // This tests for the object, not its price, so a channel at 0 still gets its discount record.
  if (!discount) return [channel];
  // A discount without an end is told by an empty date.
  const terminationDate = discount.until ? spanishDay(discount.until) : '';
  const productRelationship = [{ type: 'relatedTo', product: { id } }];
  return [channel, { id: `D${id}`, wzqProductType: 'Descuento', terminationDate, productRelationship }];
}

const decoder = {
  id: '5191',
  wzqProductType: 'STB',
  name: 'Descodificador Tamsel TV',
  status: 'Contratado',
  productCharacteristic: characteristicsOf({
    informacionDevolucionEnCasoDeBaja: 'Devuelve el descodificador en una tienda Brivona en un plazo de 30 días.',
  }),
};

/** Both televisions of a landline, had or not, and the channels of those that it has. */
export function tvState(customer: Customer, number: string, images: string): object[] {
  return (['BTV', 'QTV'] as const).flatMap((kind) => {
    const line = tvOf(customer, number, kind);
    const service = {
      id: televisions[kind].id,
      name: televisions[kind].name,
      wzqProductType: `Servicio${kind}`,
      status: line ? 'Contratado' : 'NoContratado',
      productCharacteristic: characteristicsOf({
        puedeContratar: String(mayContractTv(customer, number)),
        enBaja: String(!!line?.isTvLeaving),
      }),
    };
    if (!line) return [service];
    // An id without a catalogue product is dropped, as `flatMap` adds nothing for an empty array.
    const channels = componentIdsOf(line).flatMap((id) => findProduct(id) ?? []);
    const records = channels.flatMap((product) => channelRecords(line, product, images));
    // The decoder comes with the group's television as such and isn't looked up among the line's
    // components.
    return [service, ...records, ...(kind === 'QTV' ? [decoder] : [])];
  });
}
