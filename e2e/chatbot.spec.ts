/*
 * Drives the chat with the assistant and with the agent who can take over from it. The tests leave
 * the chat and come back, scroll to older messages and follow links in the answers, while sandbox
 * switches delay or break the services behind it. What they share is the promise that no message
 * is lost and that a link opens its page inside the app.
 */
import { Page } from '@playwright/test';
import { setSwitch } from './support/sandbox';
import { tap } from './support/screens';
import { signIn } from './support/sign-in';
import { revise } from './support/sparse';
import { expect, test } from './support/test';

async function write(page: Page, text: string): Promise<void> {
  await page.getByLabel('Tu mensaje').fill(text);
  await page.keyboard.press('Enter');
}

test('an agent takes over, sends files, and is still there after leaving', { tag: '@phone' }, async ({ page }) => {
  await page.goto('/');
  await signIn(page);
  await tap(page, 'chatbot');
  await tap(page, 'Hablar con un agente');
  await expect(page.getByRole('log')).toContainText('soy Marta');
  await write(page, 'El Wi-Fi va lento');
  await tap(page, 'Ver imagen');
  // The viewer is a plugin of the phone, so nothing appears on the page. The test polls the
  // arguments that the plugin was called with.
  await expect
    .poll(() => page.evaluate(() => JSON.stringify(window.phone!.argsOf('FileViewer'))))
    .toMatch(/Downloaded\.png/);

  await tap(page, /^Volver$/);
  await tap(page, 'chatbot');
  // Being in the viewport, not just in the document, shows that the chat returns scrolled to its
  // latest messages.
  await expect(page.getByRole('button', { name: 'Abrir PDF' })).toBeInViewport();
  await write(page, 'Ya funciona');
  await expect(page.getByText('Tomo nota')).toBeInViewport();
  await tap(page, 'Empezar de nuevo');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Empezar de nuevo' }).click();
  await expect(page.getByRole('log')).toContainText(/Has cerrado la conversación.*Empezamos de nuevo/);
});

test(
  'an agent is there without the history, and gets what was written before leaving',
  { tag: '@phone' },
  async ({ page, baseURL }) => {
    await page.goto('/');
    await signIn(page);
    await tap(page, 'chatbot');
    await tap(page, 'Hablar con un agente');
    await expect(page.getByRole('log')).toContainText('soy Marta');

    // Sending takes three seconds, so the customer leaves while the messages are still on their
    // way.
    await setSwitch(baseURL!, { path: 'envioMensaje', delay: 3000 });
    await write(page, 'El Wi-Fi va lento');
    await write(page, 'Desde ayer');
    // Set just before leaving, so the chat that opens again can't get its earlier messages from
    // the server.
    await setSwitch(baseURL!, { path: 'history', status: 500 });
    await tap(page, /^Volver$/);
    await tap(page, 'chatbot');
    await expect(page.getByText('Desde ayer')).toBeVisible();
    await expect(page.getByText('Tomo nota')).toBeVisible();
  },
);

test('older messages come without a jump, and a link leads to another line', { tag: '@desktop' }, async ({ page }) => {
  await page.goto('/#/Home/dashboardWeb/CmsPage/helpCenter/1/602400001');
  await signIn(page, '24000001F');
  await tap(page, 'Preguntar al asistente');
  await expect(page.getByText('¡Hola, Nuria!')).toBeInViewport();

  const rows = page.locator('chat-row');
  const shown = await rows.count();
  // Measures where the last row stands on the screen. Older rows are added above it, and it must
  // not move.
  const topOfLastRow = async () => (await rows.last().boundingBox())?.y;
  // Scrolls and measures in one call inside the page, before an older row can be added between the
  // two. The offset is negative because the area scrolls up from its end, where `scrollTop` is 0;
  // a value beyond the range stops at the oldest row.
  const before = await page.getByRole('region', { name: 'Conversación' }).evaluate((area) => {
    area.scrollTop = -area.scrollHeight;
    return [...area.querySelectorAll('chat-row')].at(-1)?.getBoundingClientRect().y;
  });
  await expect.poll(() => rows.count()).toBeGreaterThan(shown);
  // With 0 digits `toBeCloseTo` allows a difference of less than half a pixel.
  expect(await topOfLastRow()).toBeCloseTo(before!, 0);

  await tap(page, 'Mis líneas');
  await page.getByLabel('Tu respuesta').selectOption('602400002');
  await tap(page, 'Aceptar');
  await page.getByRole('log').getByRole('link', { name: 'ver la línea 602400002' }).click();
  await expect(page).toHaveURL(/myLine\/1\/602400002/);
});

test('a hurried tap on a link of the assistant opens its page, and nothing in the app’s place', async ({ page }) => {
  await page.goto('/?page=helpCenter');
  await signIn(page);
  await tap(page, 'Preguntar al asistente');
  await write(page, 'Quiero ver mi factura');
  // The second click lands while the page is already opening. It must neither disturb that nor
  // lead the browser out of the app's own addresses.
  await page.getByRole('log').getByRole('link', { name: 'Facturas' }).dblclick();
  await expect(page.getByRole('heading', { name: 'Facturas', level: 1 })).toBeVisible();
  await expect(page).toHaveURL(/#\/Home\//);
});

test('a link to another line opens its page above a chat that is a modal', async ({ page, baseURL }) => {
  // Keeps the other fields of the chat's page and changes just `EsModal`, so the chat opens as a
  // modal and the line's page has to come above it.
  await revise(page, /paginabasica_chatbot/, ({ Page: shown }) => ({ Page: { ...shown, EsModal: 'Si' } }));
  await page.goto('/?page=helpCenter');
  await signIn(page);
  await tap(page, 'Preguntar al asistente');
  await write(page, '600100102');
  await setSwitch(baseURL!, { path: 'myLine', delay: 1000 });
  await page.getByRole('log').getByRole('link', { name: 'ver la línea 600100102' }).click();
  await expect(page.locator('ion-modal').getByRole('heading', { name: 'Mi línea', level: 1 })).toBeVisible();
});
