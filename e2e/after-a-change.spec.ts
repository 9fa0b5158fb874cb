/*
 * Checks that a page shows no outdated offer after a change made on top of it. Every entry of
 * `ways` says where to start, how to make the change, what must vanish and what must show
 * afterwards. `holdReadsAfterChange` keeps back what the app asks for after the change, so the
 * loop can tell an offer withdrawn at once from one that waits for new data. The last test loses
 * the answer to a change instead.
 */
import type { Locator, Page } from '@playwright/test';
import { openPage } from './support/open-page';
import { button, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

/**
 * `untrue` has to be on the page before the change and gone after it; `trueNow` has to be there
 * once the new data has come. Without a customer, `signIn` is left to settle who it is.
 */
interface Way {
  customer?: string;
  start: [pageId: string, line?: string, tv?: 'tv'];
  /** Up to the notice that the change was made. */
  make: (page: Page) => Promise<unknown>;
  /** The block that made it. */
  maker: string;
  untrue: (page: Page) => Locator;
  trueNow: (page: Page) => Locator;
}

const tick = (page: Page, name: string) => page.getByRole('checkbox', { name }).check();

/**
 * The card form is in a frame, so its fields are looked up there. Its two buttons are pressed in
 * turn, first to go on and then to pay.
 */
async function pay(page: Page): Promise<void> {
  await tap(page, 'Pagar ahora');
  const form = page.frameLocator('iframe[name=iframeRef]');
  for (const [field, text] of [
    ['Número de la tarjeta', '4000 0000 0000 1111'],
    ['Caducidad', '12/40'],
    ['CVV', '123'],
  ])
    await form.getByLabel(field).fill(text);
  await form.getByRole('button', { name: 'Continuar' }).click();
  await form.getByRole('button', { name: 'Pagar' }).click();
}

const ways: Record<string, Way> = {
  'an insured device': {
    customer: '17000001B',
    start: ['myMobileDeviceInstallment', '617000001'],
    make: async (page) => {
      await tap(page, 'Asegurar Nébula Mini');
      await page.getByRole('radio', { name: 'Seguro Global' }).check();
      await tick(page, 'He leído');
      await tap(page, 'Contratar el seguro');
    },
    maker: 'contract-mobile-insurance',
    untrue: (page) => button(page, 'Asegurar Nébula Mini'),
    // The other device is still offered, which shows that the list was loaded anew and isn't just
    // empty.
    trueNow: (page) => button(page, 'Asegurar Nébula X6'),
  },
  'a contracted add-on': {
    start: ['contractProducts', '600100101'],
    make: async (page) => {
      await tap(page, 'Navegación segura');
      await tick(page, '600 100 101');
      await tick(page, 'He leído');
      await tap(page, 'Contratar');
    },
    maker: 'contract-product-all-lines',
    untrue: (page) => button(page, 'Navegación segura'),
    trueNow: (page) => button(page, 'Bonos de datos'),
  },
  'a TV channel': {
    start: ['tvAddChannels', '910100100', 'tv'],
    make: async (page) => {
      await tap(page, 'Me interesa Fogones');
      await page.getByRole('checkbox').check();
      await tap(page, 'Contratar');
    },
    maker: 'contract-tamsel-tv-product',
    untrue: (page) => button(page, 'Me interesa Fogones'),
    trueNow: (page) => button(page, 'Me interesa Fútbol Total'),
  },
  'a bill, paid in a modal': {
    customer: '33333333P',
    start: ['myInvoices'],
    make: pay,
    maker: 'invoice-payment',
    untrue: (page) => button(page, 'Pagar ahora'),
    trueNow: (page) => page.getByText('Pago en curso'),
  },
};

/** From the first change on, the backend takes its time to answer what is asked. */
async function holdReadsAfterChange(page: Page): Promise<() => void> {
  let release = () => {};
  let isMade = false;
  // A promise runs its function at once, so by the time `release` is returned it is already the
  // one that lets the reads go.
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route('**/area-privada/**', async (route) => {
    if (route.request().method() !== 'GET') {
      const response = await route.fetch();
      // Set before the answer is handed to the page, so that whatever the page asks for on
      // receiving it is already held.
      isMade = true;
      return route.fulfill({ response });
    }
    // Reads from before the change pass freely. After `release` the promise stays fulfilled, so
    // later ones no longer wait.
    if (isMade) await released;
    return route.continue();
  });
  return release;
}

for (const [what, { customer, start, make, maker, untrue, trueNow }] of Object.entries(ways))
  test(`the page beneath no longer offers ${what}`, { tag: '@desktop' }, async ({ page, face }) => {
    await page.goto('/');
    await signIn(page, customer);
    await openPage(page, face, ...start);
    await expect(untrue(page).first()).toBeVisible();
    // Comes after the page has loaded and the offer was seen; the change itself must still lie
    // ahead.
    const release = await holdReadsAfterChange(page);
    await make(page);
    await tap(page, 'Aceptar');
    // This way alone needs a further step back after its notice before the block is gone.
    if (maker === 'contract-tamsel-tv-product') await tap(page, 'Volver');
    await expect(page.locator(maker)).toHaveCount(0);
    // Not by the time-out of what is asked.
    await expect(untrue(page)).toHaveCount(0, { timeout: 5000 });
    // Up to here the offer had to vanish without any new data. Now the answers come in, and must
    // not bring it back.
    release();
    await expect(trueNow(page).first()).toBeVisible();
    await expect(untrue(page)).toHaveCount(0);
  });

test('a change whose answer is lost shows as the backend has it', { tag: '@desktop' }, async ({ page, face }) => {
  await page.goto('/');
  await signIn(page);
  await openPage(page, face, 'huchaDatos', '600100101');
  await page.route('**/multipleServices', async (route) => {
    // The request does reach the backend and takes effect there; only its answer is thrown away
    // and replaced by a 504. The switch can end up on only if the app asks again how things stand.
    await route.fetch();
    await route.fulfill({ status: 504 });
  });
  const bonus = page.getByRole('switch', { name: 'Bono 100 MB' });
  await expect(bonus).not.toBeChecked();
  await bonus.click();
  await tap(page, 'Confirmar');
  await expect(page.getByRole('alertdialog')).toContainText('comprueba si ya está hecho');
  await tap(page, 'Aceptar');
  await expect(bonus).toBeChecked();
});
