/** Breaks out of an attribute too. `cleanHtml`, the door for the backend's own HTML, takes class and handler away. */
export const MARKUP = `"'><img class=planted src=x onerror=alert(1)>`;

/** The answer with markup after each of the chosen texts, however deep they lie. */
export function plantMarkup(body: string, isChosen: (text: string) => boolean): string {
  const plant = (_key: string, value: unknown) =>
    typeof value === 'string' && isChosen(value) ? value + MARKUP : value;
  try {
    return JSON.stringify(JSON.parse(body, plant));
  } catch {
    return body;
  }
}

/** The words around the first planted element that has become one, if any has. */
export function findPlanted(html: string): string | undefined {
  const template = document.createElement('template');
  template.innerHTML = html;
  const planted = template.content.querySelector('.planted, [onerror]');
  return planted ? (planted.parentNode?.textContent ?? '').slice(0, 80) : undefined;
}
