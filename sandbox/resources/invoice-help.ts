/*
 * Serves a small help site about invoices: an index of questions and a page for each answer. Both
 * are built from the same table, so a new entry there brings its link and its page with it.
 */
import { Hono } from 'hono';
import { html, raw } from 'hono/html';
import { SandboxEnv } from '../http';
import { page } from '../pages';

const HELP = '/sandbox/ayuda-factura';

/**
 * Each key is the last part of its page's address, so it must be fit for a URL: `cobro` is served
 * at /sandbox/ayuda-factura/cobro.
 */
const questions = {
  cobro: ['¿Cuándo me cobráis?', 'Siete días después de que termine tu ciclo, en la cuenta que tengas domiciliada.'],
  primera: ['¿Por qué es distinta mi primera factura?', 'Solo cuenta los días desde tu alta hasta el final del ciclo.'],
  devuelta: ['Mi banco ha devuelto un recibo', 'Págalo con tarjeta desde Facturas y tus líneas seguirán como siempre.'],
};

/** The frame is a card of the app, so the site looks like the inside of one. */
const style = raw(`<style>
  body { background: #fff }
  main { max-width: none; padding: 20px }
  h1 { margin: 0 0 8px; font-size: 20px }
  article { margin: 0; padding: 0; border-radius: 0; box-shadow: none }
  article + article { border-top: 1px solid #e6e4ef }
  a { display: flex; align-items: center; justify-content: space-between; gap: 12px; padding: 14px 0; color: inherit; text-decoration: none }
  a::after { content: ''; flex: none; width: 9px; height: 9px; margin-right: 8px; border: solid #5c5b78; border-width: 2px 2px 0 0; rotate: 45deg }
</style>`);

/** The help site that the app shows in a frame. */
export const invoiceHelp = new Hono<SandboxEnv>();

invoiceHelp.get(HELP, (c) => {
  // The `html` tag escapes the plain strings put into it, so questions are written as text, not as
  // markup.
  const links = Object.entries(questions).map(
    ([name, [question]]) => html`<article><a href="${HELP}/${name}">${question}</a></article>`,
  );
  return c.html(page('Preguntas frecuentes', links, style));
});

// The routes are registered once, when the module loads, one for each question. An unknown name
// therefore matches none of them.
for (const [name, [question, answer]] of Object.entries(questions)) {
  invoiceHelp.get(`${HELP}/${name}`, (c) => c.html(page(question, html`<article><p>${answer}</p></article>`, style)));
}
