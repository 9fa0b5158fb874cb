/** The sandbox as a child of a unit test's process: it needs no port, and the test's false clock doesn't stop it. */
import { join } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import { createSandbox } from '../app';
import { sessionCookie } from '../http';
import { Session, State } from '../state';
import { Operations } from './messages';
import { findStage } from './stage';

const state = new State();
const app = createSandbox(state).use('/assets/*', serveStatic({ root: join(import.meta.dirname, '../../src') }));
let session: Session | undefined;
let browser = { cookie: '', 'user-agent': '' };

const operations: Operations = {
  stage(block, wishes) {
    state.reset();
    return findStage(block, wishes, state.customers, state.now());
  },
  begin({ document, face }) {
    state.reset();
    const customer = document ? state.findCustomer(document) : undefined;
    session = customer && state.signIn(customer);
    browser = {
      cookie: session ? `${sessionCookie}=${session.id}` : '',
      'user-agent': face === 'phone' ? 'Android' : '',
    };
  },
  confirm(operation) {
    session?.confirmed.add(operation);
  },
  async call({ method, url, headers, body }) {
    const response = await app.request(url, { method, body, headers: { ...headers, ...browser } });
    return { status: response.status, body: await response.text() };
  },
};

process.on('message', ({ id, name, values }: { id: number; name: keyof Operations; values: never[] }) => {
  const operation = operations[name] as (...given: never[]) => unknown;
  Promise.resolve()
    .then(() => operation(...values))
    .then(
      (result) => process.send?.({ id, result }),
      (error: unknown) => process.send?.({ id, error: String(error) }),
    );
});
process.on('disconnect', () => process.exit());
