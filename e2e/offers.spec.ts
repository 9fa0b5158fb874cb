import { watchRequests } from '../scripts/support/rest';
import { openPage } from './support/open-page';
import { tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test('an accepted offer leaves the list, with no line active', { tag: '@desktop' }, async ({ page }) => {
  await page.goto('/');
  await signIn(page, '22000001H');

  await tap(page, /^Tienes ofertas/);
  await tap(page, /^20 GB más/);
  await page.getByLabel('He leído y acepto').check();
  await tap(page, 'Activar oferta');
  await tap(page, 'Aceptar');

  await tap(page, /^Tienes ofertas/);
  await expect(page.getByRole('button', { name: /^Renueva tu móvil/ })).toBeVisible();
  await expect(page.getByRole('button', { name: /^20 GB más/ })).toHaveCount(0);
});

test('a guest activates the invitation, and sees the discount in its place', { tag: '@phone' }, async ({ page }) => {
  await page.goto('/');
  await signIn(page, '22000002L');
  await tap(page, 'Más tarde');
  await tap(page, /^Tienes ofertas/);
  await tap(page, /^Plan Amigo/);

  await tap(page, 'Activar mi invitación');
  await page.getByLabel('Fijo de tu amigo').fill('912200001');
  await page.getByLabel('NIF, NIE o CIF de tu amigo').fill('22000001H');
  await page.getByRole('checkbox').check();
  await tap(page, /^Activar$/);
  await tap(page, 'Aceptar');

  await expect(page.getByText('En trámite')).toBeVisible();
  await expect(page.getByText('Activar mi invitación')).toHaveCount(0);
});

test('neither back nor forward leads to the form of a contest that was answered', async ({ page, face }) => {
  const rest = watchRequests(page);
  await page.goto('/');
  await signIn(page);
  await openPage(page, face, 'contests', '600100101');

  await tap(page, /^Tu verano en una frase/);
  await page.getByLabel('Tu teléfono').fill('600100101');
  await page.getByLabel('Tu respuesta').fill('Sal y siesta');
  await tap(page, /^Participar$/);
  await expect(page.getByRole('heading', { name: 'Ya participas', level: 1 })).toBeVisible();
  await expect(page.getByLabel('Tu respuesta')).toHaveCount(0);

  await tap(page, /^Volver$/);
  const heading = page.getByRole('heading', { level: 1 });
  await expect(heading).toHaveText(['Concursos']);
  if (face.onPhone) return;
  await page.evaluate(() => history.forward());
  await rest();
  await expect(heading).toHaveText(['Concursos']);
});
