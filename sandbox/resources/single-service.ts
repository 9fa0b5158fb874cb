import { Hono } from 'hono';
import { ACTIVATION_CONFIGURATION_API } from '../../src/app/shell/http/resource-paths';
import { bases, failure, SandboxContext, SandboxEnv } from '../http';
import { characteristicsOf, success } from '../world/answers';
import { addDays } from '../world/dates';

/** One query about one line, or one operation on it. */
export const singleService = new Hono<SandboxEnv>();

interface ServiceOperation {
  number: string;
  name: string;
  /** The characteristics by name. */
  values: Record<string, string | undefined>;
}

/** Gives the characteristics of the one service that the answer holds, or an answer of its own. */
type Query = (c: SandboxContext, number: string) => Record<string, string> | Response;
/** Succeeds unless it gives an answer of its own. */
type Operation = (c: SandboxContext, operation: ServiceOperation) => Response | void;

const queries = new Map<string, Query>();
const operations = new Map<string, Operation>();

export function onServiceQuery(queryType: string, query: Query): void {
  queries.set(queryType, query);
}

/** The number may be one that is still on its way to the customer, so each operation checks it as it needs. */
export function onServiceOperation(id: string, operation: Operation): void {
  operations.set(id, operation);
}

/** A refusal as this resource gives it: inside an answer of status 200. */
export function refuseService(c: SandboxContext, code: number, message: string): Response {
  return c.json({ error: { code, message } });
}

const path = `${bases.urlMicroServices}${ACTIVATION_CONFIGURATION_API}/service`;

singleService.get(`${path}/:number`, (c) => {
  const query = queries.get(c.req.query('queryType') ?? '');
  const answer = query?.(c, c.req.param('number') ?? '') ?? failure(c, 400, 400, 'Consulta desconocida');
  if (answer instanceof Response) {
    return answer;
  }
  const serviceCharacteristic = characteristicsOf(answer);
  return c.json({ error: success, services: [{ serviceCharacteristic }] });
});

interface ServiceRequest {
  name?: string;
  relatedPublicKey?: { id?: string };
  serviceSpecification?: { id?: string };
  serviceCharacteristic?: { name: string; value?: string }[];
}

singleService.post(path, async (c) => {
  const request = await c.req.json<ServiceRequest>();
  const operation = operations.get(request.serviceSpecification?.id ?? '');
  if (!operation) {
    return failure(c, 400, 400, 'Operación desconocida');
  }
  const values = Object.fromEntries((request.serviceCharacteristic ?? []).map(({ name, value }) => [name, value]));
  const number = request.relatedPublicKey?.id ?? '';
  return operation(c, { number, name: request.name ?? '', values }) ?? c.json({ error: success });
});

// The devices of a TV service

const hasTv = (c: SandboxContext, number: string) =>
  c.get('session').customer.lines.some((line) => line.number === number && line.kind.startsWith('tv'));

const refuseWithoutTv = (c: SandboxContext) => refuseService(c, 404, 'La línea no tiene televisión');

function tvDevices(c: SandboxContext, number: string) {
  const registered = (daysAgo: number) => String(addDays(c.get('state').now(), -daysAgo).getTime());
  return c.get('state').keep(`tv devices ${number}`, () => [
    {
      serialNumber: 'TV-48213377',
      name: 'Tele del salón',
      modelExternalId: 'SmartTV',
      registrationDate: registered(300),
    },
    { serialNumber: 'TB-90417256', name: 'Tableta', modelExternalId: 'Tablet', registrationDate: registered(45) },
    { serialNumber: 'DC-10020417', name: 'Descodificador', modelExternalId: 'STB', registrationDate: registered(700) },
  ]);
}

onServiceQuery('LISTADISP', (c, number) => {
  if (!hasTv(c, number)) {
    return refuseWithoutTv(c);
  }
  const numbered = tvDevices(c, number).flatMap((device, index) =>
    Object.entries(device).map(([name, value]) => [`${name}${index + 1}`, value]),
  );
  return Object.fromEntries(numbered);
});

onServiceOperation('ELIMINARDISP', (c, { number, values }) => {
  const devices = hasTv(c, number) ? tvDevices(c, number) : [];
  const index = devices.findIndex(({ serialNumber }) => serialNumber === values['serialNumber']);
  if (index < 0) {
    return refuseService(c, 404, 'Ese dispositivo no está vinculado');
  }
  devices.splice(index, 1);
  return undefined;
});

for (const id of ['CAMBIOPIN', 'UPDATEPARENTALPIN']) {
  onServiceOperation(id, (c, { number }) => (hasTv(c, number) ? undefined : refuseWithoutTv(c)));
}
