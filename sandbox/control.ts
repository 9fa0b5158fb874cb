import { Hono } from 'hono';
import { html } from 'hono/html';
import { SandboxEnv } from './http';
import { page } from './pages';
import { Switch } from './state';

/** The sandbox's own pages and levers, for people and for tests. */
export const control = new Hono<SandboxEnv>().basePath('/sandbox');

control.get('/customers', (c) => {
  const { customers } = c.get('state');
  if (c.req.query('format') === 'json') {
    return c.json(customers.map(({ document, password, about, isMain }) => ({ document, password, about, isMain })));
  }
  const cards = customers.map(
    ({ document, password, about, company, firstName, lastName }) =>
      html`<article>
        <strong>${company ?? `${firstName} ${lastName}`}</strong>
        <p>${about}</p>
        <p class="address">${document} · ${password}</p>
      </article>`,
  );
  return c.html(page('Clientes de muestra', cards));
});

control.get('/log', (c) => c.json(c.get('state').log));
control.delete('/log', (c) => {
  c.get('state').log.length = 0;
  return c.body(null, 204);
});

control.get('/switches', (c) => c.json(c.get('state').switches));
control.post('/switches', async (c) => {
  const added = await c.req.json<Switch>();
  if (!added.path) {
    return c.json({ message: 'Falta "path"' }, 400);
  }
  c.get('state').switches.push(added);
  return c.json(added, 201);
});
control.delete('/switches', (c) => {
  c.get('state').switches.length = 0;
  return c.body(null, 204);
});

control.post('/reset', (c) => {
  c.get('state').reset();
  return c.body(null, 204);
});

control.get('/outbox', (c) => {
  const { outbox } = c.get('state');
  if (c.req.query('format') === 'json') {
    return c.json(outbox);
  }
  const sent = outbox.map(
    ({ at, channel, to, text, code }) =>
      html`<article>
        <small>${channel} a ${to}, ${new Date(at).toLocaleTimeString('es')}</small>
        <p>${text}</p>
        ${code ? html`<p class="code">${code}</p>` : ''}
      </article>`,
  );
  const empty = html`<p>Todavía no hay ninguno. Esta página se actualiza sola.</p>`;
  return c.html(page('Mensajes enviados', sent.length ? sent : empty, html`<meta http-equiv="refresh" content="3" />`));
});
