/** The editors' texts as the message of an alert, without those that they left empty. */
export const paragraphs = (...texts: string[]): string =>
  texts
    .filter((text) => text.trim())
    .map((text) => `<p>${text}</p>`)
    .join('');
