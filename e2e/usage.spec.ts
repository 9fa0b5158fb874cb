import { openPage } from './support/open-page';
import { takeRequests } from './support/sandbox';
import { home, usageLink } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test(
  'the counters lead to each call, and the extra cost to all that it is made of',
  { tag: '@phone' },
  async ({ page }) => {
    await page.goto('/');
    await signIn(page, '01234567L');
    const goBack = () => page.getByRole('button', { name: 'Volver' }).click();
    await page.locator('line-selector').getByRole('button', { name: '600 200 202' }).click();

    await page.getByRole('button', { name: /GB consumidos\. Usados de 50 GB/ }).click();
    await expect(page.getByRole('tab', { name: 'Datos', selected: true })).toBeVisible();
    await expect(page.getByRole('img', { name: /^Gráfico: datos consumidos en \d+ días/ })).toBeVisible();

    await page.getByRole('tab', { name: 'Llamadas' }).click();
    const calls = page.getByRole('listitem');
    await expect(calls).toHaveCount(31);
    const newest = await calls.first().innerText();
    await page.getByText('Periodo anterior').click();
    await expect(calls.first()).not.toHaveText(newest, { useInnerText: true });

    await page.getByRole('button', { name: 'Filtrar' }).click();
    await page.getByRole('radio', { name: 'Internacionales' }).check();
    await page.getByRole('button', { name: 'Ver llamadas' }).click();
    await expect(calls).toHaveText([/^0033145678901.*2,40 €/]);
    await goBack();

    const extraCost = page.getByRole('button', { name: /^Gasto extra: / });
    const [, sum] = /:\s+(.+)\s€/.exec(await extraCost.innerText())!;
    expect(sum).not.toBe('0,00');
    await extraCost.click();
    await expect(page.locator('extra-amount')).toHaveText(new RegExp(`Total\\s*${sum} €$`));
  },
);

test(
  'a desktop asks for no usage until the customer has chosen a line',
  { tag: '@desktop' },
  async ({ page, sandboxUrl }) => {
    await page.goto('/');
    await signIn(page);
    await usageLink(page).click();
    const shown = page.locator('page-cms-content').last();
    await expect(shown.getByText('Elige una línea')).toBeVisible();
    expect((await takeRequests(sandboxUrl)).filter((request) => /usageReport|detalleConsumo/.test(request))).toEqual(
      [],
    );

    await shown.getByRole('button', { name: 'Tamsel TV Familiar' }).click();
    await expect(shown.getByText('La casa del acantilado')).toBeVisible();
    await page.goto('/#/Home/dashboardWeb');
    await home(page)
      .getByRole('button', { name: /^Gasto extra: / })
      .click();
    await expect(shown.getByText('La casa del acantilado')).toBeVisible();
  },
);

test('a filter that was left open does not block the next page', { tag: '@desktop' }, async ({ page, face }) => {
  await page.goto('/#/Home/dashboardWeb/CmsPage/myConsumptions/1/600100101');
  await signIn(page);
  await page.getByRole('button', { name: 'Filtrar' }).click();
  await openPage(page, face, 'about', '600100101');
  await page.getByRole('button', { name: 'Novedades' }).click();
  await expect(page).toHaveURL(/novedades/);
});
