/*
 * Keeps what each line has decided about applications that ask the network for information. A
 * decision is a profile, stored as true or false under an id made of line, purpose and
 * application; no profile means undecided. The app reads the purposes, then the consents of a line
 * for one of them, and writes back either a single decision or one for the whole purpose. Every
 * route that touches decisions first checks that the line is the customer's.
 */
import { Hono } from 'hono';
import {
  BQTS_CATALOG_PURPOUSE_API,
  PRIVACY_MANAGEMENT_API,
  PROCESS_FLOW_MANAGEMENT_API,
  THIRD_PARTY_CONSENT_API,
} from '../../src/app/shell/http/resource-paths';
import { images } from '../editor/placeholders';
import { bases, failure, SandboxContext, SandboxEnv } from '../http';

export const networkConsents = new Hono<SandboxEnv>();

/**
 * Requests refer to a purpose in two ways: reading consents uses `id`, while writing uses `name`,
 * which is also part of the profile ids. Changing a name would cut off the decisions stored under
 * it.
 */
const purposes = [
  {
    id: '1',
    name: 'FraudPreventionAndDetection',
    icon: 'escudo',
    title: 'Prevención del fraude',
    about: 'Tu banco o una tienda comprueban que <b>nadie ha duplicado tu SIM</b> antes de aceptar un pago.',
    applications: ['Banco Almenara', 'Pagolisto', 'Mercadillo Sur'],
  },
  {
    id: '2',
    name: 'IdentityVerification',
    icon: 'persona',
    title: 'Verificación del número',
    about: 'Una aplicación comprueba que <b>este número es tuyo</b> sin enviarte una clave por SMS.',
    applications: ['Viajes Lucero', 'Banco Almenara'],
  },
  {
    id: '3',
    name: 'ServiceOptimisation',
    icon: 'red-5g',
    title: 'Calidad de la conexión',
    about: 'Un juego o una videollamada piden a la red <b>una conexión más estable</b> mientras los usas.',
    applications: [],
  },
];

const appIdOf = (name: string) => name.toLowerCase().replaceAll(' ', '-');

/** A broadband line has a SIM too, and the app asks about it while it is the active one. */
const ownsLine = (c: SandboxContext, wanted = '') =>
  c
    .get('session')
    .customer.lines.some(({ kind, number }) => number === wanted && (kind === 'mobile' || kind === 'broadband'));

/** A line's decisions by the id of their profile. Its number says which it starts with, so that lines differ. */
function profilesOf(c: SandboxContext, number: string): Map<string, boolean> {
  // The last digit plus the application's position, modulo 3, picks the start. For a number ending
  // in 4 the first application is accepted (4 % 3 = 1), the second rejected (5 % 3 = 2) and the
  // third undecided (6 % 3 = 0).
  const startsAs = (index: number) => [undefined, true, false][(Number(number.at(-1)) + index) % 3];
  // The starting decisions are filled in on first use; later calls get the same map, with the
  // changes made since.
  return c.get('state').keep(`networkConsents:${number}`, () => {
    const profiles = new Map<string, boolean>();
    for (const { name, applications } of purposes)
      applications.forEach((application, index) => {
        const status = startsAs(index);
        if (status !== undefined) profiles.set(profileId(number, name, appIdOf(application)), status);
      });
    return profiles;
  });
}

/**
 * The purpose is part of the id because one application can appear under several purposes, with a
 * separate decision in each.
 */
const profileId = (number: string, purposeName: string, appId: string) => `${number}-${purposeName}-${appId}`;

networkConsents.get(`${bases.urlMicroServicesOpenapi}${BQTS_CATALOG_PURPOUSE_API}purposes`, (c) =>
  c.json({
    response: purposes.map(({ id, icon, title, about }) => ({
      id,
      title,
      image: `${images}/${icon}.svg`,
      shortDescription: about,
    })),
  }),
);

const consentsAddresses = [bases.urlMicroQmxOpenApi, bases.urlMicroQmxRoot].map(
  (base) => `${base}${THIRD_PARTY_CONSENT_API}/consents`,
);

// The same answer is given under two base addresses.
networkConsents.on('GET', consentsAddresses, (c) => {
  const { msisdn = '', purposeId } = c.req.query();
  const purpose = purposes.find(({ id }) => id === purposeId);
  if (!purpose || !ownsLine(c, msisdn)) return failure(c, 404, 404, 'No existe esa línea o esa finalidad');
  const consents = purpose.applications.map((appFrontName) => {
    const appId = appIdOf(appFrontName);
    const id = profileId(msisdn, purpose.name, appId);
    // `??` keeps a stored false, which is a rejection, apart from a missing profile, which becomes
    // null.
    const status = profilesOf(c, msisdn).get(id) ?? null;
    return {
      id: status === null ? null : id,
      appId,
      appName: appId,
      appFrontName,
      purposeId,
      purposeName: purpose.name,
      status,
    };
  });
  return c.json({ consents });
});

interface Profile {
  name: string;
  resource: { id: string }[];
  partyPrivacyProfileCharValue: { value: string }[];
}

networkConsents.on(
  ['POST', 'PATCH'],
  `${bases.urlMicroServicesOpenapi}${PRIVACY_MANAGEMENT_API}partyPrivacyProfile/:id?`,
  async (c) => {
    const { name, resource, partyPrivacyProfileCharValue } = await c.req.json<Profile>();
    // The order of the resources matters: the application comes first and the line second.
    const [appId = '', number = ''] = resource.map(({ id }) => id);
    if (!ownsLine(c, number)) return failure(c, 404, 404, 'No existe esa línea');
    const [id, profiles] = [profileId(number, name, appId), profilesOf(c, number)];
    // An existing profile must be named in the address, and a new one must come without an id. So
    // repeating a creation gives 409, and so does changing a profile that does not exist.
    if (c.req.param('id') !== (profiles.has(id) ? id : undefined))
      return failure(c, 409, 409, 'Un perfil se crea una vez, y después se modifica');
    // Any value other than Accepted, even a missing one, is stored as a rejection.
    profiles.set(id, partyPrivacyProfileCharValue[0]?.value === 'Accepted');
    return c.json({ id });
  },
);

interface MassChange {
  characteristic: { name: string; value?: string }[];
  relatedEntity: { id: string }[];
}

networkConsents.post(
  `${bases.urlMicroServicesOpenapi}${PROCESS_FLOW_MANAGEMENT_API}processFlow/multiplePartyPrivacyProfile`,
  async (c) => {
    const { characteristic, relatedEntity } = await c.req.json<MassChange>();
    const valueOf = (wanted: string) => characteristic.find(({ name }) => name === wanted)?.value;
    // `Scope` carries the name of the purpose, not its id.
    const purpose = purposes.find(({ name }) => name === valueOf('Scope'));
    const number = relatedEntity[0]?.id ?? '';
    if (!purpose || !ownsLine(c, number)) return failure(c, 404, 404, 'No existe esa línea o esa finalidad');
    // Applications that were still undecided get a profile here too, so their next single change
    // must name its id. A purpose without applications changes nothing and still completes.
    for (const application of purpose.applications)
      profilesOf(c, number).set(
        profileId(number, purpose.name, appIdOf(application)),
        valueOf('SelectedValue') === 'Accepted',
      );
    return c.json({ state: 'completed' });
  },
);
