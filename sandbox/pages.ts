import { Hono } from 'hono';
import { html, raw } from 'hono/html';
import { bases, ownAddress, SandboxEnv } from './http';

const style = raw(`<style>
  body { margin: 0; font: 16px/1.5 system-ui, sans-serif; color: #242347; background: #f6f5fa }
  main { max-width: 640px; margin: 0 auto; padding: 24px 20px }
  h1 { font-size: 28px; line-height: 1.2 }
  article { background: #fff; border-radius: 16px; padding: 14px 20px; margin: 12px 0; box-shadow: 0 8px 24px rgb(36 35 71 / 7%) }
  a { color: #b01069; font-weight: 600 }
  h2 { font-size: 20px }
  button { min-height: 44px; margin-bottom: 12px; padding: 0 18px; border: 1px solid; border-radius: 22px; background: #fff; color: inherit; font: 600 15px system-ui }
  small { color: #5c5b78 }
  .code { font-size: 28px; font-weight: 700; letter-spacing: 2px }
  .address { word-break: break-all; font-family: monospace }
</style>`);

export const page = (title: string, body: unknown, head: unknown = '') =>
  html`<!doctype html>
    <html lang="es">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>${title}</title>
        ${style} ${head}
      </head>
      <body>
        <main>
          <h1>${title}</h1>
          ${body}
        </main>
      </body>
    </html>`;

/** Pages outside the app that the app links to or shows in a frame. */
export const pages = new Hono<SandboxEnv>().basePath('/sandbox');

const outside = (url: string) =>
  page(
    'Una web externa',
    html`<p>Has llegado a esta dirección:</p>
      <p class="address">${url}</p>`,
  );

pages.get('/externa', (c) => c.html(outside(c.req.url)));
pages.get('/externa/*', (c) => c.html(outside(c.req.url)));

pages.get('/tienda', (c) =>
  c.html(
    page(
      'Tienda Brivona',
      html`<article>
          <h2>Nébula X5</h2>
          <p>15 € al mes</p>
          <a href="/sandbox/tienda/nebula-x5">Ver el móvil</a>
        </article>
        <article><a href="/sandbox/tienda/cesta">Ir a la cesta</a></article>`,
    ),
  ),
);
pages.get('/tienda/nebula-x5', (c) =>
  c.html(
    page(
      'Nébula X5',
      html`<article>
        <p>128 GB, en azul noche.</p>
        <a href="/sandbox/tienda/cesta">Añadir a la cesta</a>
      </article>`,
    ),
  ),
);
pages.get('/tienda/cesta', (c) => c.html(page('Tu cesta', html`<article><p>Todavía está vacía.</p></article>`)));

/** Carries the class names that the app restyles. */
pages.get('/eventos', (c) =>
  c.html(
    page(
      'Partidos en la tele',
      html`<div class="tamsel-rebrand-2022-cms">
        <h2>Esta semana</h2>
        <div class="link-wrap">
          <button class="btn-primary">Filtrar</button> <button class="btn-default">Quitar filtros</button>
        </div>
        <label>Solo fútbol <input type="checkbox" /></label>
        <article class="calendar-event-group">
          <p class="calendar-event-group__sport">Fútbol</p>
          <p class="calendar-event-group__league__name">Liga</p>
          <p>
            <span class="calendar-event__team__name">Río Claro</span>
            <span class="calendar-event__teams__versus">contra</span>
            <span class="calendar-event__team__name">Atlético Norte</span>
          </p>
          <p>
            <span class="calendar-event__info__time">21:00</span> ·
            <span class="calendar-event__info__channel">Canal 12</span>
          </p>
        </article>
        <p class="calendar-event__no-results" hidden>No hay partidos</p>
      </div>`,
    ),
  ),
);

/** The login hub, for builds that use one: `vrm: '/sandbox/acceso'`. It comes back to the app's own address only. */
pages.get('/acceso', (c) =>
  c.html(
    page(
      'Entra en Brivona',
      html`<form data-goto="${ownAddress(c, c.req.query('goto') ?? '/')}">
          <p>
            <label>NIF, NIE o CIF <input name="wt-docid" autocomplete="username" /></label>
          </p>
          <p>
            <label>Contraseña <input name="wt-pwd" type="password" autocomplete="current-password" /></label>
          </p>
          <button>Entrar</button>
          <p role="alert"></p>
        </form>
        <script>
          document.querySelector('form').onsubmit = async (event) => {
            event.preventDefault();
            const form = event.target;
            const answer = await fetch('${bases.urlHupaAuth}', {
              method: 'POST',
              body: new URLSearchParams(new FormData(form)),
            });
            if (answer.ok) location = form.dataset.goto;
            else form.querySelector('[role=alert]').textContent = 'Los datos no coinciden';
          };
        </script>`,
    ),
  ),
);
