/** A heading, a paragraph, or a row with its figure at the right edge. */
type PdfLine = string | { heading: string } | { text: string; figure: string; strong?: boolean };

export interface PdfDocument {
  title: string;
  lines: PdfLine[];
}

const PAGE = { width: 595, height: 842, margin: 56 };
const LETTERS_PER_LINE = 92;
const INK = '0.14 0.13 0.28';
const BRAND = '0.85 0.09 0.52';

/** The standard fonts speak Windows-1252, which is Latin-1 with a few signs more. */
const windowsSigns: Record<string, string> = { '€': '\x80', '…': '\x85', '•': '\x95', '–': '\x96', '—': '\x97' };
/**
 * Brackets and backslashes have a meaning inside a PDF string, so they get a backslash. A sign
 * outside the range becomes its Windows-1252 byte or a question mark: '5 €' gives `(5 \x80)`. Thus
 * one letter of the result is one byte of the file.
 */
const literal = (text: string) =>
  `(${text.replace(/[\\()]/g, '\\$&').replace(/[^ -ÿ]/g, (sign) => windowsSigns[sign] ?? '?')})`;

/** Exact for amounts and dates, near enough for words. */
const widthOf = (text: string, size: number) =>
  [...text].reduce((sum, sign) => sum + (' .,/'.includes(sign) ? 0.278 : sign === '-' ? 0.333 : 0.556), 0) * size;

/**
 * A word too long for a line stays whole through the second alternative, and an empty text still
 * gives one empty line, which keeps its space.
 */
const wrap = (text: string) => text.match(new RegExp(`\\S.{0,${LETTERS_PER_LINE}}(?=\\s|$)|\\S+`, 'g')) ?? [''];

/**
 * Positions count from the lower left corner, so `top` is a height above the bottom edge.
 */
const write = (text: string, left: number, top: number, size: number, bold = false, colour = INK) =>
  `BT ${colour} rg /${bold ? 'Bold' : 'Plain'} ${size} Tf ${left} ${top} Td ${literal(text)} Tj ET`;

/** The drawing commands of each page. */
function layOut({ title, lines }: PdfDocument): string[] {
  const { width, height, margin } = PAGE;
  const pages = [
    [write('brivona', margin, height - 72, 24, true, BRAND), write(title, margin, height - 112, 17, true)],
  ];
  let top = height - 128;
  // `draw` is a function because a page break changes `top` first: text built beforehand would
  // keep the old height. The line that doesn't fit opens the new page at 842 - 56 = 786.
  const add = (advance: number, draw: () => string[]) => {
    top -= advance;
    if (top < margin) {
      pages.push([]);
      top = height - margin;
    }
    pages.at(-1)?.push(...draw());
  };
  for (const line of lines) {
    if (typeof line === 'string') {
      wrap(line).forEach((part) => add(16, () => [write(part, margin, top, 10.5)]));
    } else if ('heading' in line) {
      add(32, () => [write(line.heading, margin, top, 12, true, BRAND)]);
    } else {
      const size = line.strong ? 13 : 10.5;
      // The figure's left end is worked out from its right: '10,00' at size 10.5 measures about
      // 26.3, so it starts at 595 - 56 - 26.3, rounded to 513.
      add(line.strong ? 28 : 18, () => [
        write(line.text, margin, top, size, line.strong),
        write(line.figure, Math.round(width - margin - widthOf(line.figure, size)), top, size, line.strong),
      ]);
    }
  }
  return pages.map((commands) => commands.join('\n'));
}

/** A plain A4 document under the brand's name. Its text isn't compressed, so that a test can look for it. */
export function writePdf(document: PdfDocument): Uint8Array<ArrayBuffer> {
  const pages = layOut(document);
  const font = (name: string) => `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
  // Objects 1 to 4 are the catalogue, the page tree and the two fonts. Each page then takes two
  // numbers, itself and its contents: 5 and 6, then 7 and 8. `objects` must keep this order.
  const pageNumber = (index: number) => 5 + 2 * index;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, index) => `${pageNumber(index)} 0 R`).join(' ')}] >>`,
    font('Helvetica'),
    font('Helvetica-Bold'),
    ...pages.flatMap((commands, index) => [
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${PAGE.width} ${PAGE.height}] /Contents ${pageNumber(index) + 1} 0 R
      /Resources << /Font << /Plain 3 0 R /Bold 4 0 R >> >> >>`,
      `<< /Length ${commands.length} >>\nstream\n${commands}\nendstream`,
    ]),
  ];
  let file = '%PDF-1.4\n';
  let table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`;
  // The offset is noted before the object is added, and counts letters, which equal bytes in
  // Latin-1. A table entry must be 20 bytes long, hence the space before its line break.
  objects.forEach((object, index) => {
    table += `${String(file.length).padStart(10, '0')} 00000 n \n`;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
  });
  // `file.length` is read before the addition takes place, so it points at the start of the table.
  file += `${table}trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
  return Uint8Array.from(Buffer.from(file, 'latin1'));
}
