import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Hono } from 'hono';
import { hosts } from '../../src/environments/hosts';
import { DOWNLOAD_INVOICE_API } from '../../src/app/shell/http/resource-paths';
import { bases, failure, SandboxContext, SandboxEnv } from '../http';
import { PdfDocument, writePdf } from '../pdf';

const folder = join(import.meta.dirname, '../documents');

/** Finds a document of the signed-in customer: what to print as a PDF, or the text of a CSV file. */
type DocumentSource = (c: SandboxContext, id: string) => PdfDocument | string | undefined;

const sources = new Map<string, DocumentSource>();

/** A feature's resource file calls it once for each category of documents that it has. */
export function offerDocuments(category: string, source: DocumentSource): void {
  sources.set(category, source);
}

/** Here `documents/<name>.txt` is served as "<name>.pdf". */
export const documentsAddress = `${hosts.privateArea}movilizado/statics/documentos`;

const sendPdf = (c: SandboxContext, document: PdfDocument) =>
  c.body(writePdf(document), 200, { 'Content-Type': 'application/pdf' });

export const documents = new Hono<SandboxEnv>();

documents.get(`${bases.urlMicroServicesOpenapi}${DOWNLOAD_INVOICE_API}:id`, (c) => {
  const found = sources.get(c.req.query('category.name') ?? '')?.(c, c.req.param('id') ?? '');
  if (found === undefined) {
    return failure(c, 404, 404, 'No existe el documento');
  }
  return typeof found === 'string'
    ? c.body(found, 200, { 'Content-Type': 'text/csv; charset=utf-8' })
    : sendPdf(c, found);
});

/** Documents that are the same for everybody. The first line is the title; "# " begins a heading. */
documents.get(`${documentsAddress}/:file`, (c) => {
  const name = /^([\w-]+)\.pdf$/.exec(c.req.param('file') ?? '')?.[1];
  const path = join(folder, `${name}.txt`);
  if (!name || !existsSync(path)) {
    return c.notFound();
  }
  const [title = '', ...lines] = readFileSync(path, 'utf8').trim().split('\n');
  return sendPdf(c, { title, lines: lines.map((line) => (line.startsWith('# ') ? { heading: line.slice(2) } : line)) });
});
