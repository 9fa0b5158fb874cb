import type { Page } from '@playwright/test';
import type { Json } from '../../src/app/shell/json/read-json';

/** Has the answers of this path say something else. */
export async function revise(page: Page, path: RegExp, change: (answer: Json) => unknown): Promise<void> {
  await page.route(path, async (route) => {
    const response = await route.fetch();
    const answer: Json = await response.json().catch(() => undefined);
    await route.fulfill(answer === undefined ? { response } : { response, json: change(answer) });
  });
}

/** As a real backend answers that leaves out what is empty: the answers of this path come without these members. */
export const leaveOut = (page: Page, path: RegExp, ...members: string[]): Promise<void> =>
  revise(page, path, (answer) =>
    JSON.parse(JSON.stringify(answer, (key, value: unknown) => (members.includes(key) ? undefined : value))),
  );
