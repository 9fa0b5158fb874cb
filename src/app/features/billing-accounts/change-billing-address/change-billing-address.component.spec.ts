/*
 * Checks that the address screen reads the customer's addresses again when its page is entered
 * once more.
 */
import { expect, it } from 'vitest';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { renderBlock } from '@testing/render-block';
import { ChangeBillingAddressComponent } from './change-billing-address.component';

it('shows an address that was added since the customer was last here', async () => {
  const { answer, page, text } = await renderBlock(ChangeBillingAddressComponent, {
    customer: { lines: [{ kind: 'mobile', number: '600111222' }] },
    params: [give(SharedNavParamKey.billingAccountId, 'A1')],
  });
  const addresses = (...cities: string[]) => ({
    customer: { postalContact: cities.map((city) => ({ id: city, city })) },
  });
  // The first reading knows one city. Entering the page again sets off a second, which has to
  // bring the added one onto the screen.
  await answer(addresses('SORIA'));
  page.enter();
  await answer(addresses('SORIA', 'TERUEL'));
  expect(text()).toContain('TERUEL');
});
