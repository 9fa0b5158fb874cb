/*
 * Walks flows of different shapes to the notice that ends them, closes it in several ways, and
 * checks that the finished flow can't be reached any more. Each flow is data with a `walk` of its
 * own; `finish` brings the page to the notice and `expectEnd` judges what is left. A new flow in
 * the list gets its browser test from the loop.
 */
import type { Page } from '@playwright/test';
import { watchRequests } from '../scripts/support/rest';
import { openPage } from './support/open-page';
import { home, stepBack, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { Face, expect, test } from './support/test';

interface Flow {
  name: string;
  customer: string;
  /** Where it begins. */
  page: string;
  /**
   * Left out when the page isn't opened for a particular line, as with the offer.
   */
  line?: string;
  /** Leads to the notice that ends it. */
  walk: (page: Page) => Promise<void>;
  /** Where it leaves the customer; without it, on the dashboard. */
  ends?: string;
}

/**
 * Stands apart from the list because two more tests use it by itself.
 */
const singlePage: Flow = {
  name: 'a single page',
  customer: '20000001Y',
  page: 'simManagement',
  line: '602000001',
  walk: async (page) => {
    await tap(page, 'Activa tu SIM');
    await page.getByRole('textbox', { name: 'ICCID' }).fill('8934566020000010002');
    await tap(page, 'Activar');
  },
  ends: 'Mi SIM',
};

const flows: Flow[] = [
  singlePage,
  {
    name: 'a wizard',
    customer: '18000001V',
    page: 'myLine',
    line: '600180011',
    walk: async (page) => {
      await tap(page, 'Cambiar de tarifa');
      await page.getByRole('radio', { name: /50 GB/ }).check();
      await tap(page, 'Continuar');
      await tap(page, 'Entendido');
      await page.getByRole('checkbox').check();
      await tap(page, 'Confirmar el cambio');
    },
    ends: 'Mi línea',
  },
  {
    name: 'a wizard with its last page in a modal',
    customer: '01234567L',
    page: 'myLine',
    line: '600200203',
    walk: async (page) => {
      await tap(page, 'Dar de baja una línea');
      await page.getByRole('checkbox', { name: 'Línea 600 200 203' }).check();
      await tap(page, 'Continuar');
      await page.getByRole('radio', { name: 'Me mudo' }).check();
      await tap(page, 'Pedir baja');
      await page.locator('end-unsubscribe-service').getByRole('button', { name: 'Cambiar' }).click();
      await page.getByLabel('Teléfono de contacto').fill('910100100');
      await tap(page, 'Guardar');
    },
    ends: 'Mi línea',
  },
  {
    name: 'an offer',
    customer: '22000001H',
    page: 'myOffers',
    walk: async (page) => {
      await tap(page, /^20 GB más/);
      await page.getByLabel('He leído y acepto').check();
      await tap(page, 'Activar oferta');
    },
  },
];

/** To the notice, which has come to rest. */
async function finish(page: Page, face: Face, flow: Flow): Promise<void> {
  await page.goto('/');
  await signIn(page, flow.customer);
  await openPage(page, face, flow.page, flow.line);
  await flow.walk(page);
  // Focus on the button is the sign that the notice has finished opening. A step back before that
  // would meet it halfway.
  await expect(page.locator('ion-alert').getByRole('button', { name: 'Aceptar' })).toBeFocused();
}

async function expectEnd(page: Page, { ends }: Flow): Promise<void> {
  await expect(page.locator('ion-alert, ion-modal')).toHaveCount(0);
  // The array asks for a single heading, so a page of the flow left underneath fails here even if
  // it's covered.
  if (ends) await expect(page.getByRole('heading', { level: 1 })).toHaveText([ends]);
  else await expect(home(page)).toBeVisible();
  // One content page remains when the flow ends on a page, and none when it ends on the dashboard.
  await expect(page.locator('page-cms-content')).toHaveCount(ends ? 1 : 0);
}

for (const flow of flows) {
  test(
    `${flow.name} is gone when the browser’s back closes its notice`,
    { tag: '@desktop' },
    async ({ page, face }) => {
      const rest = watchRequests(page);
      await finish(page, face, flow);
      await stepBack(page);
      await expectEnd(page, flow);
      // Forward must not bring the flow back. If there is nowhere to go the browser reports no
      // event, so the test waits for the requests to rest instead.
      await page.evaluate(() => history.forward());
      await rest();
      await expectEnd(page, flow);
    },
  );
}

test(`${singlePage.name} is gone when the button closes its notice`, { tag: '@desktop' }, async ({ page, face }) => {
  await finish(page, face, singlePage);
  await tap(page, 'Aceptar');
  await expectEnd(page, singlePage);
});

test('a hurried press of the back key leaves no more than the page', { tag: '@phone' }, async ({ page, face }) => {
  const rest = watchRequests(page);
  await finish(page, face, singlePage);
  // Both presses are made inside the page, since a gap of 50 milliseconds is too short to time
  // from the test.
  await page.evaluate(() => {
    const { phone } = window;
    phone!.back();
    // As soon as the notice has left, and its page is on its way out.
    new MutationObserver((_changes, observer) => {
      // Runs at each change in the document and does nothing while the notice is still there.
      if (document.querySelector('ion-alert')) return;
      // Stops observing before the timer is set, so that later changes can't press back again.
      observer.disconnect();
      setTimeout(() => phone!.back(), 50);
    }).observe(document.querySelector('ion-app')!, { childList: true, subtree: true });
  });
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await rest();
  await expectEnd(page, singlePage);
});
