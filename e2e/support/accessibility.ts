import AxeBuilder from '@axe-core/playwright';
import { Page, expect } from '@playwright/test';

/** Fails for what keeps people from using what is on screen; the test goes on with its other pages. */
export async function check(page: Page, name: string): Promise<void> {
  const waiting = page.locator('ion-loading, [aria-busy=true]:visible, .waiting[role=status]:visible');
  await expect(waiting, name).toHaveCount(0);
  // Without this mode each check opens a tab of its own, for frames of other sites.
  const axe = new AxeBuilder({ page }).setLegacyMode().options({ resultTypes: ['violations'] });
  const faults = (await axe.analyze()).violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .map(({ id, nodes }) => [id, ...nodes.map(({ html }) => html)]);
  expect.soft(faults, name).toEqual([]);
}
