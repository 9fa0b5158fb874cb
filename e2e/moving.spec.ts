import { readFileSync, readdirSync } from 'node:fs';
import { Page } from '@playwright/test';
import { check } from './support/accessibility';
import { fillAddress } from './support/address-form';
import { useMaps } from './support/maps';
import { openPage } from './support/open-page';
import { setSwitch } from './support/sandbox';
import { button, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

/** Types into the box that has the focus, takes its first option and goes on to the next control. */
async function typeAndChoose(page: Page, text: string): Promise<void> {
  await page.keyboard.type(text);
  // Those for the first letters may still stand there.
  await expect(page.getByRole('listbox').getByRole('option').first()).toContainText(text, { ignoreCase: true });
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('listbox')).toHaveCount(0);
  await page.keyboard.press('Tab');
}

async function guideByKeyboard(page: Page): Promise<void> {
  await page.getByRole('combobox', { name: 'Provincia' }).focus();
  for (const text of ['madr', 'getafe', 'molino']) await typeAndChoose(page, text);
  await expect(page.getByRole('combobox', { name: 'Número' })).toContainText('9');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Space');
  await page.getByRole('radio', { name: 'Vivienda única' }).press('Space');
  await expect(page.getByText('Vivienda elegida')).toBeVisible();
}

/** Gives what the backend was asked for. */
async function confirm(page: Page): Promise<unknown> {
  await tap(page, 'Continuar');
  await tap(page, 'Leer las condiciones');
  await page.getByRole('checkbox', { name: 'Acepto' }).check();
  const posted = page.waitForRequest(/interaction\/fixed/);
  await tap(page, 'Pedir la mudanza');
  await tap(page, 'Aceptar');
  await expect(page.getByRole('button', { name: 'Empezar la mudanza' })).toBeVisible();
  return (await posted).postDataJSON();
}

test(
  'a move found on the map goes to the chosen flat, at the chosen speed',
  { tag: '@desktop' },
  async ({ page, face }) => {
    await useMaps(page);
    await page.goto('/');
    await signIn(page);
    await openPage(page, face, 'myLine', '910100100');
    await tap(page, 'Mudanza');
    await tap(page, 'Empezar la mudanza');
    await page.getByRole('combobox', { name: 'Dirección' }).fill('calle mayor 20 madrid');
    await page.getByRole('option', { name: '28013' }).click();
    await expect(button(page, 'Buscar esta dirección')).toBeInViewport({ ratio: 1 });
    await tap(page, 'Buscar esta dirección');
    await tap(page, 'Última página');
    await page.getByRole('radio', { name: 'Bloque 2, planta 6, puerta C' }).check();
    await expect(page.getByRole('group', { name: 'Vista de la calle' })).toContainText('20');
    await check(page, 'the search');
    await tap(page, 'Comprobar cobertura');

    const changesSpeed = page.getByRole('switch', { name: 'cambiar de velocidad' });
    await changesSpeed.check();
    await expect(page.getByRole('button', { name: 'Continuar' })).toBeDisabled();
    await page.getByRole('radio', { name: '600 Mb' }).check();
    await changesSpeed.uncheck();
    await expect(page.getByText('Nueva velocidad')).toHaveCount(0);
    await changesSpeed.check();
    await page.getByRole('radio', { name: '1 Gb' }).check();
    expect(await confirm(page)).toMatchObject({
      wzqProduct: 'FIBRA 1 GB',
      postalContact: [
        { id: '006 C   ', staircaseNumber: 'B 2', streetName: 'MAYOR', streetNr: '20' },
        { streetName: 'DEL ALMENDRO' },
      ],
    });
  },
);

test('without maps a move is made, and then one lost', { tag: '@phone' }, async ({ page, face, sandboxUrl }) => {
  test.slow();
  await page.route(/maps\.googleapis\.com/, (route) => route.abort());
  // The builds under test have no key, and without one Google isn't even asked.
  await page.route(/\.js$/, async (route) => {
    const response = await route.fetch();
    await route.fulfill({
      response,
      body: (await response.text()).replace(/googleApiKey: ?(""|``)/, 'googleApiKey:"clave"'),
    });
  });
  await page.goto('/');
  await signIn(page);
  await openPage(page, face, 'transferHome', '910100100');
  const mapsAsked = page.waitForRequest(/maps\.googleapis\.com.*key=clave/);
  await tap(page, 'Empezar la mudanza');
  await mapsAsked;
  await guideByKeyboard(page);
  await tap(page, 'Comprobar cobertura');
  expect(await confirm(page)).toMatchObject({
    wzqAccion: 'NO',
    postalContact: [{ streetName: 'DEL MOLINO', streetNr: '0' }, {}],
  });

  await tap(page, 'Empezar la mudanza');
  await guideByKeyboard(page);
  await setSwitch(sandboxUrl, { path: 'coverage', expire: 'microservice', times: 1 });
  await tap(page, 'Comprobar cobertura');
  await expect(page.getByText('Lo que tenías a medias empieza de nuevo.')).toBeVisible();
});

test('the landline that was chosen moves, whatever comes between', async ({ page, face }) => {
  test.slow();
  await page.goto('/');
  await signIn(page, '21000001N');
  await openPage(page, face, 'transferHome');
  await tap(page, 'Empezar la mudanza');
  await page.getByRole('radio', { name: '912100003' }).click();
  await tap(page, 'Continuar');
  const search = page.locator('transfer-domiqa');
  await expect(search).toContainText('912 100 003');
  if (face.onPhone) {
    const link = '?page=myLine&msisdn=912100001&notificationId=1';
    await page.evaluate((link) => window.phone!.push({ link, tapped: true }), link);
    await expect(page.getByRole('heading', { name: 'Mi fijo' })).toBeVisible();
    await page.evaluate(() => window.phone!.back());
    // The page that leaves takes the focus along.
    await expect(page.getByRole('heading', { name: 'Mi fijo' })).toHaveCount(0);
  } else {
    await page.reload();
    await signIn(page, '21000001N');
  }
  await expect(search).toContainText('912 100 003');
  await guideByKeyboard(page);
  await tap(page, 'Comprobar cobertura');
  await tap(page, 'Continuar');
  await tap(page, 'Leer las condiciones');
  await page.getByRole('textbox', { name: 'Teléfono de contacto' }).fill('600111222');
  await page.getByRole('checkbox', { name: 'Acepto' }).check();
  const posted = page.waitForRequest(/interaction\/fixed/);
  await tap(page, 'Pedir la mudanza');
  expect(await (await posted).postDataJSON()).toMatchObject({ telephoneNumber: [{}, { number: '912100003' }] });
});

test(
  'an open dialog takes the back button, and blocks no page that a message opens',
  { tag: '@phone' },
  async ({ page, face }) => {
    await useMaps(page);
    await page.goto('/');
    await signIn(page, '23000001R');
    await openPage(page, face, 'transferHome');
    await tap(page, 'Empezar la mudanza');
    await page.getByRole('combobox', { name: 'Dirección' }).fill('calle mayor 20, 28013 madrid, España');
    await page.getByRole('option').first().waitFor();
    // The hint can be tapped while the suggestions are open.
    await page.getByText('Búscala paso a paso').click({ trial: true });
    await page.getByRole('option', { name: '28013' }).click();
    await tap(page, /^Calle Mayor, 20/);
    await page.getByRole('combobox', { name: 'Planta' }).selectOption('Otra dirección');

    await tap(page, 'No encuentro la dirección');
    await expect(page.getByRole('dialog')).toBeVisible();
    await page.evaluate(() => window.phone!.back());
    await expect(page.getByRole('dialog')).toHaveCount(0);

    await tap(page, 'No encuentro la dirección');
    await expect(page.getByRole('dialog')).toBeVisible();
    await page.evaluate(() => window.phone!.push({ link: '?page=about&notificationId=1', tapped: true }));
    await tap(page, 'Novedades');
    await expect(page.getByRole('heading', { level: 1 })).toHaveText(['Novedades']);
  },
);

test('the address search works on a page that is not the app', { tag: '@desktop' }, async ({ page, face }) => {
  const script = readdirSync(face.folder).find(
    (file) =>
      file.endsWith('.js') &&
      /export ?\{[^}]*defineAddressElement/.test(readFileSync(`${face.folder}/${file}`, 'utf8')),
  );
  const body = `<meta charset="utf-8"><form><domiqa-component origin="zaru" environment="PRO"></domiqa-component></form><output></output>
    <script type="module">
      addEventListener('addrselected', ({ detail }) => (document.querySelector('output').value = detail.wzqGeographicAddress[0].city));
      (await import('/${script}')).defineAddressElement();
    </script>`;
  await page.route('**/plain.html', (route) => route.fulfill({ contentType: 'text/html', body }));
  await page.goto('/plain.html');
  await expect(page.getByRole('combobox', { name: 'Provincia' })).toBeVisible();
  // A shop takes out its step with the address, and shows it again later.
  await page.evaluate(async () => {
    const step = document.querySelector('form')!;
    step.remove();
    await new Promise((resolve) => setTimeout(resolve, 50));
    document.body.prepend(step);
  });
  await guideByKeyboard(page);
  await expect(page.locator('output')).toHaveText('GETAFE');
});

test('an ADSL customer asks for fibre, and is not invited again', { tag: '@phone' }, async ({ page, face }) => {
  const banner = page.getByRole('button', { name: 'Pásate a la fibra' });
  await page.goto('/');
  await signIn(page, '23000002W');
  await openPage(page, face, 'myLine', '962300003');
  await banner.click();
  await fillAddress(page);
  await tap(page, 'Pedir la fibra');
  await tap(page, 'Aceptar');
  await page.locator('fiber-migration-address').waitFor({ state: 'detached' });

  const answered = page.waitForResponse(/queryType=migration/);
  await openPage(page, face, 'myLine', '962300003');
  expect(await (await answered).json()).toMatchObject({ error: { code: 0 } });
  await expect(banner).toHaveCount(0);
});
