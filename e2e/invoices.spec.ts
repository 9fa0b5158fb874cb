import { Locator, Page } from '@playwright/test';
import { setSwitch } from './support/sandbox';
import { button, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

const bars = (page: Page) => page.getByRole('group', { name: 'Importe de tus facturas' }).getByRole('button');
const amountOf = async (place: Locator) => /-?[\d.]+,\d\d/.exec(await place.innerText())![0];

test('chart, list, detail and PDF agree on a bill', { tag: '@phone' }, async ({ page }) => {
  await page.goto('/');
  await signIn(page);
  await button(page, 'Ver mis facturas').click();
  await page.getByText('Todas tus facturas').click();

  const bar = bars(page).nth(3);
  const [month, amount] = (await bar.getAttribute('aria-label'))!.replace(' €', '').split(': ');
  await expect(button(page, new RegExp(`^${month} Pagada`))).toContainText(amount);
  await bar.press('Enter');
  await expect(page.locator('invoice-view')).toContainText(new RegExp(`${month}.*${amount}\\s€\\s*Total`));

  const download = page.waitForResponse(/Facturas_PDF/);
  await button(page, 'PDF').last().click();
  const pdf = await (await page.request.get((await download).url())).text();
  expect(pdf).toMatch(new RegExp(`^%PDF[^]*Total a pagar.*\\n.*\\(${amount} `));
});

test(
  'a desktop opens the bills of the account that was tapped, and changes it',
  { tag: '@desktop' },
  async ({ page }) => {
    await page.goto('/');
    await signIn(page, '14141414W');
    const lastBillOf = (account: string) =>
      page.getByRole('region', { name: `Cuenta ${account}` }).locator('last-invoice');
    const [first, second] = [await amountOf(lastBillOf('70140001')), await amountOf(lastBillOf('70140002'))];
    await lastBillOf('70140002').click();

    const selector = page.getByLabel('Cuenta de facturación');
    await expect(selector).toHaveValue('70140002');
    await expect(bars(page).last()).toContainText(second);
    await selector.selectOption('70140001');
    await expect(bars(page).last()).toContainText(first);
    await expect(page.locator('page-cms-content last-invoice')).toContainText(first);

    const request = page.context().waitForEvent('request', (one) => one.url().includes('Facturas_PDF'));
    await button(page, 'PDF').last().click();
    const pdf = await (await page.request.get((await request).url())).text();
    expect(pdf).toMatch(new RegExp(`Total a pagar.*\\n.*\\(${first} `));
  },
);

test(
  'a bill without a PDF says so, and one after the session has ended leads to the sign-in',
  { tag: '@desktop' },
  async ({ page, context, sandboxUrl }) => {
    await page.goto('/');
    await signIn(page, 'X1234567L');
    await tap(page, /^Facturas$/);
    await setSwitch(sandboxUrl, { path: 'Facturas_PDF', body: { error: { code: 5 } } });
    await tap(page, /^PDF$/);
    await expect(page.getByRole('alertdialog')).toContainText('No hemos podido descargar tu factura');
    await tap(page, 'Aceptar');
    await setSwitch(sandboxUrl, { path: 'Facturas_PDF', expire: 'microservice' });
    await tap(page, /^PDF$/);
    await expect(page.getByText('Tu sesión ha caducado')).toBeVisible();
    expect(context.pages()).toHaveLength(1);
  },
);

test("a former customer reads the chosen account's bills", { tag: '@phone' }, async ({ page }) => {
  await page.goto('/');
  await signIn(page, '11111111H');
  const bills = button(page, /Pagada/);
  await expect(bills).toHaveCount(12);
  await page.getByRole('radio', { name: '70060002' }).check();
  await expect(bills).toHaveCount(5);
  await bills.first().click();
  await expect(page.locator('invoice-view')).toContainText('960 600 602');

  await button(page, 'Volver').click();
  await expect(page.getByRole('radio', { name: '70060002' })).toBeChecked();
  await expect(bills).toHaveCount(5);
});
