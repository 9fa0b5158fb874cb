/*
 * Answers the search for a new home from the sandbox's towns, streets and dwellings. `serve` puts
 * a route under both hosts and adds an error code of 0, which a refusal replaces. The guided way
 * goes from town to street to building, each list giving the code that the next question needs. A
 * dwelling that is created goes into the state and is listed with the building's others from then
 * on. Coverage and migration requests are answered apart, without `serve`.
 */
import { Hono } from 'hono';
import { PRODUCT_QUALIFICATION_API } from '../../src/app/shell/http/resource-paths';
import { addressHosts } from '../../src/environments/hosts';
import { bases, SandboxContext, SandboxEnv } from '../http';
import { arvato17Of, arvatoStreetOf, dwellingOf, dwellingsOf } from '../world/dwellings';
import {
  Building,
  buildingAt,
  buildingByGescal,
  buildingsOf,
  plainName,
  Street,
  streets,
  towns,
} from '../world/streets';
import { onInteractionQuery, postedInteractions } from './interactions';

/** The outside register behind the search of a new home, the coverage of its dwellings, and the requests for fibre. */
export const addressRegister = new Hono<SandboxEnv>();

/**
 * A street type without an entry leaves `tipoViaG` undefined, and JSON then drops it.
 */
const streetTypeGroups: Record<string, number> = { CALLE: 31, PLAZA: 76, PASEO: 95, AVENIDA: 21, CAMINO: 135 };

/**
 * The answer is spread last, so the `errorCode` of a refusal wins over the 0. Either way the HTTP
 * status is 200.
 */
function serve(path: string, answer: (query: Record<string, string | undefined>, c: SandboxContext) => object): void {
  for (const host of [addressHosts['PRO'], addressHosts['PRE']]) {
    addressRegister.get(host + path, (c) => c.json({ errorCode: 0, ...answer(c.req.query(), c) }));
  }
}

const refusal = (errorDesc: string) => ({ errorCode: 2, errorDesc });
const holds = (name: string, text = '') => plainName(name).includes(plainName(text));
const findStreet = (id?: string) => streets.find((street) => street.id === id);
/**
 * The code is compared street by street with what `arvatoStreetOf` gives; without a match
 * `buildingAt` gets an undefined street.
 */
const findByArvato = (code = '', number = '') =>
  buildingAt(
    streets.find((street) => arvatoStreetOf({ street }) === code),
    number,
  );

/**
 * One list for each building, under its `arvato` code. The routes need the very list that the
 * state keeps, since a creation pushes onto it and the vertical query reads it.
 */
const createdIn = (c: SandboxContext, { arvato }: Building) =>
  c.get('state').keep<ReturnType<typeof dwellingOf>[]>(`dwellings ${arvato}`, () => []);

const streetRecord = (street: Street) => ({
  codVia: street.id,
  codMun: Number(street.town.id),
  codPob: street.town.id,
  municipio: street.town.name,
  poblacion: street.town.name,
  tipoVia: street.type,
  via: street.name,
  codPostal: street.postCode,
  codViaArvato: arvatoStreetOf({ street }),
  codViaGescal: street.id,
  codViaINE: street.id.slice(-5),
  codViaC: `C${street.id.slice(-7)}`,
});

/**
 * Keys after the spread replace the street's, so the post code is the building's own. Counts and
 * surface follow from the dwellings: 4 of them make 360.
 */
function buildingRecord(building: Building) {
  const dwellings = dwellingsOf(building);
  return {
    ...streetRecord(building.street),
    numero: building.number,
    codPostal: building.postCode,
    codViaArvato17: arvato17Of(building),
    codViaGescal17: building.gescal,
    refCatastral: `${building.arvato.slice(-7)}VK4704A`,
    codCatastro: building.street.id.slice(-4),
    dstCensal: '01',
    numInmuebles: dwellings.length,
    numViviendas: dwellings.length,
    numLocales: -1,
    superficie: 90 * dwellings.length,
    coordX: building.position.lng,
    coordY: building.position.lat,
  };
}

/** The app always names the same channel, so each customer stands for one of its forms. */
serve('domiqaBack/parametros_canal', (_, c) => {
  // Without a session the form is COMPLETO. That one turns on the street view, FAST turns on the
  // codes and the creation of dwellings, and another value leaves all three off.
  const form = c.get('session')?.customer.addressSearch ?? 'COMPLETO';
  const data = {
    marca: 'TAMSEL',
    formulario_alternativo: form,
    ver_street_view: form === 'COMPLETO',
    ver_codigos: form === 'FAST',
    crear_vivienda: form === 'FAST',
    texto_form_alt_guiado_fast: '¿No encuentras tu dirección? <b><u>Búscala paso a paso</u></b>',
    num_caracteres_form_alt_guiado_fast: '30',
    tiempo_espera_form_alt_guiado_fast: '4',
  };
  return { data };
});

/** Like the real one it is unsure of a street's type: a town's Calle Mayor comes with its Plaza Mayor. */
serve('domiqaBack/busqueda_google', ({ poblacion = '', nombreVia = '', numero, numResultados }) => {
  // 1 when the typed name holds the street's type, else 0: for 'Calle Mayor', CALLE gets 1 and
  // PLAZA 0, so the sort puts the Calle first. It has to happen before `numResultados` cuts the
  // list, or the better match could be lost.
  const isExact = ({ type }: Street) => Number(holds(nombreVia, type));
  const found = streets
    .filter(({ town, name }) => plainName(town.name) === plainName(poblacion) && holds(nombreVia, name))
    .sort((one, other) => isExact(other) - isExact(one))
    .slice(0, Number(numResultados));
  return { vias: found.map((street) => ({ ...streetRecord(street), numero: Number(numero) })) };
});

// Three questions share this address and are told apart by what is given. A province lists its
// towns and wins over the rest; without a `codigoVia` the streets of the town are listed; with
// one, street and number lead to the building.
serve('domiqaBack/consulta_guiada', ({ provincia, poblacion, codigoPob, nombreVia, codigoVia, numero = '' }) => {
  if (provincia) {
    const found = towns.filter(({ id, name }) => id.startsWith(provincia) && holds(name, poblacion));
    return { poblaciones: found.map(({ id, name }) => ({ codigoPob: id, nombrePob: name, nombreMun: name })) };
  }
  if (!codigoVia) {
    const found = streets.filter(
      ({ town, type, name }) => town.id === codigoPob && holds(`${type} ${name}`, nombreVia),
    );
    return {
      vias: found.map(({ id, type, name }) => ({
        codigoVia: id,
        tipoVia: type,
        tipoViaG: streetTypeGroups[type],
        via: name,
      })),
    };
  }
  const building = buildingAt(findStreet(codigoVia), numero);
  // The refusal also brings an empty `vias`, so the list is there in both cases.
  return building
    ? { vias: [buildingRecord(building)] }
    : { ...refusal('No encontramos ese número en esta calle'), vias: [] };
});

serve('domiqaBack/consulta_portales_gescal', ({ codigoVia }) => {
  const street = findStreet(codigoVia);
  return street
    ? { listaPortales: buildingsOf(street).map(({ number }) => number) }
    : refusal('No encontramos esa calle');
});

// An unknown building gives an empty list, not a refusal. The fixed dwellings come before the
// created ones.
serve('domiqaBack/consulta_vertical', ({ codigoArvato, numero }, c) => {
  const building = findByArvato(codigoArvato, numero);
  return { viviendas: building ? [...dwellingsOf(building), ...createdIn(c, building)] : [] };
});

serve(
  'domiqaBack/crear_vivienda_origen',
  ({ gescal = '', portal, bis, bloque, letra, escalera, planta, mano1, mano2 }, c) => {
    const building = buildingByGescal(gescal);
    // Looks at the building's own `gescal` and not only at whether one was found, so a building
    // without that code is refused too.
    if (!building?.gescal) return refusal('En este edificio no se pueden crear viviendas');
    // What arrives as `portal` goes on as `puerta`. Blank codes are filtered out below, so that
    // they don't reach `dwellingOf` as empty values.
    const codes = Object.entries({ bis, bloque, puerta: portal, letra, escalera, planta, mano1, mano2 });
    const dwelling = dwellingOf(building, {
      ...Object.fromEntries(codes.filter(([, code]) => code?.trim())),
      huella: 'FTTH',
    });
    const { gescal37, dwellingId } = dwelling;
    const created = createdIn(c, building);
    // Compared by `gescal37` with both the fixed dwellings and those created earlier, so a code
    // taken in either list is refused.
    if ([...dwellingsOf(building), ...created].some((known) => known.gescal37 === gescal37)) {
      return refusal('Esa vivienda ya existe: elígela en la lista');
    }
    created.push(dwelling);
    return { gescal37, dwellingId };
  },
);

// Towns go by a longer code here, their id with '000101' after it.
serve('domiqaBVVREST/busqueda_poblacion', ({ provincia = '', poblacion }) => ({
  poblaciones: towns
    .filter(({ id, name }) => id.startsWith(provincia) && holds(name, poblacion))
    .map(({ id }) => ({ codPoblacion: `${id}000101`, score: 100 })),
}));

// The verdict is the code in the body; the HTTP status is 200 in both cases. An unknown building
// counts as not covered.
addressRegister.get(`${bases.urlMicroServices}${PRODUCT_QUALIFICATION_API}coverage`, (c) => {
  const building = buildingByGescal(c.req.query('gescal') ?? '');
  const isCovered = building && !building.withoutCoverage;
  return c.json({ error: isCovered ? { code: 200, message: 'OK' } : { code: 204, message: 'Sin cobertura' } });
});

// A customer who has asked for nothing gets an error with code 5, not an empty list.
onInteractionQuery('migration', (c) => {
  const asked = postedInteractions(c.get('state'), c.get('session').customer, 'MIGRACION_FIBRA');
  return asked.length
    ? { interactions: asked }
    : { error: { code: 5, message: 'El cliente no ha pedido la migración' } };
});
