/*
 * Plays the payment provider's pages in the frame that the payment names. A `CardPayment` in the
 * state goes along with the visit: the first page notes the style sheet, the card's post the last
 * digits, and the confirmation the hash. Posts answer with a redirect to the next page. The visit
 * ends at a Result address, whose path carries the outcome and which that page passes to its
 * parent window.
 */
import { randomBytes } from 'node:crypto';
import { Hono } from 'hono';
import { html } from 'hono/html';
import { ownAddress, SandboxContext, SandboxEnv } from '../http';
import { State } from '../state';
import { isoDay } from '../world/dates';

/** One visit to the payment provider's form. Of the card it keeps no more than the last digits. */
interface CardPayment {
  id: string;
  accountId: string;
  msisdn: string;
  /** In euros, as the app wrote it. */
  amount: string;
  /** The name of the frame that the form stands in. */
  target: string;
  styleSheet?: string;
  lastDigits?: string;
  /** Only once the card has been charged. */
  hash?: string;
  isRegistered?: boolean;
}

export const CARD_FORM = '/sandbox/pago';

/** By their last digits; any other card pays. */
const REFUSED_CARD = '0002';
/**
 * No route of the form tests for this card: it is charged as usual, and failing to register is
 * left to whoever uses the constant.
 */
export const UNREGISTERED_CARD = '0119';

/**
 * Handlers look payments up in this list and change them in place, so that what one step notes the
 * next can read.
 */
export const cardPayments = (state: State) => state.keep('card payments', (): CardPayment[] => []);

const STYLE = `
  body { margin: 0; padding: 20px; color: #242347; font: 16px/1.4 system-ui, sans-serif }
  h1 { margin: 0; font-size: 20px }
  form { display: flex; min-height: min(100vh - 40px, 380px); flex-direction: column; gap: 12px }
  p, dl, dd { margin: 0 }
  .pair { display: grid; gap: 12px; grid-template-columns: 1fr 1fr }
  dl > div { display: flex; justify-content: space-between; padding: 12px 0; border-top: 1px solid #e4e2ee }
  dt { color: #5c5b78 }
  dd { font-weight: 700 }
  label, small { color: #5c5b78; font-size: 13px }
  input { display: block; box-sizing: border-box; width: 100%; margin-top: 4px; padding: 12px; border: 1px solid #8b88a3; border-radius: 12px; font: 16px system-ui }
  button { min-height: 52px; margin-top: auto; border: 0; border-radius: 26px; background: #da1884; color: #fff; font: 700 16px system-ui; cursor: pointer }`;

/**
 * `body` must be made with `html`: a plain string would be escaped and shown as text. Without a
 * style sheet the link is left out.
 */
const step = (payment: CardPayment, title: string, action: string, body: unknown) =>
  html`<!doctype html>
    <html lang="es">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>${title}</title>
        ${payment.styleSheet && html`<link rel="stylesheet" href="${payment.styleSheet}" />`}
      </head>
      <body>
        <main>
          <form method="post" action="${CARD_FORM}/${payment.id}/${action}" target="${payment.target}">
            <h1>${title}</h1>
            ${body}
          </form>
        </main>
      </body>
    </html>`;

/**
 * '45.5' becomes '45,50 €'.
 */
const euros = ({ amount }: CardPayment) => `${Number(amount).toFixed(2).replace('.', ',')} €`;

/**
 * Spares the handlers the search and the case of an unknown id, which gets a 404 before they run.
 */
function withPayment(answer: (c: SandboxContext, payment: CardPayment) => Response | Promise<Response>) {
  return (c: SandboxContext) => {
    const payment = cardPayments(c.get('state')).find(({ id }) => id === c.req.param('id'));
    return payment ? answer(c, payment) : c.text('Este pago ha caducado.', 404);
  };
}

/** The payment provider's pages: the card, a confirmation, and the address that tells the result. */
export const cardForm = new Hono<SandboxEnv>();

// Has to come before `/:id`, which would take 'brivona.css' for a payment's id and answer 404.
cardForm.get(`${CARD_FORM}/brivona.css`, (c) => c.body(STYLE, 200, { 'Content-Type': 'text/css' }));

/** An app of another origin can't read this page's address: docs/deployment.md asks the page to tell it. */
cardForm.get(`${CARD_FORM}/Result/*`, (c) =>
  c.html(
    '<!doctype html><html lang="es"><title>Fin del pago</title><script>parent.postMessage(location.href, "*")</script></html>',
  ),
);

cardForm.get(
  `${CARD_FORM}/:id`,
  withPayment((c, payment) => {
    const styleSheet = c.req.query('urlCss');
    // Set anew on each visit to the first page, so without `urlCss` it becomes undefined. The
    // confirmation page gets the same sheet through `step`.
    payment.styleSheet = styleSheet && ownAddress(c, styleSheet);
    // Only the card number has a `name`, so the browser doesn't send the expiry date or the CVV.
    // Backslashes are doubled because the template string takes one away: the page gets `\d{3}`.
    const fields = html`
      <label>Número de la tarjeta <input name="pan" inputmode="numeric" pattern="(\\d ?){16}" required /></label>
      <div class="pair">
        <label>Caducidad <input placeholder="MM/AA" pattern="\\d\\d/\\d\\d" required /></label>
        <label>CVV <input inputmode="numeric" pattern="\\d{3}" required /></label>
      </div>
      <small>
        Pasarela de pruebas: vale cualquier número de 16 cifras. Si acaba en ${REFUSED_CARD}, se rechaza; si acaba en
        ${UNREGISTERED_CARD}, se cobra pero no se registra.
      </small>
      <button>Continuar</button>
    `;
    return c.html(step(payment, 'Tu tarjeta', 'tarjeta', fields));
  }),
);

cardForm.post(
  `${CARD_FORM}/:id/tarjeta`,
  withPayment(async (c, payment) => {
    const { pan } = await c.req.parseBody();
    // '4000 0000 0000 1111' leaves '1111'. A missing number leaves an empty text, which the
    // confirmation refuses. After the charge the digits stay as they are, so that going back can't
    // put another card beside the hash.
    if (!payment.hash) payment.lastDigits = String(pan).replace(/\D/g, '').slice(-4);
    // 303 makes the browser fetch the next page with GET, so reloading it doesn't post the card
    // again.
    return c.redirect(`${CARD_FORM}/${payment.id}/confirmar`, 303);
  }),
);

cardForm.get(
  `${CARD_FORM}/:id/confirmar`,
  withPayment((c, payment) => {
    const summary = html`
      <p>Revisa los datos: todavía no te hemos cobrado.</p>
      <dl>
        <div>
          <dt>Comercio</dt>
          <dd>Brivona</dd>
        </div>
        <div>
          <dt>Tarjeta</dt>
          <dd>Acabada en ${payment.lastDigits}</dd>
        </div>
        <div>
          <dt>Importe</dt>
          <dd>${euros(payment)}</dd>
        </div>
      </dl>
      <button>Pagar ${euros(payment)}</button>
    `;
    return c.html(step(payment, 'Confirma el pago', 'confirmar', summary));
  }),
);

cardForm.post(
  `${CARD_FORM}/:id/confirmar`,
  withPayment((c, payment) => {
    const { id, msisdn, amount, lastDigits } = payment;
    // A confirmation posted before a card was given ends here too. Leaving before a hash is made
    // keeps the payment uncharged, so another card can still be tried.
    if (!lastDigits || lastDigits === REFUSED_CARD) return c.redirect(`${CARD_FORM}/Result/KO/${id}`, 303);
    // A second confirmation keeps the first hash, so one payment can't turn into two charges.
    payment.hash ??= randomBytes(12).toString('hex');
    const day = isoDay(c.get('state').now());
    // The values have no names in the address, so their order is what tells them apart. Encoding
    // keeps a slash within a value from making two segments of one.
    const segments = [msisdn, 'Tarjeta', day, id, `XXXX${lastDigits}`, amount, 'BRV001', payment.hash];
    return c.redirect(`${CARD_FORM}/Result/OK/${segments.map(encodeURIComponent).join('/')}`, 303);
  }),
);
