import { contractAddOn } from './support/add-on-order';
import { button, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

/** Runs in the page. As in Chromium, each text leaves it, and two elements show what it said. */
function translate(): void {
  const show = (text: Text) => {
    if (!text.data.trim() || !text.parentNode || text.parentElement?.closest('title, script, style, select, font'))
      return;
    const shown = document.createElement('font');
    shown.append(document.createElement('font'));
    shown.firstElementChild!.textContent = text.data;
    text.parentNode.insertBefore(shown, text);
    text.parentNode.removeChild(text);
  };
  const showAll = () => {
    const texts = document.createTreeWalker(document, NodeFilter.SHOW_TEXT);
    const found: Text[] = [];
    while (texts.nextNode()) found.push(texts.currentNode as Text);
    found.forEach(show);
  };
  let coming: ReturnType<typeof setTimeout> | undefined;
  const showSoon = () => {
    clearTimeout(coming);
    coming = setTimeout(showAll, 100);
  };
  new MutationObserver(showSoon).observe(document, { subtree: true, childList: true, characterData: true });
}

test('in a translated page each button does what it says', { tag: '@desktop' }, async ({ page, face }) => {
  await page.addInitScript(translate);
  await page.goto('/');
  await signIn(page);
  await contractAddOn(page, face);
  await tap(page, 'Aceptar');
  await expect(button(page, 'Bonos de datos')).toBeVisible();
  await expect(button(page, 'Navegación segura')).toHaveCount(0);
});
