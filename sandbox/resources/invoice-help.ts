import { Hono } from 'hono';
import { html } from 'hono/html';
import { SandboxEnv } from '../http';
import { page } from '../pages';

const HELP = '/sandbox/ayuda-factura';

const questions = {
  cobro: ['¿Cuándo me cobráis?', 'Siete días después de que termine tu ciclo, en la cuenta que tengas domiciliada.'],
  primera: ['¿Por qué es distinta mi primera factura?', 'Solo cuenta los días desde tu alta hasta el final del ciclo.'],
  devuelta: ['Mi banco ha devuelto un recibo', 'Págalo con tarjeta desde Facturas y tus líneas seguirán como siempre.'],
};

/** The help site that the app shows in a frame. */
export const invoiceHelp = new Hono<SandboxEnv>();

invoiceHelp.get(HELP, (c) => {
  const links = Object.entries(questions).map(
    ([name, [question]]) => html`<article><a href="${HELP}/${name}">${question}</a></article>`,
  );
  return c.html(page('Preguntas frecuentes', links));
});

for (const [name, [question, answer]] of Object.entries(questions)) {
  invoiceHelp.get(`${HELP}/${name}`, (c) => c.html(page(question, html`<article><p>${answer}</p></article>`)));
}
