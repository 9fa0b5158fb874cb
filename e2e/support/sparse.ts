import type { Page } from '@playwright/test';

/** As a real backend answers that leaves out what is empty: the answers of this path come without these members. */
export async function leaveOut(page: Page, path: RegExp, ...members: string[]): Promise<void> {
  await page.route(path, async (route) => {
    const response = await route.fetch();
    const answer: unknown = await response.json().catch(() => undefined);
    if (answer === undefined) return route.fulfill({ response });
    const sparse = JSON.stringify(answer, (key, value: unknown) => (members.includes(key) ? undefined : value));
    await route.fulfill({ response, body: sparse });
  });
}
