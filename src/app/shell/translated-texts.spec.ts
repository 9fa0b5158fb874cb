import { keepTranslatedTexts } from './translated-texts';

function translate(text: Text): Element {
  const shown = document.createElement('font');
  shown.textContent = text.data.toUpperCase();
  text.parentNode!.insertBefore(shown, text);
  text.parentNode!.removeChild(text);
  return shown;
}

const settled = () => new Promise((resolve) => setTimeout(resolve));

it('a translated page shows what changes in it', async () => {
  keepTranslatedTexts();
  document.body.innerHTML = '<p>uno<b>, </b>dos</p>';
  const line = document.querySelector('p')!;
  const [one, two] = [line.firstChild, line.lastChild] as Text[];
  const steps: [() => unknown, string][] = [
    [() => [translate(one), translate(two)], 'UNO, DOS'],
    [() => (two.data = 'tres'), 'UNO, tres'],
    [() => translate(two), 'UNO, TRES'],
    // Before a text that is off the page this would fail.
    [() => line.insertBefore(document.createElement('i'), one), 'UNO, TRES'],
    [() => (two.data = ''), 'UNO, '],
    [() => one.remove(), ', '],
    [() => line.prepend(one), 'uno, '],
    [() => (two.data = 'dos'), 'uno, dos'],
    [() => translate(one), 'UNO, dos'],
    // The customer wants to see the original.
    [() => line.querySelector('font')!.replaceWith(one), 'uno, dos'],
  ];
  for (const [act, shown] of steps) {
    act();
    await settled();
    expect(line.textContent).toBe(shown);
  }
});
