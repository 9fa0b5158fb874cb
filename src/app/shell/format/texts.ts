export const capitalize = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

/** "Pendiente" for the backend's "PENDIENTE"; what isn't all in capitals stays as it is. */
export const withoutCapitals = (text: string): string => (text === text.toUpperCase() ? capitalize(text) : text);

/** HTML that may go into a text as it is: an editor's, or what `cleanHtml` has cleaned. */
export class Markup {
  constructor(readonly html: string) {}
}

type Values<V> = readonly V[] | Readonly<Record<string, V>>;

/**
 * Fills a text of the CMS that is shown as HTML, and escapes the values. Those of a list take the place of the first
 * "$1", "$2" and so on; those of a record that of every mark that is their key: `{ $lines: names }`.
 */
export const replaceCmsParams = (text: string, values: Values<string | number | Markup>): string =>
  fill(text, values, (value) => (value instanceof Markup ? value.html : escapeHtml(String(value))));

/** The same for a text that is never read as HTML: `{{ … }}`, a title, an address. */
export const fillPlainText = (text: string, values: Values<string | number>): string => fill(text, values, String);

/** In one pass, so that a value which itself holds a mark is left alone. */
function fill<V>(text: string, values: Values<V>, write: (value: V) => string): string {
  const isList = Array.isArray(values);
  const left = new Map<string, V>(isList ? values.map((value, i) => [`$${i + 1}`, value]) : Object.entries(values));
  if (!left.size) return text;
  const marks = [...left.keys()].sort((one, other) => other.length - one.length);
  const pattern = new RegExp(marks.map((mark) => mark.replace(/[^\w]/g, '\\$&')).join('|'), 'g');
  return text.replace(pattern, (mark) => {
    const value = left.get(mark);
    if (isList) left.delete(mark);
    return value === undefined ? mark : write(value);
  });
}

/** The editors' texts as the message of an alert, without those that they left empty. */
export const paragraphs = (...texts: (string | undefined)[]): string =>
  texts
    .filter((text) => text?.trim())
    .map((text) => `<p>${text}</p>`)
    .join('');

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

/** A text for a place that takes HTML, an attribute too. */
export const escapeHtml = (text: string): string => text.replace(/[&<>"']/g, (sign) => entities[sign]);
