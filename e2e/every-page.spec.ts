import { readdirSync, readFileSync } from 'node:fs';
import { check } from './support/accessibility';
import { Television, openPage } from './support/open-page';
import { setSwitch } from './support/sandbox';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test.use({ contextOptions: { reducedMotion: 'reduce' } });

/** Few enough for the workers to share a large feature, and enough to be worth a sign-in. */
const PAGES_IN_A_TEST = 8;
const USUAL_LINE = '600100101';
const LANDLINE_OF_THE_TELEVISIONS = '910100100';
/** Not every page opens by its address, so the tests reach them by links: those of a page that stands in for this. */
const INDEX = 'taller';

interface SandboxPage {
  id: string;
  /**
   * The line that the page is opened for, by its number or the word for a television; false for a page that doesn't
   * stay on screen, or never comes to rest.
   */
  walk: string | false;
  differsOnDesktop: boolean;
}

const isTelevision = (walk: string | false): walk is Television => walk === 'tv' || walk === 'bvtv';

function readPages(feature: string): SandboxPage[] {
  // Variants and additions have a dot in their name; the dashboard and the menu have tests of their own.
  const files = readdirSync(`sandbox/cms/${feature}`).filter((file) => /^(?!dashboard|menu)[^.]+\.json$/.test(file));
  return files.map((file) => {
    const text = readFileSync(`sandbox/cms/${feature}/${file}`, 'utf8');
    const { walk = USUAL_LINE } = JSON.parse(text) as Partial<SandboxPage>;
    const differsOnDesktop = feature === 'hubs' || /separatorColum|"desktop"/.test(text);
    return { id: file.replace(/\.json$/, ''), walk, differsOnDesktop };
  });
}

function testPages(name: string, pages: SandboxPage[]): void {
  test(`nobody is kept from the pages of ${name}`, async ({ page, face, sandboxUrl }) => {
    test.slow();
    const links = pages.map(({ id }) => ({ tipo: 'Interno', Titulo: id, url: `/ruRavorav/${id}.json` }));
    const card = { tipo: 'Generico', estiloTitulo: 'Nuevo', gridLinks: 'SI', Enlaces: links };
    await setSwitch(sandboxUrl, {
      path: `/ruRavorav/${INDEX}.json`,
      body: { Page: { Titulo: INDEX, Modulos: [card] } },
    });
    await page.goto('/');
    await signIn(page);
    const onTop = page.locator('page-cms-content').last();
    const heading = onTop.locator('h1');
    const content = onTop.locator('ion-content');
    for (const { id, walk } of pages) {
      if (isTelevision(walk)) await openPage(page, face, INDEX, LANDLINE_OF_THE_TELEVISIONS, walk);
      else await openPage(page, face, INDEX, walk || '');
      await expect(heading).toHaveText(INDEX);
      await onTop.getByRole('button', { name: id, exact: true }).click();
      // A step of a flow that lacks the one before it shows only its error text, under its heading too.
      await expect(heading, id).not.toHaveText(INDEX);
      await expect(heading, id).toHaveText(/\S/);
      await expect(content.getByText(/\S/).or(content.locator('iframe, img')).first(), id).toBeAttached();
      await check(page, id);
    }
  });
}

// The recovery of a password is for who is signed out: accessibility.spec.ts walks it.
for (const feature of readdirSync('sandbox/cms').filter((folder) => folder !== 'credentials')) {
  const walked = readPages(feature).filter(({ id, walk }) => walk && id !== INDEX);
  const faces = { '@phone': walked, '@desktop': walked.filter(({ differsOnDesktop }) => differsOnDesktop) };
  for (const [tag, pages] of Object.entries(faces)) {
    for (let part = 1; pages.length; part++) testPages(`${feature} (${part}) ${tag}`, pages.splice(0, PAGES_IN_A_TEST));
  }
}
