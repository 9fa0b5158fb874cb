export const capitalize = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

/** Each value takes the place of the first "$1", "$2" and so on. A value that itself holds a "$2" is left alone. */
export function replaceCmsParams(text: string, values: readonly string[]): string {
  const left = new Map(values.map((value, index) => [`$${index + 1}`, value]));
  return text.replace(/\$[1-9]/g, (placeholder) => {
    const value = left.get(placeholder);
    left.delete(placeholder);
    return value ?? placeholder;
  });
}

/** Replaces every match of a regular expression, given as text. */
export const replaceAll = <T extends string | null | undefined>(
  text: T,
  pattern: string,
  replacement: string,
): T | string => text && text.replace(new RegExp(pattern, 'g'), () => replacement);

/** A text for a place that takes HTML. */
export function escapeHtml(text: string): string {
  const element = document.createElement('p');
  element.textContent = text;
  return element.innerHTML;
}
