import { Hono } from 'hono';
import { DRUNOL_TEST_PATH } from '../../src/app/shell/http/resource-paths';
import { bases, failure, SandboxContext, SandboxEnv } from '../http';
import { Line } from '../world/customer';
import { isoTime } from '../world/dates';

/** The tests of the platform Drunol. Each feature says what its own find. */
export const serviceTests = new Hono<SandboxEnv>();

/** Gives what the answer holds: its `characteristic`, and maybe a `relatedService`. */
type DrunolTest = (c: SandboxContext, line: Line, asked: Record<string, unknown>) => object;

const tests = new Map<string, DrunolTest>();

/** `asked` has the characteristics of the request by their names, such as "Latitude". */
export function onDrunolTest(testId: string, test: DrunolTest): void {
  tests.set(testId, test);
}

interface DrunolRequest {
  characteristic?: { name: string; value: unknown }[];
  relatedPublicKey?: { id?: string };
  testSpecification?: { id?: string };
}

serviceTests.post(bases.urlMicroServicesOpenapi + DRUNOL_TEST_PATH, async (c) => {
  const { characteristic = [], relatedPublicKey, testSpecification } = await c.req.json<DrunolRequest>();
  const line = c.get('session').customer.lines.find(({ number }) => number === relatedPublicKey?.id);
  const test = tests.get(testSpecification?.id ?? '');
  if (!line || !test) return failure(c, 404, 404, 'Esa línea no es del cliente, o esa prueba no existe');
  const asked = Object.fromEntries(characteristic.map(({ name, value }) => [name, value]));
  const endDateTime = isoTime(c.get('state').now());
  return c.json({ state: 'completed', endDateTime, relatedPublicKey, testSpecification, ...test(c, line, asked) });
});
