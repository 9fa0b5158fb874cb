import { tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

// What a link in a message opens on an iPhone: no browser, and a new tab takes the page's place.
test.use({ userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) AppleWebKit/605.1.15 Mobile/21F90' });

test('a program for messages shows a bill in the place of the app', { tag: '@desktop' }, async ({ page }) => {
  await page.addInitScript(() => {
    window.open = (address) => {
      location.href = address?.toString() || 'about:blank';
      return null;
    };
  });
  await page.route(/_PDF/, (route) =>
    route.request().resourceType() === 'document' ? route.fulfill({ body: 'La factura' }) : route.continue(),
  );
  await page.goto('/');
  await signIn(page, 'X1234567L');
  await tap(page, /^(Facturas|Ver mis facturas)$/);
  await tap(page, 'PDF');
  await expect(page.getByText('La factura')).toBeVisible();
});
