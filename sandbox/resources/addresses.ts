/*
 * Looks up towns, streets and buildings and answers in the form of the app's address services. The
 * first route narrows from province to town to street to number; the others find a single building
 * by its words or its `gescal`. Buildings pass through `buildingAnswer`, so a miss is an empty
 * list and not an error.
 */
import { Hono } from 'hono';
import { ADDRESS_API, MICADDRESS_API, MICADDRESSHEAVY_API } from '../../src/app/shell/http/resource-paths';
import { bases, SandboxEnv } from '../http';
import {
  Building,
  buildingAt,
  buildingByGescal,
  findBuilding,
  plainName,
  Street,
  streets,
  Town,
  towns,
} from '../world/streets';

export const addresses = new Hono<SandboxEnv>();

/**
 * Codes that are empty, missing or 0 are left out, and the rest become text: `{ via: 'A1', gescal:
 * '' }` gives one entry, with 'A1' as its `externalId`.
 */
const codes = (bySystem: Record<string, string | number>) =>
  Object.entries(bySystem)
    .filter(([, code]) => code)
    .map(([refId, code]) => ({ refId, externalId: String(code) }));

const townAnswer = ({ id, name, province }: Town) => ({
  wzqAddressExternalId: codes({ INE: id }),
  locality: name,
  stateOrProvince: province,
});

const streetAnswer = ({ id, town, type, name }: Street) => ({
  wzqAddressExternalId: codes({ via: id }),
  streetType: type,
  streetName: name,
  city: town.name,
  stateOrProvince: town.province,
});

function buildingAnswer(building: Building | undefined) {
  if (!building) {
    return [];
  }
  const { street, number, postCode, position, arvato, gescal } = building;
  const wzqAddressExternalId = codes({ ARVATO: arvato, gescal, COORD_X: position.lng, COORD_Y: position.lat });
  // The spread comes first because it brings the street's own `wzqAddressExternalId`, which the
  // building's must replace.
  return [{ ...streetAnswer(street), wzqAddressExternalId, wzqAccuracy: '0', streetNr: String(number), postCode }];
}

// `wzqIDsource` changes its meaning with the question: a street's id when `streetNr` is given,
// otherwise a town's. Likewise `stateOrProvince` is a town's id in the first case and a province's
// name in the last.
addresses.get(`${bases.urlMicroServices}${ADDRESS_API}address`, (c) => {
  const { text = '', stateOrProvince = '', wzqIDsource, streetNr } = c.req.query();
  const fits = (name: string) => plainName(name).includes(plainName(text));
  // Tested against undefined, so an empty number still asks for a building and doesn't fall
  // through to the streets.
  if (streetNr !== undefined) {
    const street = streets.find(({ id, town }) => id === wzqIDsource && town.id === stateOrProvince);
    return c.json(buildingAnswer(buildingAt(street, streetNr)));
  }
  if (wzqIDsource) {
    const found = streets.filter(({ town, type, name }) => town.id === wzqIDsource && fits(`${type} ${name}`));
    return c.json(found.map(streetAnswer));
  }
  const found = towns.filter(({ name, province }) => plainName(province) === plainName(stateOrProvince) && fits(name));
  return c.json(found.map(townAnswer));
});

addresses.post(`${bases.urlMicroServicesOpenapi}${MICADDRESS_API}address/check`, async (c) =>
  c.json({ addresses: buildingAnswer(findBuilding(await c.req.json())) }),
);

addresses.get(`${bases.urlMicroServicesOpenapi}${MICADDRESS_API}address`, (c) => {
  const { city = '', streetType = '', streetName = '', streetNr = '' } = c.req.query();
  const building = findBuilding({ city, streetType, streetName, streetNr });
  // The words alone aren't enough: the building they lead to must carry the code that was asked
  // for.
  const isSame = building?.arvato === c.req.query('wzqAddressExternalId.externalId');
  return c.json(isSame ? buildingAnswer(building) : []);
});

addresses.get(`${bases.urlMicroServicesOpenapi}${MICADDRESSHEAVY_API}address`, (c) =>
  c.json(buildingAnswer(buildingByGescal(c.req.query('wzqIDsource') ?? ''))),
);
